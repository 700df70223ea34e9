using System.Runtime.InteropServices;
using Korvane.Platform.Devices;
using Tmds.DBus.Protocol;

namespace Korvane.Platform;

/// <summary>
/// The environment that native libraries read; .NET, and the programs that it starts, have a copy. While the window library
/// starts, those neighbours on a Linux desktop are hidden there whose failure would take the game along.
/// </summary>
internal sealed partial class NativeEnvironment : IDisposable
{
    private readonly List<(string Name, string? Value)> _hidden = [];

    private NativeEnvironment() { }

    /// <summary>Whether there is a Wayland desktop, which may run X11 programs too.</summary>
    public static bool HasWayland { get; } = Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };

    public static NativeEnvironment? HideFailures()
    {
        if (!OperatingSystem.IsLinux())
            return null;

        // The library crashes at a key press once an input method has ended, and no text in the game needs one.
        var environment = new NativeEnvironment();
        environment.Replace("XMODIFIERS", "@im=none");

        // It waits for the bus without a limit, and where there is none it launches one, which takes long and helps nobody.
        if (!IsBusOfUse())
            environment.HideBus();
        return environment;
    }

    /// <summary>Hides the session bus. A library that has failed to reach it does not try again.</summary>
    public static NativeEnvironment? WithoutBus()
    {
        if (!OperatingSystem.IsLinux())
            return null;

        var environment = new NativeEnvironment();
        environment.HideBus();
        return environment;
    }

    public static void Set(string name, string value) => _ = SetVariable(name, value, overwrite: 1);

    public void Dispose()
    {
        foreach (var (name, value) in _hidden)
        {
            if (value is null)
                _ = UnsetVariable(name);
            else
                Set(name, value);
        }
    }

    private static bool IsBusOfUse()
    {
        // Only under Wayland does the library ask the portal for more than it can do without, and then for nearly a minute.
        using var bus = SessionBus.Connect(DBusAddress.Session);
        return bus is not null && !(HasWayland && bus.IsPortalStuck);
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int UnsetVariable(string name);

    private void HideBus() => Replace("DBUS_SESSION_BUS_ADDRESS", "disabled:");

    private void Replace(string name, string value)
    {
        _hidden.Add((name, Environment.GetEnvironmentVariable(name)));
        Set(name, value);
    }
}
