using Korvane.Engine.Devices;
using Korvane.Platform.Devices;
using Microsoft.Extensions.Time.Testing;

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
        Assert.Equal(content, File.Exists(IdFile) ? File.ReadAllText(IdFile) : null);
    }

    [Fact]
    public void Credentials_outlast_a_run_in_the_vault_and_fall_back_to_memory_without_it()
    {
        var vault = new FakeVault { Secret = "damaged"u8.ToArray() };
        new VaultCredentialStore(vault).Write("token", "first");
        var store = new VaultCredentialStore(vault);
        Assert.Equal("first", store.Read("token"));

        vault.IsLocked = true;
        store.Write("token", "second");

        Assert.Equal("second", store.Read("token"));
        Assert.Null(SessionBus.Connect($"unix:path={_folder}/no-bus"));
    }

    [Fact]
    public void A_reminder_shows_when_due_unless_cancelled_and_a_click_on_it_is_remembered()
    {
        var time = new FakeTimeProvider();
        var desktop = new FakeNotifier();
        var reminders = new DesktopReminders(time, desktop);
        reminders.RegisterChannel(new("game", "Game", "", ReminderImportance.High));
        int Schedule(string text, int seconds, string channel = "game") =>
            reminders.Schedule(new(channel, "Title", text, time.GetUtcNow().AddSeconds(seconds)));

        Schedule("built", 60);
        Schedule("late", 600);
        reminders.Cancel(Schedule("cancelled", 30));
        Assert.Equal(IReminderCenter.Refused, Schedule("stray", 1, channel: "unknown"));
        time.Advance(TimeSpan.FromSeconds(59));
        Assert.Empty(desktop.OnScreen);

        time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(["built"], desktop.OnScreen.Values);

        desktop.Click(desktop.OnScreen.Keys.Single());
        reminders.CancelAll();
        time.Advance(TimeSpan.FromHours(1));
        Assert.Empty(desktop.OnScreen);
        Assert.Equal("built", reminders.OpenedFrom?.Text);
    }

    private sealed class FakeVault : ISecretVault
    {
        public byte[]? Secret { get; set; }
        public bool IsLocked { get; set; }

        public byte[]? Load() => Secret;

        public void Save(byte[] secret) => Secret = IsLocked ? throw new IOException("Locked.") : secret;
    }

    private sealed class FakeNotifier : INotifier
    {
        private uint _lastId;

        public event Action<uint>? Clicked;

        public Dictionary<uint, string> OnScreen { get; } = [];

        public uint Show(Reminder reminder, ReminderImportance importance)
        {
            OnScreen[++_lastId] = reminder.Text;
            return _lastId;
        }

        public void Close(uint notice) => OnScreen.Remove(notice);

        public void Click(uint notice) => Clicked?.Invoke(notice);
    }
}
