using Korvane.Engine.Devices;

namespace Korvane.Platform.Devices;

/// <summary>Puts notices on the desktop. It may be called from any thread, and fails with an <see cref="IOException"/>.</summary>
public interface INotifier
{
    /// <summary>Raised, on any thread, with the id of a notice that was clicked.</summary>
    event Action<uint>? Clicked;

    uint Show(Reminder reminder, ReminderImportance importance);

    void Close(uint notice);
}
