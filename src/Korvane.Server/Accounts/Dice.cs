namespace Korvane.Server.Accounts;

/// <summary>SplitMix64. Its state is saved with the account, so a restart does not change what comes next.</summary>
internal sealed class Dice(ulong state)
{
    public ulong State { get; set; } = state;

    public ulong Next()
    {
        var bits = State += 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return bits ^ (bits >> 31);
    }

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double Fraction() => (Next() >> 11) / (double)(1UL << 53);

    /// <summary>Both ends included.</summary>
    public int Between(int min, int max) => min + (int)(Fraction() * (Math.Max(min, max) - min + 1));

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Between(0, choices.Count - 1)];

    public T Pick<T>(IReadOnlyList<T> choices, Func<T, double> weightOf)
    {
        var mark = Fraction() * choices.Sum(weightOf);
        foreach (var choice in choices)
        {
            mark -= weightOf(choice);
            if (mark < 0)
                return choice;
        }

        return choices[^1];
    }

    public List<T> Shuffle<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => Next())];

    public string NewId() => Next().ToString("x16");
}
