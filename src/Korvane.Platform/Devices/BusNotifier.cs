/*
 * Sends reminders to the desktop as calls on the session bus and turns its signals back into
 * clicks. The first Show subscribes to the signals before it sends its notice, so that notice's
 * click has a listener. The id that Notify answers with is the one Close takes and Clicked
 * reports. SessionBus runs signal handlers one after the other, so a token is stored before the
 * click that follows it is handled.
 */
using System.Security;
using Korvane.Engine.Devices;
using Korvane.Engine.Ui;
using Tmds.DBus.Protocol;

namespace Korvane.Platform.Devices;

/// <summary>The desktop's notification service on the session bus.</summary>
public sealed class BusNotifier(SessionBus bus) : INotifier
{
    private const string BusName = "org.freedesktop.Notifications";
    private const byte LowUrgency = 0;
    private const byte NormalUrgency = 1;
    private const int DefaultExpiry = -1;

    private static readonly BusTarget Service = new(BusName, "/org/freedesktop/Notifications", BusName);

    private bool _isWatching;
    private string? _token;

    public event Action<uint, string?>? Clicked;

    public uint Show(Reminder reminder, ReminderImportance importance)
    {
        // The exchange lets one caller through even when timers call Show at the same moment; a
        // second subscription would report each click twice.
        if (!Interlocked.Exchange(ref _isWatching, true))
        {
            // Desktops that have tokens send one just before they tell of the click that it is for.
            bus.Watch(Service, "ActivationToken", ReadToken, token => _token = token);
            bus.Watch(Service, "ActionInvoked", ReadId, OnClicked);
        }

        // WriteNotice must write its values in the order of this signature, from the first "s" to
        // the closing "i".
        return bus.Call(Service, "Notify", "susssasa{sv}i", WriteNotice, ReadId);

        void WriteNotice(ref MessageWriter writer)
        {
            writer.WriteString(reminder.Title);
            writer.WriteUInt32(0); // Replaces no earlier notice.
            writer.WriteString(IconUri(reminder.SmallIcon));
            writer.WriteString(reminder.Title);
            writer.WriteString(SecurityElement.Escape(reminder.Text)); // The body is markup.
            writer.WriteArray(new[] { "default", "Open" });
            writer.WriteDictionary(new Dictionary<string, VariantValue>
            {
                // The only higher urgency is for alarms, which never leave the screen.
                ["urgency"] = VariantValue.Byte(importance > ReminderImportance.Low ? NormalUrgency : LowUrgency),
                ["image-path"] = IconUri(reminder.LargeIcon),
            });
            writer.WriteInt32(DefaultExpiry);
        }
    }

    public void Close(uint notice) => bus.Call(Service, "CloseNotification", "u", (ref writer) => writer.WriteUInt32(notice));

    private static uint ReadId(ref Reader reader) => reader.ReadUInt32();

    private static string ReadToken(ref Reader reader)
    {
        // The id comes first in the signal and has to be read to reach the token.
        ReadId(ref reader);
        return reader.ReadString();
    }

    private static string IconUri(string? name) =>
        $"{Sprite.Folder}reminders/{name}.svg" is var file && PackagedFiles.Exists(file)
            ? new Uri(Path.Combine(PackagedFiles.Folder, file)).AbsoluteUri
            : "";

    private void OnClicked(uint notice)
    {
        // Taken and cleared, so that a later click without a token of its own reports null, not a
        // used one.
        var token = _token;
        _token = null;
        Clicked?.Invoke(notice, token);
    }
}
