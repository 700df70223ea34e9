namespace Korvane.Bench;

/// <summary>What the busiest raid allocates on a slow computer: at twice its rate, most frames fire nothing.</summary>
internal sealed class GarbageTrial() : Trial(BytesPerFrame)
{
    private const int SlowFrameRate = 30;

    private static readonly Goal BytesPerFrame = new("battle_bytes_per_frame", 768);

    protected override Figure[] Measure()
    {
        using var stage = new Stage(SlowFrameRate);
        var (game, bytes) = (stage.Game, new Samples());
        game.StartBusiestRaid();
        game.FlyRaid(() =>
        {
            var before = GC.GetTotalAllocatedBytes(precise: true);
            game.Step();
            bytes.Add(GC.GetTotalAllocatedBytes(precise: true) - before);
        });

        var basis = $"3 frames in 4 stay within {bytes.Percentile(75)}, 9 in 10 {bytes.Percentile(90)}";
        return [new(BytesPerFrame, bytes.Median, basis)];
    }
}
