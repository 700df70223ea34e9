namespace Korvane.Engine.Devices;

/// <summary>Shows notices outside the program's window at a later time.</summary>
public interface IReminderCenter
{
    /// <summary>The id of a reminder that could not be scheduled.</summary>
    const int Refused = -1;

    /// <summary>The reminder whose tap brought the program to the front, if one did.</summary>
    Reminder? OpenedFrom { get; }

    void RegisterChannel(ReminderChannel channel);

    /// <summary>Returns the reminder's id; <see cref="Refused"/> for a channel that was never registered.</summary>
    int Schedule(Reminder reminder);

    /// <summary>Drops a reminder that is still to come, or takes a shown one off the screen.</summary>
    void Cancel(int id);

    void CancelAll();
}

public enum ReminderImportance
{
    None = 0,
    Low = 2,
    Default = 3,
    High = 4,
}

public sealed record ReminderChannel(string Id, string Name, string Description, ReminderImportance Importance);

public sealed record Reminder(string ChannelId, string Title, string Text, DateTimeOffset FireTime)
{
    public string? SmallIcon { get; init; }
    public string? LargeIcon { get; init; }
    public Color Accent { get; init; }
}
