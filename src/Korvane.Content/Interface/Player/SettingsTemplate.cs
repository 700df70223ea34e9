/*
 * Builds the settings window: three rows with a switch for music, sounds and frame rate, and two
 * links below them. Window asks Setting for each row, Setting asks Switch for the control, and the
 * SwitchLayout travels back up through out parameters into the GameSettingsLayout. The switches
 * are built without a state, so the code that uses the layout has to set them.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Options;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

public static class SettingsTemplate
{
    /// <summary>
    /// The track is this much longer than it is high, 148 by 68. A knob of 56 that travels 80 then
    /// keeps 6 clear at either end: 6 + 56 + 80 + 6 = 148. DeltaSwap gets the same constant, so
    /// track and movement change together.
    /// </summary>
    private const float KnobTravel = 80;

    public static void Register(AssetLibrary library) => library.AddTemplate(ResourcesList.UiGameSettingsWindow, Window);

    private static UiObject Window() => Dialog("settings_title", new(920, 0), out var parts,
            Column(
                Setting(Icons.Named("music"), "settings_music", out var music),
                Setting(Icons.Named("sound"), "settings_sounds", out var sounds),
                Setting(Icons.Speed, "settings_fps", out var fps)),
            Row(24, Align.Center, Link("settings_terms", out var terms), Link("settings_privacy", out var privacy)))
        .With(new GameSettingsLayout
        {
            CloseButton = parts.Close,
            CloseBack = parts.Backdrop,
            MusicSwitch = music,
            SoundsSwitch = sounds,
            FpsSwitch = fps,
            TermsButton = terms,
            PrivacyButton = privacy,
        });

    /// <summary>The key has a "_note" as well.</summary>
    private static UiObject Setting(Sprite icon, string key, out SwitchLayout layout) => Card(
            Icon(icon, 64),
            Column(0, Align.Center, Caption(key, TextStyle.Number.Left), Caption($"{key}_note", TextStyle.Note.Left)).Flexible(),
            Switch(out layout))
        .AsRow(24, padding: new(28, 0)).Sized(0, 120);

    /// <summary>
    /// Both looks are built at once, the dark and the lit fill on top of each other and both
    /// captions, and the layout sorts them into on and off for the code that flips the switch. The
    /// knob comes last among the children so that it lies over the fills and captions.
    /// </summary>
    private static UiObject Switch(out SwitchLayout layout)
    {
        var knob = Shape(Skins.Disc, Palette.Ink.WithAlpha(0.5f)).Sized(56, 56)
            .Holding(Shape(Skins.Gloss, Palette.Text).Stretched(3));
        var track = Shape(Skins.Pill, Palette.Ink).Sized(KnobTravel + 68, 68).Holding(
            Shape(Skins.Pill, Palette.Line, out var dark).Stretched(3),
            Shape(Skins.Gloss, Palette.Go, out var lit).Stretched(3),
            Caption("settings_on", TextStyle.Button.At(24), out var on).Pinned(Align.Left, 12).Sized(72, 40),
            Caption("settings_off", TextStyle.Tag.At(24), out var off).Pinned(Align.Right, -12).Sized(72, 40),
            knob);

        // The button sits on the track and not on the knob, so a press anywhere along the switch
        // counts.
        return track.With(new Button(), out var button).With(new PressFeedback { Sound = SoundNames.Switch }).With(
            new SwitchLayout
            {
                Button = button,
                Switch = knob,
                DeltaSwap = KnobTravel,
                OnImageElements = [lit],
                OffImageElements = [dark],
                OnText = on,
                OffText = off,
            },
            out layout);
    }

    /// <summary>
    /// The button is assigned inside the argument, so the caller gets the very instance that the
    /// object carries. Two links and their gap take 2 * 408 + 24 = 840 of the dialog's 920.
    /// </summary>
    private static UiObject Link(string key, out Button button) =>
        Button(button = new(), Tone.Quiet, Caption(key, TextStyle.Button.At(26))).Sized(408, 72);
}
