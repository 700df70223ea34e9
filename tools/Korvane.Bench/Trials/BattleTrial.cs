namespace Korvane.Bench;

/// <summary>Every drawn frame of the busiest raid, from the first that the player sees to the result.</summary>
internal sealed class BattleTrial() : Trial(FrameRatio, HitchRatio, BytesPerFrame)
{
    private static readonly Goal FrameRatio = new("battle_frame_ratio", 14);
    private static readonly Goal HitchRatio = new("hitch_ratio", 2);
    private static readonly Goal BytesPerFrame = new("battle_bytes_per_frame", 256);

    protected override Figure[] Measure()
    {
        using var stage = new Stage();
        using var meter = new FrameMeter(stage.Game);
        stage.Game.StartBusiestRaid();
        stage.Game.FlyRaid(meter.Step);

        var (median, slow) = (meter.Times.Median, meter.Times.Percentile(99));
        return
        [
            meter.AgainstFloor(FrameRatio),
            new(HitchRatio, slow / median, $"{slow:0.0} ms / {median:0.0} ms; the longest {meter.Times.Percentile(100):0} ms"),
            new(BytesPerFrame, meter.Bytes.Median, $"9 frames in 10 stay within {meter.Bytes.Percentile(90)}"),
        ];
    }
}
