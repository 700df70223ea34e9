using Korvane.Play.Hud;
using Korvane.Play.Systems;
using Korvane.Testing;

namespace Korvane.Tour;

/// <summary>Each helicopter in the thick of a raid, an area ability being aimed, a hull about to fail, and a victory.</summary>
internal sealed class RaidLeg : Leg
{
    private const int Normal = 1;

    protected override void Play()
    {
        Raid("kestrel", mapId: 1, game =>
        {
            ShootFirefight(game, "RaidKestrel");
            game.Helicopter?.ReplaceStructureCurrent(game.Helicopter.structureMaximum.Value.Maximum * 0.1f);
            game.FlyUntil(() => game.BattleHud.Layout.VignetteBlood.Active);
            Shoot(game, "RaidLastLegs", settle: 0.2f);
        });
        Raid("wasp", mapId: 2, game =>
        {
            game.FlyUntil(() => IsAtCrowdedBlock(game) && game.Shows<AoeAimLayout>());
            Shoot(game, "RaidAreaAbility", settle: 0.2f);
            ShootFirefight(game, "RaidWasp");
        });
        Raid("mantis", mapId: 3, game => ShootFirefight(game, "RaidMantis"));
        Raid("salamander", mapId: 2, game => ShootFirefight(game, "RaidSalamander"));
        Raid("goliath", mapId: 1, game =>
        {
            ShootFirefight(game, "RaidGoliath");
            game.FlyUntil(() => World.Player.isEnemyBaseDestroyed);
            Shoot(game, "RaidVictory", settle: 2.8f);
        });
    }

    private static int TowersInAction(TestGame game) =>
        game.Enemies.Count(enemy => enemy is { isEnemyTower: true, isEnemyActivated: true });

    private static bool IsAtCrowdedBlock(TestGame game) =>
        game.Helicopter is { isHelicopterStop: true } && TowersInAction(game) >= 3;

    private void Raid(string helicopter, int mapId, Action<TestGame> fly)
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), Options);
        game.StartRaid(helicopter, Normal, mapId);
        fly(game);
    }

    /// <summary>Just after a tower has blown up, while its neighbours still fire.</summary>
    private void ShootFirefight(TestGame game, string name)
    {
        game.FlyUntil(() => IsAtCrowdedBlock(game));
        var towers = TowersInAction(game);
        game.FlyUntil(() => TowersInAction(game) < towers);
        game.Fly(0.2f);
        Shoot(game, name, settle: 0);
    }
}
