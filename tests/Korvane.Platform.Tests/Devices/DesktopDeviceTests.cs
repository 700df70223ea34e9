/*
 * Checks the file with the device id, the credential store on top of a vault, and the screen lock
 * signals on the session bus. xUnit makes a new instance for each test, so each has its own
 * temporary folder, which Dispose deletes. FakeVault keeps its secret in memory and can be locked
 * to make saving fail, while the bus test starts a D-Bus daemon of its own.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Korvane.Platform.Devices;

namespace Korvane.Platform.Tests.Devices;

public sealed class DesktopDeviceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("korvane-").FullName;

    private string IdFile => Path.Combine(_folder, DeviceIdFile.FileName);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_device_id_is_made_once_and_only_its_owner_can_read_it()
    {
        var id = DeviceIdFile.ReadOrCreate(_folder, saveExists: false);

        Assert.Equal(id, DeviceIdFile.ReadOrCreate(_folder, saveExists: true));
        Assert.NotEqual(id, DeviceIdFile.ReadOrCreate(Path.Combine(_folder, "other"), saveExists: false));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(IdFile));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("0c9f1a52-77")]
    public void A_lost_device_id_is_not_replaced_while_a_save_exists(string? content)
    {
        if (content is not null)
            File.WriteAllText(IdFile, content);

        Assert.Throws<DeviceIdLostException>(() => DeviceIdFile.ReadOrCreate(_folder, saveExists: true));
        // Whether missing, empty or cut short, the file must stay as it was, so nothing may be
        // written before the exception.
        Assert.Equal(content, File.Exists(IdFile) ? File.ReadAllText(IdFile) : null);
    }

    [Fact]
    public void Credentials_outlast_a_run_in_the_vault_and_fall_back_to_memory_without_it()
    {
        // The first store must get over the damaged secret and replace it. The second store then
        // reads the vault as a later run would.
        var vault = new FakeVault { Secret = "damaged"u8.ToArray() };
        new VaultCredentialStore(vault).Write("token", "first");
        var store = new VaultCredentialStore(vault);
        Assert.Equal("first", store.Read("token"));

        vault.IsLocked = true;
        // Save throws while the vault is locked, before it sets Secret, so "second" can come only
        // from the store's own memory.
        store.Write("token", "second");

        Assert.Equal("second", store.Read("token"));
        Assert.Null(SessionBus.Connect($"unix:path={_folder}/no-bus"));
    }

    [Fact]
    public void Every_desktop_is_heard_locking_the_screen()
    {
        if (!TestDisplay.IsInstalled("dbus-daemon"))
            return;

        using var daemon = Process.Start(
            new ProcessStartInfo("dbus-daemon", ["--session", "--print-address"]) { RedirectStandardOutput = true })!;
        try
        {
            // The daemon prints its address once it listens, so this read also waits until it is
            // ready.
            var address = daemon.StandardOutput.ReadLine();
            using var bus = SessionBus.Connect(address)!;
            ConcurrentQueue<bool> reports = [];
            bus.WatchLock(reports.Enqueue);

            foreach (var desktop in (string[])["gnome", "freedesktop", "xfce", "mate", "cinnamon"])
            {
                foreach (var isLocked in (string[])["true", "false"])
                {
                    var signal = $"org.{desktop}.ScreenSaver.ActiveChanged";
                    // Waiting for each sender to end keeps the ten signals, on and off for five
                    // desktops, in the order that the last assertion expects.
                    Process.Start("dbus-send", [$"--bus={address}", "/ScreenSaver", signal, $"boolean:{isLocked}"]).WaitForExit();
                }
            }

            Assert.True(SpinWait.SpinUntil(() => reports.Count == 10, TimeSpan.FromSeconds(10)));
            Assert.Equal(Enumerable.Repeat((bool[])[true, false], 5).SelectMany(pair => pair), reports);
        }
        finally
        {
            daemon.Kill();
        }
    }

    private sealed class FakeVault : ISecretVault
    {
        public byte[]? Secret { get; set; }
        public bool IsLocked { get; set; }

        public byte[]? Load() => Secret;

        public void Save(byte[] secret) => Secret = IsLocked ? throw new IOException("Locked.") : secret;
    }
}
