/*
 * Checks when the helicopter's weapons and the enemy towers fire, by counting bullet requests
 * frame by frame. The constructor leaves out the system that turns requests into bullets, so Shots
 * can count and remove them itself. Tests set up a shooter, point the player with AimAt or place a
 * tower, and compare a string with one digit for each frame of 0.25 s.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Tests.Play;

public class WeaponTests : SimulationTest
{
    /// <summary>
    /// At 0.25 s a frame, the gun cools by 20 a frame; each shot adds 30, and it must fall below 50
    /// after overheating.
    /// </summary>
    private const string Gun = """
        "shoot_behavior": "machinegun", "overheat_pool": 100, "overheat_border": 50, "overheat_rate": 30, "overheat_downrate": 80
        """;

    public WeaponTests() => Use(
        new EnemiesActivateAbilitySystem(), new EnemiesDelayAbilitySystem(), new EffectUpdateSystem(),
        new PlayerAttackMachineGunShotSystem(), new PlayerAttackAmmoRecoveryRateSystem(), new PlayerAttackChargedSystem(),
        new PlayerAttackRocketlauncherTapSystem(), new PlayerAttackDetectSystem(), new PlayerAttackRocketLauncherTargetSystem(),
        new PlayerAttackFindShootHitSystem(), new EnemiesDeactivationSystem(), new EnemiesDetectDownRateSystem(),
        new EnemiesDetectRateSystem(), new EnemiesDetectSystem(), new EnemiesShootSystem());

    [Fact]
    public void The_machine_gun_fires_until_it_overheats_and_again_below_its_border()
    {
        Helicopter(Gun);
        AimAt(Enemy());

        // Four shots heat the gun to 120, past its pool of 100. It then cools to 100, 80 and 60 in
        // three silent frames, and at 40 it fires again.
        Assert.Equal("110101" + "000" + "11", Shots(11));
    }

    [Theory]
    [InlineData(15)]
    [InlineData(120)]
    public void The_machine_gun_overheats_after_as_many_shots_at_every_frame_rate(int framesPerSecond)
    {
        NextFrameLength = () => 1f / framesPerSecond;
        // Without cooling, the heat goes 30, 60, 90, 120 and stays there. Four seconds would
        // otherwise allow about eight shots.
        Helicopter(Gun).ReplaceOverheatDownRateCurrent(0);
        AimAt(Enemy());

        Assert.Equal(4, Shots(4 * framesPerSecond).Count(shot => shot == '1'));
    }

    [Fact]
    public void A_machine_gun_released_above_its_border_has_to_cool_first()
    {
        var (gun, enemy) = (Helicopter(Gun), Enemy());
        // The frame without a target cools 95 to 75. The first aimed frame reaches 55, still above
        // the border of 50, and the second reaches 35 and fires.
        gun.ReplaceOverheatPoolCurrent(95);
        Run();

        AimAt(enemy);

        Assert.Equal("01", Shots(2));
    }

    [Fact]
    public void An_emptied_launcher_waits_until_it_has_reloaded_to_its_border()
    {
        var launcher =
            Helicopter(""" "shoot_behavior": "nontarget", "ammo_pool": 2, "ammo_pool_border": 2, "ammo_reload_rate": 0 """);
        AimAt(Enemy());
        Assert.Equal("110000", Shots(6));

        // Two rounds a second give half a round a frame, so the border of 2 is reached in the
        // fourth frame.
        launcher.ReplaceAmmoReloadRateCurrent(2);
        Assert.Equal("0001", Shots(4));
    }

    [Fact]
    public void Nothing_is_fired_while_entering_while_disarmed_or_at_open_ground()
    {
        var gun = Helicopter(Gun);
        AimAt(Enemy());

        Player.isHelicopterEnter = true;
        Assert.Equal("00", Shots(2));

        (Player.isHelicopterEnter, gun.isHelicopterCanAttack) = (false, false);
        Assert.Equal("00", Shots(2));

        gun.isHelicopterCanAttack = true;
        // A null model means that the aim rests on no enemy.
        Player.ReplaceAimReady(null, Vector3.One);
        Assert.Equal("00", Shots(2));
        // Open ground gets no bullets, yet the gun still heats by two shots of 30. Entering and
        // being disarmed added nothing.
        Assert.Equal(60, gun.overheatPoolCurrent.Value);
    }

    [Fact]
    public void The_lock_on_launcher_fires_at_as_many_enemies_as_it_can_lock()
    {
        Helicopter(""" "shoot_behavior": "target", "target_count": 2 """);
        GameEntity[] enemies = [Enemy(), Enemy(), Enemy()];

        AimAt(enemies[0]);
        Assert.Equal("00", Shots(2));
        AimAt(enemies[1]);
        Assert.Equal("11", Shots(2));
        AimAt(enemies[2]);
        // A 2 is two requests in one frame, matching the target_count of 2; a third enemy does not
        // raise it.
        Assert.Equal("0202", Shots(4));

        enemies[0].isEnemyActivated = false;
        Run(3);
        Assert.Equal([false, true, true], enemies.Select(enemy => enemy.isEnemyDetected));

        // A change of way drops all locks at once.
        Game.CreateEntity().isChangeWay = true;
        Run();
        Assert.DoesNotContain(enemies, enemy => enemy.isEnemyDetected);
    }

    [Fact]
    public void A_tower_alternates_pause_and_burst_and_starts_over_when_the_helicopter_returns()
    {
        var helicopter = Helicopter();
        Tower(x: 10);
        // The first shot comes after 1 s, in frame 4. The burst lasts until 3 s, frame 12, with a
        // shot every second frame, and the next begins at 4 s, frame 16. A distance of exactly 10
        // still counts as within reach.
        Assert.Equal("000" + "101010101" + "000" + "1", Shots(16));

        helicopter.ReplacePositionCurrent(new Vector3(-1, 0, 0));
        Assert.Equal("00", Shots(2));

        // Height does not count towards the reach of a gun.
        helicopter.ReplacePositionCurrent(new Vector3(0, 50, 0));
        Assert.Equal("0001", Shots(4));

        helicopter.isNonTarget = true;
        Assert.Equal("0000", Shots(4));
    }

    [Fact]
    public void A_deactivated_tower_holds_its_fire_and_loses_the_cast_it_had_begun()
    {
        Helicopter();
        Ability("jam", "Active");
        var tower = Tower(more: """ "abilities": ["jam"] """);
        // One frame uses up this cooldown, so the cast has begun before the tower is deactivated.
        tower.ReplaceEnemyAbilityCooldown(0.25f);
        Run();
        Assert.Single(World.Group(GameMatcher.AbilityCasterEnemy));

        Put(Effect(StatusEffectTypes.Deactivation, more: """ "duration": 1 """), tower);

        // The deactivation lasts 1 s, which is the first four frames; the cast time of 0.5 s would
        // have run out within them.
        Assert.Equal("0000" + "001", Shots(7));
        Assert.DoesNotContain(World.Group(GameMatcher.AbilityCasterEnemy), cast => cast.isAbilityApply);
    }

    /// <summary>
    /// Builds a scene object that carries the enemy's entity id, as the aim refers to a model and
    /// not to the entity itself.
    /// </summary>
    private static void AimAt(GameEntity enemy)
    {
        var model = new SceneObject();
        model.Add<GameEntityLayout>().EntityId = enemy.entityId.Id;
        Player.ReplaceAimReady(model, enemy.positionCurrent.Value);
    }
}
