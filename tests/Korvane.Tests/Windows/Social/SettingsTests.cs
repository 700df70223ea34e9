using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Options;

namespace Korvane.Tests.Windows;

public sealed class SettingsTests : SocialTest
{
    private const float Audible = 0.002f;

    [Fact]
    public void The_switches_are_heard_at_once_and_remembered_after_a_restart()
    {
        // Loops are synthesised in the background, and silent until that is done.
        foreach (var loop in new[] { SoundNames.BaseMusic, SoundNames.Sea })
            Assert.True(SpinWait.SpinUntil(() => Assets.Load<Sound>(Sound.Folder + loop)?.Buffer.IsCompleted == true, 60_000));

        var settings = OpenSettings();
        Game.Tap(settings.SoundsSwitch.Button);
        Assert.InRange(Record(), Audible, 1);

        Game.Tap(settings.MusicSwitch.Button);
        Assert.Equal(0, Record());

        // With the music off, the sea is what remains.
        Game.Tap(settings.SoundsSwitch.Button);
        Assert.InRange(Record(), Audible, 1);

        Game.Tap(settings.SoundsSwitch.Button);
        Game.Tap(settings.FpsSwitch.Button);
        Assert.Equal(60, Frame.TargetRate);

        Game.Relaunch();
        Game.WaitForBase();
        settings = OpenSettings();
        Assert.Equal((false, false, true), (settings.MusicSwitch.IsOn, settings.SoundsSwitch.IsOn, settings.FpsSwitch.IsOn));
        Assert.Equal((0, 60), (Record(), Frame.TargetRate));
    }

    [Fact]
    public void The_terms_and_the_privacy_policy_open_in_the_browser()
    {
        var browser = new MemoryUrlOpener();
        Device.UrlOpener = browser;
        var settings = OpenSettings();

        Game.Tap(settings.TermsButton);
        Game.Tap(settings.PrivacyButton);
        Game.Tap(settings.CloseBack);

        Assert.Equal(["/terms", "/privacy"], browser.Opened.Select(page => page.AbsolutePath));
        Assert.Null(Game.Window);
    }

    /// <summary>The loudness (root mean square) of two seconds of the mixer's output, after the click has died away.</summary>
    private static float Record()
    {
        var samples = new float[Mixer.SampleRate * 4];
        Mixer.Main.Render(samples);
        Mixer.Main.Render(samples);
        return MathF.Sqrt(samples.Average(sample => sample * sample));
    }

    private GameSettingsLayout OpenSettings()
    {
        Game.Tap<MetaHudLayout>(hud => hud.SettingsButton);
        return Game.WaitForWindow<GameSettingsWindow>().Layout;
    }
}
