using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>The peak resident memory of this process, server included, over the base, the busiest raid and the base again.</summary>
internal sealed class MemoryTrial() : Trial(MemoryRatio)
{
    private const double Mebibyte = 1 << 20;
    private const float SecondsAtBase = 3;

    private static readonly Goal MemoryRatio = new("memory_ratio", 4.5);

    protected override Figure[] Measure()
    {
        var floor = long.Parse(Child.Run(BareWindow.Role).Answer) / Mebibyte;

        using var stage = new Stage();
        var game = stage.Game;
        game.Wait(SecondsAtBase);
        game.StartBusiestRaid();
        game.FlyRaid(() => game.Step());
        game.LeaveResults();
        game.Wait(SecondsAtBase);

        var peak = Process.GetCurrentProcess().PeakWorkingSet64 / Mebibyte;
        return [new(MemoryRatio, peak / floor, $"{peak:0} MiB / {floor:0} MiB")];
    }
}
