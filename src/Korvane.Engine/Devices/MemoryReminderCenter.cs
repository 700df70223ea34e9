/*
 * Holds reminders in memory by id, taking only those whose channel was registered beforehand.
 */
namespace Korvane.Engine.Devices;

/// <summary>Keeps reminders and never shows them.</summary>
public sealed class MemoryReminderCenter : IReminderCenter
{
    private readonly Dictionary<string, ReminderChannel> _channels = [];
    private readonly OrderedDictionary<int, Reminder> _scheduled = [];
    private int _lastId;

    public IReadOnlyDictionary<int, Reminder> Scheduled => _scheduled;
    public Reminder? OpenedFrom { get; set; }

    public void RegisterChannel(ReminderChannel channel) => _channels[channel.Id] = channel;

    public int Schedule(Reminder reminder)
    {
        if (!_channels.ContainsKey(reminder.ChannelId))
            return IReminderCenter.Refused;

        // The counter runs on through Cancel and CancelAll, so an old id does not hit a newer
        // reminder: after id 1 is cancelled, the next is 2.
        _scheduled.Add(++_lastId, reminder);
        return _lastId;
    }

    public void Cancel(int id) => _scheduled.Remove(id);

    public void CancelAll() => _scheduled.Clear();
}
