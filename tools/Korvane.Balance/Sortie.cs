using Korvane.Play.Battles;
using Korvane.Play.Windows;

namespace Korvane.Balance;

internal enum Flier
{
    Ordinary,
    Poor,
}

/// <param name="Lost">How many helicopters were shot down.</param>
/// <param name="Hull">The share of its hull that the first helicopter had left.</param>
internal sealed record Outcome(bool Won, int Sent, int Lost, double Hull);

/// <summary>One raid to be flown in the real game, without supplies. It holds all that another process needs for that.</summary>
/// <param name="Hangar">In the order in which the helicopters are sent.</param>
internal sealed record Sortie(Flier Flier, int Level, IReadOnlyList<Helicopter> Hangar, Match Match, int Seed)
{
    public static readonly Skill OrdinarySkill = new(Reaction: (0.3f, 0.5f), Lag: 0.2f, Miss: 14, AbilityPause: 20);
    public static readonly Skill PoorSkill = new(Reaction: (0.8f, 1.4f), Lag: 0.4f, Miss: 30);

    public static Sortie Of(Flier flier, Player player, Helicopter first, Match match, int seed) =>
        new(flier, player.Level, FlyingOrder(player, first), match, seed);

    /// <summary>After the chosen helicopter always comes the strongest spare.</summary>
    public static List<Helicopter> FlyingOrder(Player player, Helicopter first) =>
        [first, .. player.Account.Helicopters.Where(spare => spare != first).OrderByDescending(player.Hangar.PowerOf)];

    public Outcome Fly()
    {
        using var game = TestGame.AtBase(Equip, new() { Seed = Seed });
        game.Pilot = Flier == Flier.Ordinary
            ? new(Seed) { Skill = OrdinarySkill }
            : new(Seed) { Skill = PoorSkill, UsesAbilities = false };

        BattlesService.Instance.Begin(new PlayBattle(
            Match.Opponent.Id, Match.Opponent.Defence, Hangar[0].RecordId, exchange: false, Match.Difficulty,
            new Dictionary<string, int>(), null));
        game.WaitForBattle();

        var sent = 1;
        var hull = FlyOne(game);
        for (; game.Window is SwitchHelicopterWindow; sent++)
        {
            game.SwitchTo(game.Server.Data.Helicopters[Hangar[sent].RecordId].Type);
            FlyOne(game);
        }

        // A raid that has run out of time has no result.
        return new(game.RaidResult is { IsWin: true }, sent, BattleReport.FlownHelicopters().Count(flown => flown.IsLost), hull);
    }

    /// <returns>The share of its hull that the helicopter has left.</returns>
    private static double FlyOne(TestGame game)
    {
        var helicopter = game.Helicopter ?? throw new PlayException("No helicopter is in the air.");
        game.FlyUntil(() => game.Window is not null, seconds: game.Server.Data.Static.BattleTtlSec + 5);
        game.Pilot.LetGo();
        return Math.Max(0, helicopter.structureCurrent.Value) / helicopter.structureMaximum.Value.Maximum;
    }

    private void Equip(Player player)
    {
        player.MakeBuilder(Level);
        player.Account.Helicopters.Clear();
        player.Account.Helicopters.AddRange(Hangar);

        // A league raid is fought like any other.
        player.Account.Match = Match with { Kind = RaidKind.Ordinary };
    }
}
