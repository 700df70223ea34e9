using Korvane.Engine.Devices;

namespace Korvane.Platform.Devices;

/// <summary>
/// Shows reminders that fall due while the program runs, or logs them where the desktop shows none.
/// They are timed off the main thread, because a minimised window runs no frames.
/// </summary>
public sealed class DesktopReminders : IReminderCenter
{
    // The longest that a timer can wait.
    private static readonly TimeSpan LongestDelay = TimeSpan.FromDays(49);

    private readonly Lock _lock = new();
    private readonly Dictionary<string, ReminderChannel> _channels = [];
    private readonly Dictionary<int, ITimer> _pending = [];
    private readonly Dictionary<int, uint> _shown = [];
    private readonly Dictionary<uint, Reminder> _notices = [];
    private readonly TimeProvider _time;
    private readonly INotifier? _notifier;
    private int _lastId;

    public DesktopReminders(TimeProvider time, INotifier? notifier)
    {
        (_time, _notifier) = (time, notifier);
        notifier?.Clicked += OnClicked;
    }

    public Reminder? OpenedFrom { get; private set; }

    public void RegisterChannel(ReminderChannel channel) => _channels[channel.Id] = channel;

    public int Schedule(Reminder reminder)
    {
        var delay = TimeSpan.FromTicks(Math.Max(0, (reminder.FireTime - _time.GetUtcNow()).Ticks));
        if (!_channels.TryGetValue(reminder.ChannelId, out var channel) || delay > LongestDelay)
            return IReminderCenter.Refused;

        lock (_lock)
        {
            // The player has left again, so whatever brought them here last time says nothing about the next return.
            OpenedFrom = null;

            var id = ++_lastId;
            var timer = _time.CreateTimer(
                _ => OnDue(id, reminder, channel.Importance), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
            _pending.Add(id, timer);
            timer.Change(delay, Timeout.InfiniteTimeSpan);
            return id;
        }
    }

    public void Cancel(int id)
    {
        lock (_lock)
        {
            if (_pending.Remove(id, out var timer))
                timer.Dispose();

            if (_shown.Remove(id, out var notice))
                TryNotifier(notifier => notifier.Close(notice));
        }
    }

    public void CancelAll()
    {
        lock (_lock)
        {
            foreach (var id in _pending.Keys.Concat(_shown.Keys).ToList())
                Cancel(id);
        }
    }

    private void OnDue(int id, Reminder reminder, ReminderImportance importance)
    {
        lock (_lock)
        {
            if (!_pending.Remove(id, out var timer))
                return;

            timer.Dispose();
            if (TryNotifier(notifier => _shown[id] = notifier.Show(reminder, importance)))
                _notices[_shown[id]] = reminder;
            else
                Log.Info($"Reminder: {reminder.Text}");
        }
    }

    private void OnClicked(uint notice)
    {
        lock (_lock)
        {
            if (_notices.Remove(notice, out var reminder))
                OpenedFrom = reminder;
        }
    }

    private bool TryNotifier(Action<INotifier> action)
    {
        if (_notifier is null)
            return false;

        try
        {
            action(_notifier);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
