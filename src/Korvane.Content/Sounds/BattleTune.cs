/*
 * Composes the 24-bar battle tune from text in the notation of Score. Compose overlays brass,
 * strings, bass and drums, some counted in eighths, some in sixteenths and some in whole bars. The
 * first eight bars carry no melody; the theme and the string chords enter together at bar nine.
 * Every pattern's length times its repeat count has to come out at the bars it should cover, since
 * nothing checks it.
 */
using static Korvane.Content.Sounds.Score;

namespace Korvane.Content.Sounds;

/// <summary>A driving march in D minor: eight bars of approach, the theme on brass, then its climax.</summary>
internal static class BattleTune
{
    public const float Seconds = 24 * Bar;

    /// <summary>
    /// A sixteenth is 60 / 132 / 4, about 0.114 s, so a bar lasts about 1.82 s and the tune about
    /// 43.6 s.
    /// </summary>
    private const float Sixteenth = 60f / 132 / 4;
    private const float Eighth = 2 * Sixteenth;
    private const float Bar = 8 * Eighth;

    // The bass note and its octave, then the triad.
    private const string Dm = "D2 D3 A3 D4 F4";
    /// <summary>
    /// Hertz reads the second character as the accidental and the last as the octave, so "Bb1" is a
    /// flattened B in octave 1, about 58.3 Hz.
    /// </summary>
    private const string Bb = "Bb1 Bb2 Bb3 D4 F4";
    private const string C = "C2 C3 G3 C4 E4";
    private const string A = "A1 A2 A3 C#4 E4";
    private const string Gm = "G1 G2 Bb3 D4 G4";
    private const string F = "F2 F3 A3 C4 F4";

    /// <summary>
    /// Sixteen bars of eight words, to match the sixteen chords that are left after the approach.
    /// </summary>
    private const string Theme = """
        D4 - - A4 - - G4 A4  | F4 - E4 - D4 - - .   | D4 - - Bb4 - - A4 Bb4 | C5 - G4 - E4 - - .
        D4 - - A4 - - G4 A4  | D5 - C5 - A4 - - .   | Bb4 - A4 - F4 - D4 F4 | E4 - - - A4 - C#5 -
        D5 - - - Bb4 - D5 E5 | F5 - - - D5 - A4 -   | Bb4 - D5 - F5 - G5 -  | A5 - - - F5 - C5 -
        G5 - - F5 D5 - Bb4 - | A4 - D5 - F5 - E5 D5 | D5 - - - F5 - D5 -    | C#5 - - - E5 - - .
        """;

    /// <summary>
    /// Four bars of sixteen letters with strokes on the second and fourth beats; six repeats fill
    /// 24 bars.
    /// </summary>
    private const string Backbeat = "....X.......X... | ....X.......X.xx | ....X.......X... | ....X..x.xx.XxXX";

    public static IEnumerable<Signal> Compose()
    {
        string[] approach = [Dm, Dm, Bb, C, Dm, Dm, Bb, A];
        // The approach chords serve twice, alone and then under the theme's first half. Compose
        // skips the first eight with chords[8..] and delays the strings to match.
        string[] chords = [.. approach, .. approach, Gm, Dm, Bb, F, Gm, Dm, Bb, A];
        return
        [
            .. Notes(Band.Brass, Eighth, Theme).At(8 * Bar).Level(0.42f),
            .. Accompany(Band.Brass, Eighth, "2+3+4 . . 2+3+4 . . . .", approach).Level(0.17f),
            .. Accompany(Band.Staccato, Sixteenth, "3 . 3 3 4 . 3 3 2 . 3 3 4 3 2 3", chords).Level(0.26f),
            .. Accompany(Band.Strings, Bar, "1+2+3+4", chords[8..]).At(8 * Bar).Level(0.11f),
            .. Accompany(Band.DrivingBass, Eighth, "0 0 1 0 0 1 0 1", chords).Level(0.36f),
            .. Beat(Band.Kick, Sixteenth, "X.....x.X....... | X.....x.X.x.....", 12).Level(0.5f),
            .. Beat(Band.Snare, Sixteenth, Backbeat, 6).Level(0.42f),
            .. Beat(Band.Hat, Sixteenth, "x.Xx", 24 * 4).Level(0.11f).Panned(0.4f),
            .. Beat(Band.Tom, Sixteenth, "X..x..X......... | X..x..X.....x.x.", 4).Level(0.3f).Panned(-0.3f),
            .. Beat(Band.Cymbal, 4 * Bar, "X.XxXx").Level(0.2f),
        ];
    }
}
