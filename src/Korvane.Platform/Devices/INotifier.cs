using Korvane.Engine.Devices;

namespace Korvane.Platform.Devices;

/// <summary>Puts notices on the desktop. It may be called from any thread, and fails with an <see cref="IOException"/>.</summary>
public interface INotifier
{
    /// <summary>
    /// Raised, on any thread, with the id of a notice that was clicked and the token with which the program may come to the
    /// front, if the desktop gives one.
    /// </summary>
    event Action<uint, string?>? Clicked;

    uint Show(Reminder reminder, ReminderImportance importance);

    void Close(uint notice);
}
