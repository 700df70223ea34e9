using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>
/// The base, the busiest raid and the base again. The frames measured are all of the raid's, from the first that the player
/// sees to the result; the memory is the whole process's, server included.
/// </summary>
internal sealed class BattleTrial() : Trial(FrameRatio, HitchRatio, BytesPerFrame, MemoryRatio)
{
    private const float SecondsAtBase = 3;

    private static readonly Goal FrameRatio = new("battle_frame_ratio", 14);
    private static readonly Goal HitchRatio = new("hitch_ratio", 2);
    private static readonly Goal BytesPerFrame = new("battle_bytes_per_frame", 256);
    private static readonly Goal MemoryRatio = new("memory_ratio", 4.5);

    protected override Figure[] Measure()
    {
        using var stage = new Stage();
        using var meter = new FrameMeter(stage.Game);
        var game = stage.Game;
        game.Wait(SecondsAtBase);
        game.StartBusiestRaid();
        game.FlyRaid(meter.Step);
        game.LeaveResults();
        game.Wait(SecondsAtBase);

        var (times, bytes) = (meter.Times, meter.Bytes);
        var (median, slow) = (times.Median, times.Percentile(99));
        var (peak, floor) = (Process.GetCurrentProcess().PeakWorkingSet64, long.Parse(Child.Run(BareWindow.Role).Answer));
        return
        [
            meter.AgainstFloor(FrameRatio),
            new(HitchRatio, slow / median, $"{slow:0.0} ms / {median:0.0} ms; the longest {times.Percentile(100):0} ms"),
            new(BytesPerFrame, bytes.Median, $"3 frames in 4 stay within {bytes.Percentile(75)}, 9 in 10 {bytes.Percentile(90)}"),
            new(MemoryRatio, (double)peak / floor, $"{peak >> 20} MiB / {floor >> 20} MiB"),
        ];
    }
}
