using Korvane.Engine.Devices;

namespace Korvane.Platform.Devices;

/// <summary>
/// Shows reminders that fall due while the program runs, or logs them where the desktop shows none.
/// They are timed off the main thread, because a minimised window runs no frames. The desktop can take seconds to answer,
/// so it is never called from the main thread, nor under the lock.
/// </summary>
public sealed class DesktopReminders : IReminderCenter, IDisposable
{
    // Timers stand still while the computer sleeps, so the clock is looked at again after every such wait.
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(2);

    private readonly Lock _lock = new();
    private readonly Dictionary<string, ReminderChannel> _channels = [];
    private readonly Dictionary<int, ITimer> _pending = [];
    private readonly Dictionary<int, uint> _shown = [];
    private readonly Dictionary<uint, Reminder> _notices = [];
    private readonly TimeProvider _time;
    private readonly INotifier? _notifier;
    private Task _closing = Task.CompletedTask;
    private int _lastId;

    public DesktopReminders(TimeProvider time, INotifier? notifier)
    {
        _time = time;
        _notifier = notifier;
        notifier?.Clicked += OnClicked;
    }

    /// <summary>
    /// Raised, on any thread, when the player has clicked a reminder, with the token of <see cref="INotifier.Clicked"/>.
    /// </summary>
    public event Action<string?>? Opened;

    public Reminder? OpenedFrom { get; private set; }

    public void RegisterChannel(ReminderChannel channel) => _channels[channel.Id] = channel;

    public int Schedule(Reminder reminder)
    {
        if (!_channels.TryGetValue(reminder.ChannelId, out var channel))
            return IReminderCenter.Refused;

        lock (_lock)
        {
            // The player has left again, so whatever brought them here last time says nothing about the next return.
            OpenedFrom = null;

            var id = ++_lastId;
            var timer = _time.CreateTimer(
                _ => ShowIfDue(id, reminder, channel.Importance), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
            _pending.Add(id, timer);
            timer.Change(WaitFor(reminder), Timeout.InfiniteTimeSpan);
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
                _closing = _closing.ContinueWith(_ => TryNotifier(notifier => notifier.Close(notice)), TaskScheduler.Default);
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

    /// <summary>Gives the desktop a moment to take the notices down, since they would lead nowhere.</summary>
    public void Dispose()
    {
        CancelAll();
        _closing.Wait(ClosingTime);
    }

    /// <summary>Zero once it is due.</summary>
    private TimeSpan WaitFor(Reminder reminder) =>
        TimeSpan.FromTicks(Math.Clamp((reminder.FireTime - _time.GetUtcNow()).Ticks, 0, LongestWait.Ticks));

    private void ShowIfDue(int id, Reminder reminder, ReminderImportance importance)
    {
        lock (_lock)
        {
            if (!_pending.TryGetValue(id, out var waiting))
                return;

            if (WaitFor(reminder) is var wait && wait > TimeSpan.Zero)
            {
                waiting.Change(wait, Timeout.InfiniteTimeSpan);
                return;
            }
        }

        uint notice = 0;
        var isShown = TryNotifier(notifier => notice = notifier.Show(reminder, importance));
        if (!isShown)
            Log.Info($"Reminder: {reminder.Text}");

        lock (_lock)
        {
            if (isShown)
            {
                _shown[id] = notice;
                _notices[notice] = reminder;
            }

            // It may have been cancelled while the desktop was putting it up.
            if (_pending.Remove(id, out var timer))
                timer.Dispose();
            else
                Cancel(id);
        }
    }

    private void OnClicked(uint notice, string? token)
    {
        lock (_lock)
        {
            if (!_notices.Remove(notice, out var reminder))
                return;

            OpenedFrom = reminder;
        }

        Opened?.Invoke(token);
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
