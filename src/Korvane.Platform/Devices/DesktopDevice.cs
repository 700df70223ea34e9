using Korvane.Engine.Devices;
using Tmds.DBus.Protocol;

namespace Korvane.Platform.Devices;

/// <summary>Puts the desktop's services behind <see cref="Device"/>. It has no sign-in, and attribution stays local.</summary>
public sealed class DesktopDevice : IDisposable
{
    private readonly SessionBus? _bus;

    private DesktopDevice(string dataDirectory, string deviceId, TimeProvider time)
    {
        _bus = OperatingSystem.IsLinux() ? SessionBus.Connect(DBusAddress.Session) : null;
        Reminders = new DesktopReminders(time, _bus is null ? null : new BusNotifier(_bus));

        Device.UniqueId = deviceId;
        Device.Info = new DesktopSystemInfo();
        Device.UrlOpener = new BrowserOpener(_bus);
        Device.Credentials = OpenCredentials(dataDirectory);
        Device.Reminders = Reminders;
    }

    public DesktopReminders Reminders { get; }

    /// <param name="saveExists">Whether the folder holds a save. Ask before the local server has made one.</param>
    /// <param name="time">The clock by which the game sets its reminders.</param>
    /// <exception cref="DeviceIdLostException">There is a save, but the id that opens it is missing or damaged.</exception>
    public static DesktopDevice Install(string dataDirectory, bool saveExists, TimeProvider time)
    {
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(dataDirectory));
        return new DesktopDevice(folder, DeviceIdFile.ReadOrCreate(folder, saveExists), time);
    }

    /// <summary>Has it reported, on other threads, whenever the desktop locks the screen and unlocks it.</summary>
    public void WatchLock(Action<bool> report) => Task.Run(() => _bus?.WatchLock(report));

    public void Dispose()
    {
        Reminders.Dispose();
        _bus?.Dispose();
    }

    private ICredentialStore OpenCredentials(string dataDirectory)
    {
        if (OperatingSystem.IsWindows())
            return new VaultCredentialStore(new DataProtectionVault(Path.Combine(dataDirectory, "credentials.bin")));

        return _bus is null ? new MemoryCredentialStore() : new VaultCredentialStore(new SecretServiceVault(_bus, dataDirectory));
    }
}
