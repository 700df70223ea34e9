/*
 * Checks the settings window by its effects: the sound that the mixer renders, the frame rate, the
 * pages that its buttons open and the licence files that ship with the game. The sound test
 * listens after each tap, so the order of its taps decides which loop should be heard. The tests
 * of terms and licences read the files in the output folder, so a new package has to be named in
 * the terms and a listed library needs its licence text.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Options;

namespace Korvane.Tests.Windows;

public sealed class SettingsTests : SocialTest
{
    /// <summary>
    /// The least loudness that counts as sound. Silence is compared with exactly 0.
    /// </summary>
    private const float Audible = 0.002f;

    [Fact]
    public void The_switches_are_heard_at_once_and_remembered_after_a_restart()
    {
        // Loops are synthesised in the background, and silent until that is done.
        foreach (var loop in new[] { SoundNames.BaseMusic, SoundNames.Sea })
            Assert.True(SpinWait.SpinUntil(() => Assets.Load<Sound>(Sound.Folder + loop)?.Buffer.IsCompleted == true, 60_000));

        var settings = OpenSettings();
        // Sounds start switched on, so this tap turns them off and leaves only the music.
        Game.Tap(settings.SoundsSwitch.Button);
        Assert.InRange(Record(), Audible, 1);

        Game.Tap(settings.MusicSwitch.Button);
        Assert.Equal(0, Record());

        // With the music off, the sea is what remains.
        Game.Tap(settings.SoundsSwitch.Button);
        Assert.InRange(Record(), Audible, 1);

        // The third tap on this switch leaves sounds off, so both switches are off when the game
        // restarts.
        Game.Tap(settings.SoundsSwitch.Button);
        Game.Tap(settings.FpsSwitch.Button);
        Assert.Equal(120, Frame.TargetRate);

        Game.Relaunch();
        Game.WaitForBase();
        settings = OpenSettings();
        Assert.Equal((false, false, true), (settings.MusicSwitch.IsOn, settings.SoundsSwitch.IsOn, settings.FpsSwitch.IsOn));
        Assert.Equal((0, 120), (Record(), Frame.TargetRate));
    }

    [Fact]
    public async Task The_terms_and_the_privacy_policy_are_pages_of_the_server_that_need_no_token()
    {
        var browser = new MemoryUrlOpener();
        Device.UrlOpener = browser;
        var settings = OpenSettings();

        Game.Tap(settings.TermsButton);
        Game.Tap(settings.PrivacyButton);
        Game.Tap(settings.CloseBack);

        Assert.Equal([new($"{Game.Server.Url}/terms"), new($"{Game.Server.Url}/privacy")], browser.Opened);
        Assert.Null(Game.Window);

        // A bare client sends no token, and without a proxy its requests go straight to the test's
        // server.
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var (terms, privacy) = (await http.GetStringAsync(browser.Opened[0]), await http.GetStringAsync(browser.Opened[1]));
        Assert.Contains("<td><code>server.db</code>", privacy);
        Assert.All(ShippedPackages(), package => Assert.Contains(package, terms));
    }

    [Fact]
    public void The_licence_texts_lie_beside_the_notices()
    {
        var notices = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "THIRD-PARTY-NOTICES.md"));
        var libraries = notices.Split("\n## ").Single(part => part.StartsWith(".NET libraries")).Trim().Split('\n');

        // Skips the heading and the three lines after it, so that only table rows are left. In a
        // row such as "| Name | 1.0 | MIT |" the piece at index 3 is MIT, which asks for
        // licences/MIT.txt.
        Assert.All(libraries[4..], library => Assert.True(
            File.Exists(Path.Combine(AppContext.BaseDirectory, "licences", $"{library.Split('|')[3].Trim()}.txt")), library));
    }

    /// <summary>A library's native packages, which differ from system to system, go by the library's name.</summary>
    private static IEnumerable<string> ShippedPackages() =>
        from library in JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Korvane.deps.json")))!
            ["libraries"]!.AsObject()
        where $"{library.Value?["type"]}" == "package"
        select library.Key.Split(["/", ".NativeAssets."], StringSplitOptions.None)[0];

    /// <summary>The loudness (root mean square) of two seconds of the mixer's output, after the click has died away.</summary>
    private static float Record()
    {
        // Two seconds at two samples per frame, one for each stereo channel.
        var samples = new float[Mixer.SampleRate * 4];
        Mixer.Main.Render(samples);
        // Writes over the first two seconds, so that only the later ones are measured.
        Mixer.Main.Render(samples);
        return MathF.Sqrt(samples.Average(sample => sample * sample));
    }

    private GameSettingsLayout OpenSettings()
    {
        Game.Tap<MetaHudLayout>(hud => hud.SettingsButton);
        return Game.WaitForWindow<GameSettingsWindow>().Layout;
    }
}
