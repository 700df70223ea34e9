/*
 * Adds reward sounds in two sets: Register for chests, collecting and levelling up, and
 * RegisterVerdict for what follows a raid. GameSounds puts the two sets on different shelves. Both
 * use Fanfare, which works out from its call when the closing chord must fall. Other recipes line
 * up their layers with fixed offsets.
 */
using static Korvane.Content.Sounds.Foley;
using static Korvane.Content.Sounds.Score;

namespace Korvane.Content.Sounds;

/// <summary>Chests, collected goods and fanfares. They keep to the key of the tune that they are heard over.</summary>
internal static class RewardSounds
{
    public static void Register(SoundShelf shelf)
    {
        // Steps of 0.055 s are shorter than Coin's ring of at least 0.2 s, so the notes overlap.
        shelf.Add(nameof(SoundsLayout.CollectSoftSound), 0.24f, () =>
            Notes(Coin, 0.055f, "B6 G6 D7 B6 E7 - -"), pitchSpread: 0.02f);
        shelf.Add(nameof(SoundsLayout.CollectTaskSound), 0.35f, () => Notes(Band.Marimba, 0.06f, "B5 D6 G6"));
        shelf.Add(nameof(SoundsLayout.CollectExpSound), 0.32f, () =>
            [.. Notes(Band.Bell, 0.045f, "G5 A5 D6 E6 A6"), .. Sparkle(0.4f)]);

        // The second thud and clank, at 0.17 s, are higher, shorter and quieter than the first,
        // like a bounce.
        shelf.Add(SoundNames.ChestDrop, 0.55f, () =>
        [
            .. Thud(62, 0.4f).Level(0.7f),
            .. Clank(310),
            .. Thud(80, 0.2f).At(0.17f).Level(0.25f),
            .. Clank(370, 0.15f).At(0.17f).Level(0.4f),
        ]);
        // The bell begins at 0.35 s, and its five single notes of 0.05 s bring the chord to 0.6 s,
        // shortly after the sparkle sets in.
        shelf.Add(SoundNames.ChestOpen, 0.44f, () =>
        [
            .. Clank(520, 0.12f),
            .. Clank(390, 0.15f).At(0.1f),
            Servo(90, 170, 0.22f).At(0.14f),
            Whoosh(600, 6000, 0.6f).At(0.15f).Level(0.5f),
            .. Notes(Band.Bell, 0.05f, "G4 B4 D5 G5 B5 D6+G6 - - - - - - - -").At(0.35f).Level(0.45f),
            .. Sparkle(0.9f).At(0.5f),
        ]);

        shelf.Add(nameof(SoundsLayout.LevelUpHelicopter), 0.45f, () =>
        [
            Servo(140, 420, 0.25f),
            .. Notes(Band.Brass, 0.09f, ". . D4 G4 B4+D5 - - -").Level(0.6f),
            .. Sparkle(0.6f).At(0.35f),
        ]);
        shelf.Add(SoundNames.Unlock, 0.55f, () => Fanfare(0.11f, "G4 C5 E5", "D4+G4+B4+G5 - - - - -"));
        shelf.Add(SoundNames.LevelUp, 0.46f, () => Fanfare(0.1f, "D4 G4 B4 D5 - B4", "G3+B4+D5+G5 - - - - - - -"));
    }

    /// <summary>What follows a raid at once, and so is made ready with it.</summary>
    public static void RegisterVerdict(SoundShelf shelf)
    {
        // The call has 12 steps of 0.12 s, holds included, so the final chord arrives at 1.44 s.
        shelf.Add(SoundNames.Victory, 0.5f, () =>
            Fanfare(0.12f, "A4 A4 A4 D4+A4+D5 - - Bb3+F4+D5 - - C4+G4+E5 - -", "D3+D4+A4+D5 - - - - - - - - -"));
        // Brass and tom share a step of 0.36 s. The tom's full stroke is the fifth step, at 1.44
        // s, where the last chord starts.
        shelf.Add(SoundNames.Defeat, 0.42f, () =>
        [
            .. Notes(Band.Brass, 0.36f, "F3+A4 E3+G4 D3+F4 A2+E4 D3+F3+D4 - - -"),
            .. Beat(Band.Tom, 0.36f, "x...X"),
        ]);
        shelf.Add(SoundNames.RewardShow, 0.42f, () =>
            [Whoosh(500, 4000, 0.22f), .. Notes(Band.Bell, 0.1f, ". G5+D6 - -").Level(0.5f), .. Sparkle(0.5f).At(0.12f)]);
        shelf.Add(SoundNames.RewardCollect, 0.32f, () => [.. Tap(520), .. Notes(Band.Pluck, 0.05f, "D5 G5 D6")]);
    }

    // A call over a side drum that leads to a chord with a cymbal.
    private static IEnumerable<Signal> Fanfare(float step, string call, string chord)
    {
        // Counts holds and rests as steps too. Unlike Words, this split keeps empty entries and
        // bar lines, so a call must have single spaces and no "|", or the chord comes late.
        var steps = call.Split(' ').Length;
        // The snare plays two strokes to a step, so it too stops right at this moment, when chord,
        // tom, cymbal and sparkle enter.
        var arrival = steps * step;
        return
        [
            .. Notes(Band.Brass, step, call),
            .. Beat(Band.Snare, step / 2, "Xx", steps).Level(0.25f),
            .. Notes(Band.Brass, step, chord).At(arrival).Level(0.7f),
            .. Band.Tom.At(arrival),
            .. Band.Cymbal.At(arrival).Level(0.4f),
            .. Sparkle(1).At(arrival),
        ];
    }
}
