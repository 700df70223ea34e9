namespace Korvane.Balance;

/// <summary>A line of the report.</summary>
internal sealed record Row(string Subject, string Value, string Wanted, bool Holds)
{
    /// <summary>A share that is wanted to be at least one percentage and under another.</summary>
    public static Row OfShare(string subject, double part, double whole, int least = 0, int? under = null)
    {
        var percent = 100 * part / whole;
        var wanted = under is null ? $"{least}% or more" : least == 0 ? $"under {under}%" : $"{least} to {under}%";
        return new(subject, $"{percent:0.0}% of {whole}", wanted, percent >= least && !(percent >= under));
    }

    public static Row OfShare<T>(
        string subject, IReadOnlyList<T> cases, Func<T, bool> counts, int least = 0, int? under = null) =>
        OfShare(subject, cases.Count(counts), cases.Count, least, under);

    public override string ToString() => $"{Subject,-62}{Value,17}  {Wanted,-16}{(Holds ? "ok" : "MISSED")}";
}
