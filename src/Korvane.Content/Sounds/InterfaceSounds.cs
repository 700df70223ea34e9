/*
 * Adds the sounds of buttons, selections, notices and waiting screens to a shelf. Register does it
 * all, with short recipes made from Foley noises and from notes in Score's notation. Where a
 * recipe joins several parts, leading rests and At offsets line them up, so a change of step
 * length in one part calls for a look at the others.
 */
using static Korvane.Content.Sounds.Foley;
using static Korvane.Content.Sounds.Score;
using static Korvane.Engine.Audio.Signal;

namespace Korvane.Content.Sounds;

internal static class InterfaceSounds
{
    public static void Register(SoundShelf shelf)
    {
        shelf.Add(SoundNames.Click, 0.3f, () => Tap(900), pitchSpread: 0.03f);
        shelf.Add(SoundNames.Switch, 0.3f, () => [.. Tap(700), .. Tap(1100).At(0.05f)]);
        shelf.Add(SoundNames.Chime, 0.35f, () => Notes(Band.Bell, 0.09f, "D6 G6 -"));

        shelf.Add(nameof(SoundsLayout.WarningSound), 0.13f, () => Notes(Band.Blip, 0.11f, "Eb4 Bb3 -"));
        // The tap comes at 0.13 s, just before the 0.16 s whoosh runs out, and marks its end.
        shelf.Add(nameof(SoundsLayout.SwapCarousel), 0.28f, () => [Whoosh(700, 2400, 0.16f), .. Tap(760).At(0.13f).Level(0.5f)]);
        shelf.Add(nameof(SoundsLayout.SelectCreatePanelTower), 0.32f, () => [.. Tap(620), .. Clank(930, 0.12f).At(0.04f)]);
        shelf.Add(nameof(SoundsLayout.SelectHelicopterAbility), 0.3f, () => Notes(Band.Pluck, 0.05f, "G5 D6"));
        shelf.Add(nameof(SoundsLayout.SelectHelicopter), 0.42f, () =>
        [
            .. Clank(310, 0.15f).Level(0.5f),
            Noise.LowPass(500, 1100).Pulsing(17, sharpness: 3).Held(0.06f, 0.12f, 0.3f).Level(2.2f),
            Triangle(700).GlidingTo(1500, 0.45f).Held(0.1f, 0.1f, 0.25f).Level(0.07f),
        ]);
        shelf.Add(nameof(SoundsLayout.NewItemTask), 0.3f, () =>
            [Whoosh(900, 3200, 0.15f), .. Notes(Band.Marimba, 0.07f, ". D5 A5").Level(0.6f)]);
        shelf.Add(nameof(SoundsLayout.CompleteItemTask), 0.45f, () =>
            [.. Thud(90, 0.18f), .. Notes(Band.Bell, 0.08f, ". G5 B5 D6+G6 - -").Level(0.6f)]);
        // Three blips of 0.06 s fill 0.18 s, which is also one brass step. The brass rests for
        // that step, and so its chord and the tom arrive together right after the blips.
        shelf.Add(nameof(SoundsLayout.FoundOpponent), 0.55f, () =>
        [
            .. Notes(Band.Blip, 0.06f, "A5 A5 A5").Level(0.25f),
            .. Notes(Band.Brass, 0.18f, ". D3+A3+D4 - -").Level(0.6f),
            .. Band.Tom.At(0.18f),
        ]);

        // Sixteen steps of 0.04 s make exactly the 0.64 s loop; the closing rests count towards
        // it. The lambda drops the note length because Tap takes only a pitch.
        shelf.AddLoop(SoundNames.TypingLoop, 0.13f, 0.64f, () =>
            Notes((hertz, _) => Tap(hertz), 0.04f, "E6 . G6 D6 . F6 . E6 A6 . D6 . G6 E6 . ."));
        shelf.AddLoop(SoundNames.RadarLoop, 0.2f, 1.2f, () =>
            [Sine(1175).Struck(0.9f).InRoom(0.7f), Sine(1175).Struck(0.5f).At(0.3f).Level(0.2f).Panned(0.5f)]);
    }
}
