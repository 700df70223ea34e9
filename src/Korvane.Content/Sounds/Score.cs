namespace Korvane.Content.Sounds;

/// <summary>The layers of one note of a pitch, in hertz, that is held for some seconds.</summary>
internal delegate Signal[] Instrument(float hertz, float seconds);

/// <summary>Music written as text, in steps of equal length. Bar lines, "|", are only for the eye.</summary>
internal static class Score
{
    /// <summary>Each word is a step: a note ("F#4", "Bb2"), a chord ("C4+E4"), "-" to hold the last or "." to rest.</summary>
    public static IEnumerable<Signal> Notes(Instrument instrument, float step, string text)
    {
        var words = Words(text);
        return
            from place in Enumerable.Range(0, words.Length)
            where words[place] is not ("-" or ".")
            let steps = 1 + words.Skip(place + 1).TakeWhile(word => word == "-").Count()
            from note in words[place].Split('+')
            from signal in instrument(Hertz(note), steps * step)
            select signal.At(place * step);
    }

    /// <summary>Plays one figure over each chord in turn; its digits stand for the chord's notes, counted from 0.</summary>
    public static IEnumerable<Signal> Accompany(Instrument instrument, float step, string figure, IEnumerable<string> chords)
    {
        var bars = chords.Select(Words).Select(notes =>
            string.Concat(figure.Select(letter => char.IsDigit(letter) ? notes[letter - '0'] : letter.ToString())));
        return Notes(instrument, step, string.Join(' ', bars));
    }

    /// <summary>Each letter is a step: "X" a full stroke, "x" a light one and "." a rest.</summary>
    public static IEnumerable<Signal> Beat(Signal[] drum, float step, string pattern, int times = 1) =>
        from stroke in string.Concat(Enumerable.Repeat(string.Concat(Words(pattern)), times)).Index()
        where stroke.Item != '.'
        from signal in drum
        select signal.At(stroke.Index * step).Level(stroke.Item == 'X' ? 1 : 0.5f);

    public static IEnumerable<Signal> At(this IEnumerable<Signal> part, float seconds) =>
        part.Select(signal => signal.At(seconds));

    public static IEnumerable<Signal> Level(this IEnumerable<Signal> part, float factor) =>
        part.Select(signal => signal.Level(factor));

    public static IEnumerable<Signal> Panned(this IEnumerable<Signal> part, float pan) =>
        part.Select(signal => signal.Panned(pan));

    private static string[] Words(string text) => text.Split([' ', '|', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);

    private static float Hertz(string note)
    {
        var accidental = note[1] switch
        {
            '#' => 1,
            'b' => -1,
            _ => 0,
        };
        var aboveC0 = "C D EF G A B".IndexOf(note[0]) + accidental + 12 * (note[^1] - '0');
        return 440 * MathF.Pow(2, (aboveC0 - 57) / 12f);
    }
}
