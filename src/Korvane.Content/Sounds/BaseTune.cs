/*
 * Composes the 24-bar base tune from text. Compose lays melody, chord figures and percussion over
 * one another, each through Score and each with its own level and pan. The sections are eight bars
 * long, so a part that enters later is shifted by 8 or 16 bars. Nothing checks that the parts
 * agree in length: step counts, chord lists and repeat counts must be kept in line by hand.
 */
using static Korvane.Content.Sounds.Score;

namespace Korvane.Content.Sounds;

/// <summary>An easy island stroll in G major: the verse on marimba, the answer on flute, then the verse on both.</summary>
internal static class BaseTune
{
    public const float Seconds = 24 * Bar;

    /// <summary>
    /// An eighth is 60 / 100 / 2 = 0.3 s, so a bar is 2.4 s and the whole tune 57.6 s.
    /// </summary>
    private const float Eighth = 60f / 100 / 2;
    private const float Bar = 8 * Eighth;

    // Two bass notes, then the triad.
    private const string G = "G2 D2 G3 B3 D4";
    /// <summary>
    /// Accompany picks notes by position, and the figures reach index 4, so a chord needs five
    /// notes in this order. The bass figure "0 - - 0 1 - 0 ." becomes "D2 - - D2 A2 - D2 ." here.
    /// </summary>
    private const string D = "D2 A2 F#3 A3 D4";
    private const string Em = "E2 B2 G3 B3 E4";
    private const string C = "C2 G2 G3 C4 E4";
    private const string Am = "A2 E2 A3 C4 E4";

    /// <summary>
    /// Eight bars of eight words. A word too many or too few shifts all that follows against the
    /// chords.
    /// </summary>
    private const string Verse = """
        B4 - D5 - G5 - - F#5 | A5 - F#5 - D5 - - .     | E5 - G5 - B5 - A5 G5 | E5 - - - . . C5 D5
        B4 - D5 - G5 - - A5  | F#5 - A5 - D6 - A5 F#5  | G5 - E5 - C5 - E5 G5 | A5 - - - - - . .
        """;

    private const string Answer = """
        B5 - - A5 G5 - E5 -  | G5 - - E5 C5 - E5 -     | D5 - G5 - B5 - - A5  | A5 - - - . . F#5 G5
        B5 - - A5 G5 - B5 -  | C6 - - B5 G5 - E5 -     | A5 - E5 - C5 - E5 G5 | F#5 - - - A5 - . .
        """;

    private const string Descant = """
        G4 - - - B4 - - -    | A4 - - - F#4 - A4 -     | B4 - - - G4 - B4 -   | C5 - - - G4 - - .
        G4 - - - B4 - D5 -   | D5 - - - A4 - - -       | E5 - - - G4 - C5 -   | D5 - - - F#4 - A4 .
        """;

    public static IEnumerable<Signal> Compose()
    {
        string[] verse = [G, D, Em, C, G, D, C, D];
        // One chord a bar, 8 + 8 + 8 = 24, to fill the tune.
        string[] chords = [.. verse, Em, C, G, D, Em, C, Am, D, .. verse];
        return
        [
            .. Notes(Band.Marimba, Eighth, Verse).Level(0.5f).Panned(0.15f),
            .. Notes(Band.Flute, Eighth, Answer).At(8 * Bar).Level(0.42f).Panned(-0.15f),
            .. Notes(Band.Marimba, Eighth, Verse).At(16 * Bar).Level(0.5f).Panned(0.15f),
            .. Notes(Band.Flute, Eighth, Descant).At(16 * Bar).Level(0.26f).Panned(-0.3f),
            .. Accompany(Band.Pluck, Eighth, ". 2+3+4 . 3+4 . 2+3+4 2 3+4", chords).Level(0.13f).Panned(-0.4f),
            .. Accompany(Band.Strings, Bar, "2+3+4", chords).Level(0.1f),
            .. Accompany(Band.SoftBass, Eighth, "0 - - 0 1 - 0 .", chords).Level(0.45f),
            .. Beat(Band.Shaker, Eighth, "xXxXxXxX", 24).Level(0.1f).Panned(0.5f),
            .. Beat(Band.Woodblock, Eighth, "..X..x.. | ..X...Xx", 12).Level(0.12f).Panned(0.3f),
            .. Beat(Band.Kick, Eighth, "X...x...", 16).At(8 * Bar).Level(0.26f),
        ];
    }
}
