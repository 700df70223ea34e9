/*
 * Flies the busiest raid in a game without a window and divides the real seconds it took by the
 * game seconds played.
 */
using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>The busiest raid without a window, the pilot's own work included.</summary>
internal sealed class HeadlessTrial() : Trial(TimeRatio)
{
    private static readonly Goal TimeRatio = new("headless_time_ratio", 0.02);

    protected override Figure[] Measure()
    {
        using var game = TestGame.AtBase(Scenarios.BuildEverything, Scenarios.Options);
        game.StartBusiestRaid();

        // Started once the raid is running, so building the base and finding the raid stay out of
        // both numbers.
        var (clock, start) = (Stopwatch.StartNew(), Frame.Time);
        game.FlyRaid(() => game.Step());
        var (wall, played) = (clock.Elapsed.TotalSeconds, Frame.Time - start);
        return [new(TimeRatio, wall / played, $"{wall:0.00} s / {played:0} s")];
    }
}
