/*
 * Collects measurements in a list and sorts them anew for each percentile.
 */
using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>Repeated measurements of one thing.</summary>
internal sealed class Samples
{
    private readonly List<double> _values = [];

    public int Count => _values.Count;

    public double Median => Percentile(50);

    public void Add(double value) => _values.Add(value);

    /// <summary>Adds the milliseconds that some work takes.</summary>
    public void Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    /// <summary>
    /// Nearest rank, rounded up: of 4 values the median is at index (200 + 99) / 100 - 1 = 1; with
    /// none the index is -1 and this throws.
    /// </summary>
    public double Percentile(int percent) => _values.Order().ElementAt((Count * percent + 99) / 100 - 1);
}
