namespace Korvane.Bench;

/// <summary>The drawn frames of a fully built base, with the camera over each of its blocks in turn.</summary>
internal sealed class BaseTrial() : Trial(FrameRatio)
{
    private const int FramesPerBlock = 90;

    private static readonly Goal FrameRatio = new(
        "base_frame_ratio",
        WindowSize.Current switch { (1280, 720) => 9.5, (1920, 1080) => 6, (3840, 2160) => 2.8, _ => null });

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
