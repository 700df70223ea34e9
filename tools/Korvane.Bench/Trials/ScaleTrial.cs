namespace Korvane.Bench;

/// <summary>The median headless frame of the busiest raid with ten times its enemies, and as it is.</summary>
internal sealed class ScaleTrial() : Trial(ScaleRatio)
{
    private const int Crowd = 10;

    // Nearly the whole of the usual raid. The crowded one would never be won.
    private const float Seconds = 120;

    private static readonly Goal ScaleRatio = new("scale_ratio", 12);

    protected override Figure[] Measure()
    {
        // The first raid runs on code that is not optimised yet, which would flatter the ratio.
        Fly(1);
        var (usual, crowded) = (Fly(1), Fly(Crowd));
        var basis = $"{crowded.Frame:0.000} ms with {crowded.Enemies} enemies / {usual.Frame:0.000} ms with {usual.Enemies}";
        return [new(ScaleRatio, crowded.Frame / usual.Frame, basis)];
    }

    private static (double Frame, int Enemies) Fly(int crowd)
    {
        using var game = TestGame.AtBase(Scenarios.BuildEverything, Scenarios.Options);
        game.StartBusiestRaid();
        Scenarios.MultiplyEnemies(crowd);

        var (times, enemies) = (new Samples(), game.Enemies.Count);
        for (var end = Frame.Time + Seconds; Frame.Time < end;)
        {
            game.Pilot.Act();
            times.Time(() => game.Step());
        }

        return (times.Median, enemies);
    }
}
