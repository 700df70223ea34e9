/*
 * Measure starts child processes whose role leads to WalkHere, and reads back the figure that each
 * prints as JSON. In the child, a handler on the stage's Drawn event times the gaps between
 * pictures while the game first idles at the base and then takes the walk. The longest gap is
 * divided by the median idle frame.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Korvane.Bench;

/// <summary>The longest wait for a picture on the <see cref="Walk"/>, loaders included. Each walk has a fresh process.</summary>
internal sealed class WalkTrial() : Trial(LongestFrameRatio)
{
    public new const string Role = "walk";

    private const int Walks = 3;
    private const float SecondsAtBase = 3;

    private static readonly Goal LongestFrameRatio = new("longest_frame_ratio", 7);

    /// <summary>Answers with the figure of one walk.</summary>
    public static int WalkHere()
    {
        using var stage = new Stage();
        var (game, atBase) = (stage.Game, new Samples());
        (double Time, object? Screen) longest = default;
        var clock = Stopwatch.StartNew();
        stage.Drawn += () =>
        {
            // The screen is noted along with the time, so the basis can name where the wait was;
            // an open window goes before the scene.
            if (clock.Elapsed.TotalMilliseconds > longest.Time)
                longest = (clock.Elapsed.TotalMilliseconds, (object?)game.Window ?? GameApplication.Instance.CurrentScene);
            clock.Restart();
        };

        // The end is in game time, so at 60 frames a second this is about 180 samples.
        for (var end = Frame.Time + SecondsAtBase; Frame.Time < end;)
            atBase.Time(() => game.Step());
        game.TakeWalk(Scenarios.BusiestFortress);

        var basis = $"{longest.Time:0} ms in {longest.Screen?.GetType().Name} / {atBase.Median:0.0} ms";
        Console.WriteLine(JsonSerializer.Serialize(new Figure(LongestFrameRatio, longest.Time / atBase.Median, basis)));
        return 0;
    }

    protected override Figure[] Measure()
    {
        var walks = Enumerable.Range(0, Walks)
            .Select(_ => JsonSerializer.Deserialize<Figure>(Child.Run(Role).Answer)!)
            .OrderBy(walk => walk.Value)
            .ToList();
        // Sorted by value, so index 3 / 2 = 1 is the middle walk.
        var median = walks[Walks / 2];
        return [median with { Basis = $"{median.Basis}; the walks ran from {walks[0].Value:0.0} to {walks[^1].Value:0.0}" }];
    }
}
