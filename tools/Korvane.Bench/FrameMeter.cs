namespace Korvane.Bench;

/// <summary>Steps a drawn game and measures each frame, with a few frames of the floor every so often.</summary>
internal sealed class FrameMeter(TestGame game) : IDisposable
{
    private const int FramesBetweenFloors = 30;
    private const int FloorFrames = 5;

    private readonly FloorFrame _floor = new();
    private readonly Action _step = () => game.Step();

    /// <summary>In milliseconds, from the input to the finished picture.</summary>
    public Samples Times { get; } = new();

    public void Step()
    {
        if (Times.Count % FramesBetweenFloors == 0)
            _floor.Measure(FloorFrames);
        Times.Time(_step);
    }

    public Figure AgainstFloor(Goal goal)
    {
        var (frame, floor) = (Times.Median, _floor.Times.Median);
        return new(goal, frame / floor, $"{frame:0.0} ms / {floor:0.00} ms, {Times.Count} frames");
    }

    public void Dispose() => _floor.Dispose();
}
