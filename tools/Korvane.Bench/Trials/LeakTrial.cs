/*
 * Plays 30 raids in one game and compares the live heap after the last with that after the fifth.
 * What the first raids load for good is thus in both readings, and growth beyond it raises the
 * ratio.
 */
using Korvane.Play.Windows;

namespace Korvane.Bench;

/// <summary>The live heap at the base between raids, which are flown with every helicopter and on every map in turn.</summary>
internal sealed class LeakTrial() : Trial(LeakRatio)
{
    private const int EarlyRaids = 5;
    private const int AllRaids = 30;
    private const int Maps = 3;
    private const double Mebibyte = 1 << 20;

    private static readonly Goal LeakRatio = new("leak_ratio", 1.05);
    private static readonly string[] Helicopters = ["kestrel", "wasp", "mantis", "salamander", "goliath"];

    /// <summary>
    /// The forced full collection leaves out garbage that is merely waiting to be collected.
    /// </summary>
    private static double LiveHeap => GC.GetTotalMemory(forceFullCollection: true) / Mebibyte;

    protected override Figure[] Measure()
    {
        using var game = TestGame.AtBase(Scenarios.BuildEverything);
        for (var raid = 0; raid < EarlyRaids; raid++)
            Fly(game, raid);
        var early = LiveHeap;

        for (var raid = EarlyRaids; raid < AllRaids; raid++)
            Fly(game, raid);
        var late = LiveHeap;
        return [new(LeakRatio, late / early, $"{late:0.0} MiB / {early:0.0} MiB")];
    }

    private static void Fly(TestGame game, int raid)
    {
        game.EditAccount(player => player.Wallet[StaticItems.Fuel] = 100);
        // Raid 7 flies helicopter 7 % 5 = 2, the mantis, on map 1 + 7 % 3 = 2; pairs repeat after
        // 15 raids.
        game.StartRaid(Helicopters[raid % Helicopters.Length], mapId: 1 + raid % Maps);
        game.FlySortie();
        if (game.Window is SwitchHelicopterWindow)
            game.LeaveRaid();
        game.LeaveResults();
    }
}
