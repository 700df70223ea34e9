using Korvane.Play.Systems;

namespace Korvane.Tour;

/// <summary>Each helicopter in the thick of a raid, an area ability being aimed, a hull about to fail, its loss, and a victory.</summary>
internal sealed class RaidLeg : Leg
{
    private const int NormalDifficulty = 1;
    private const int Crowd = 4;

    protected override void Play()
    {
        Raid("kestrel", mapId: 1, game =>
        {
            ShootFirefight(game, "RaidKestrel");
            var helicopter = game.Helicopter!;
            helicopter.ReplaceStructureCurrent(helicopter.structureMaximum.Value.Maximum * 0.1f);
            game.Hurt(helicopter, 0.01f);
            Shoot(game, "RaidLastLegs", settle: 0.1f);
            game.Hurt(helicopter, 1);
            Shoot(game, "RaidLoss", settle: 0.8f);
        });
        Raid("wasp", mapId: 2, game =>
        {
            game.FlyUntil(() => World.Player.hasAimReady && game.BattleHud.Layout.Abilities[0].Button.IsUsable);
            Input.PressKey(Key.Q);
            Shoot(game, "RaidAreaAbility", settle: 0.3f);
            Input.ReleaseKey(Key.Q);
            game.Fly(1);
            Shoot(game, "RaidWasp", settle: 0);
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

    private static int TowersOfOpenBlock(TestGame game) =>
        game.Enemies.Count(enemy => enemy.isEnemyTower && World.IsBlockActive(enemy.enemy.BlockId));

    /// <summary>Flies to the first crowded block, saving its energy and holding its fire on the way in.</summary>
    private void Raid(string helicopter, int mapId, Action<TestGame> fight)
    {
        using var game = TestGame.AtBase(player => player.MakeVeteran(), Options);
        game.StartRaid(helicopter, NormalDifficulty, mapId);
        game.Pilot.UsesAbilities = false;
        game.FlyUntil(() => TowersOfOpenBlock(game) >= Crowd);
        game.Pilot.LetGo();
        game.WaitUntil(() => game.Helicopter is { isHelicopterStop: true });
        fight(game);
    }

    /// <summary>Just after a tower has blown up, while its neighbours still fire.</summary>
    private void ShootFirefight(TestGame game, string name)
    {
        var towers = TowersOfOpenBlock(game);
        game.Pilot.UsesAbilities = true;
        game.FlyUntil(() => TowersOfOpenBlock(game) < towers);
        game.Fly(0.3f);
        Shoot(game, name, settle: 0);
    }
}
