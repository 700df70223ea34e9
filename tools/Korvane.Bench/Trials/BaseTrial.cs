namespace Korvane.Bench;

/// <summary>The drawn frames of a fully built base, with the camera over each of its blocks in turn.</summary>
internal sealed class BaseTrial() : Trial(FrameRatio)
{
    private const int FramesPerBlock = 90;

    private static readonly Goal FrameRatio = new("base_frame_ratio", 10.5);

    protected override Figure[] Measure()
    {
        using var stage = new Stage();
        using var meter = new FrameMeter(stage.Game);
        foreach (var block in stage.Game.Base.BlockViews.Values)
        {
            stage.Game.PanTo(block.UserBlock.Position);
            for (var frame = 0; frame < FramesPerBlock; frame++)
                meter.Step();
        }

        return [meter.AgainstFloor(FrameRatio)];
    }
}
