using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>
/// The base, the busiest raid, and then the <see cref="Walk"/>. The frames measured are all of that raid's, from the first that
/// the player sees to the result; the memory is the whole process's peak, server included.
/// </summary>
internal sealed class BattleTrial() : Trial(FrameRatio, HitchRatio, FullCollections, MemoryRatio)
{
    private const float SecondsAtBase = 3;

    private static readonly Goal FrameRatio = new(
        "battle_frame_ratio",
        WindowSize.Current switch { (1280, 720) => 11, (1920, 1080) => 7.5, _ => null });
    private static readonly Goal HitchRatio = new("hitch_ratio", 2);
    private static readonly Goal FullCollections = new("raid_full_collections", 0);
    private static readonly Goal MemoryRatio = new("memory_ratio", 4.4);

    protected override Figure[] Measure()
    {
        using var stage = new Stage();
        using var meter = new FrameMeter(stage.Game);
        var game = stage.Game;
        game.Wait(SecondsAtBase);
        game.StartBusiestRaid();

        var collectedBefore = GC.CollectionCount(GC.MaxGeneration);
        game.FlyRaid(meter.Step);
        var collections = GC.CollectionCount(GC.MaxGeneration) - collectedBefore;

        game.LeaveResults();
        game.Wait(SecondsAtBase);
        game.TakeWalk(Scenarios.OtherFortress);

        var times = meter.Times;
        var (median, slow) = (times.Median, times.Percentile(99));
        var (peak, floor) = (Process.GetCurrentProcess().PeakWorkingSet64, long.Parse(Child.Run(BareWindow.Role).Answer));
        return
        [
            meter.AgainstFloor(FrameRatio),
            new(HitchRatio, slow / median, $"{slow:0.0} ms / {median:0.0} ms; the longest {times.Percentile(100):0} ms"),
            new(FullCollections, collections, $"in {times.Count} frames"),
            new(MemoryRatio, (double)peak / floor, $"{peak >> 20} MiB / {floor >> 20} MiB"),
        ];
    }
}
