/*
 * Follows damage from a request, an ability, a bullet or a blast to the structure it takes away.
 * Each test passes Use the few systems it needs, in the order they run within a frame, then
 * creates entities and steps with Run or Observe, which samples a value after each frame. Requests
 * are entities that DoDamageSystem consumes, so what a test creates before stepping is settled in
 * the frames that follow.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Tests.Play;

public class DamageTests : SimulationTest
{
    /// <summary>
    /// Traced for the first case: 100 kinetic damage less a quarter is 75, the shield of 30 absorbs
    /// its share and 45 reach the structure, leaving 55. Direct damage skips the resist but not the
    /// shield, so 70 get through and 30 remain. The type all meets no resist here and kills.
    /// </summary>
    [Theory]
    [InlineData(ResistType.kinetic, false, 30, 0, 55)]
    [InlineData(ResistType.kinetic, true, 30, 0, 30)]
    [InlineData(ResistType.thermal, false, 0, 0, 50)]
    [InlineData(ResistType.explosive, false, 100, 75, 100)]
    [InlineData(ResistType.kinetic, false, 75, 0, 100)]
    [InlineData(ResistType.all, false, 0, 0, 0)]
    public void Damage_meets_the_resist_then_the_shield_then_the_structure(
        ResistType type, bool isDirect, float shield, float shieldLeft, float structureLeft)
    {
        Use(new DoDamageSystem());
        var enemy = Enemy();
        enemy.SetUpHealth(100, kineticResist: 0.25f, thermalResist: 0.5f, explosiveResist: 0.75f);
        enemy.ReplaceShield(shield);
        World.RequestDamage(enemy.entityId.Id, 100, type).isDamageDirection = isDirect;

        // The mark of a hit lasts for one frame and is then cleared.
        Assert.Equal([true, false], Observe(2, () => enemy.isDamageTaken));
        Assert.Equal((shieldLeft, structureLeft), (enemy.shield.Value, enemy.structureCurrent.Value));
        Assert.Equal(structureLeft == 0, enemy.isDeath);
    }

    [Fact]
    public void Enemies_that_are_inactive_immortal_or_dead_take_no_damage()
    {
        Use(new EffectUpdateSystem(), new DamageImmortalSystem(), new DoDamageSystem());
        GameEntity[] enemies = [Enemy(), Enemy(), Enemy()];
        enemies[0].isEnemyActivated = false;
        enemies[1].isDeath = true;
        // Short enough to cover the first strike and be gone by the second, where this enemy alone
        // drops to 90.
        Put(Effect(StatusEffectTypes.Immortal, more: """ "duration": 0.25 """), enemies[2]);

        Assert.Equal([100, 100, 100], Strike());
        Assert.Equal([100, 100, 90], Strike());
        // Requests are used up even when their target is dead, inactive or does not exist.
        Assert.Empty(World.Group(GameMatcher.DoDamage));

        IEnumerable<float> Strike()
        {
            Array.ForEach(enemies, enemy => World.RequestDamage(enemy.entityId.Id, 10, ResistType.none));
            World.RequestDamage(World.NoId, 10, ResistType.none);
            Run();
            return enemies.Select(enemy => enemy.structureCurrent.Value);
        }
    }

    /// <summary>
    /// Frames last a quarter of a second: a shield of one second shows for three frames and is gone
    /// in the fourth, one of 1.5 seconds shows for five. The later shield of 50 replaces the 80;
    /// they are neither added nor is the larger kept.
    /// </summary>
    [Theory]
    [InlineData(""" "behaviour": "Once" """, 3)]
    [InlineData(""" "behaviour": "Once", "duration": 1.5 """, 5)]
    public void A_shield_lasts_for_its_duration_or_else_a_second(string effect, int frames)
    {
        Use(new EffectUpdateSystem(), new StateEffectShieldUpdateSystem(), new ShieldUpdateSystem());
        var helicopter = Helicopter();
        Put(Effect(StatusEffectTypes.Shield, 80, effect), helicopter);
        Put(Effect(StatusEffectTypes.Shield, 50, effect), helicopter);

        Assert.Equal([.. Enumerable.Repeat(50f, frames), 0], Observe(frames + 1, () => helicopter.shield.Value));
    }

    [Fact]
    public void An_area_ability_is_paid_for_announces_its_damage_and_deals_it_after_its_delay()
    {
        Use(new AbilityApplySystem(), new EffectUpdateSystem(), new ApplyDamageStateEffectUpdateSystem(), new DoDamageSystem());
        _ = new AbilityService();
        var helicopter = Helicopter();
        helicopter.ReplaceHelicopterEnergyCurrent(5);
        // Both centres lie 5.5 away, outside the radius of 5. The large one is still hit because
        // its own radius of 3 reaches into the area; the 9 is that radius squared.
        var (large, small) = (Enemy(x: 5.5f), Enemy(x: 5.5f));
        large.ReplaceEnemyRadius(3, 9);
        large.ReplaceKineticResistCurrent(0.25f);
        var bar = new HealthBar();
        large.healthChangedNotifier.Notifier.Register(bar);
        Ability("bombs", "Active", Effect(StatusEffectTypes.ApplyRelativeDamageKinetic, 0.5f, """
            "target": "Area", "radius": 5, "behaviour": "Once", "delay": 0.5
            """));

        // The unknown id is skipped without an error, which leaves one installed ability to
        // trigger.
        Assert.Single(HelicopterAbilities.InstallPerks(helicopter, ["bombs", "unknown"])).isAbilityApply = true;
        World.RequestDamage(large.entityId.Id, 10, ResistType.none);
        Run(3);

        // The plain hit of 10 leaves 0.9, but the first notice already predicts 0.75, counting the
        // 15 that are still on their way. When the delayed damage lands, health and prediction
        // meet.
        Assert.Equal([(0.75f, 0.9f), (0.75f, 0.75f)], bar.Shown);
        Assert.Equal(100, small.structureCurrent.Value);
        Assert.Equal(1, helicopter.helicopterEnergyCurrent.EnergyCurrent);
        Assert.Equal(["bombs"], World.Statistic.abilitiesUsed.Value);
    }

    /// <summary>
    /// The neighbours stand 5 and 7 from the target. An ordinary hit takes 20 and reaches the
    /// nearer one; a critical hit takes 40 and reaches both. A shooter that is not the helicopter
    /// harms the target alone.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 80, 80, 100)]
    [InlineData(true, 1, 60, 60, 60)]
    [InlineData(false, 0, 80, 100, 100)]
    public void Only_the_players_bullets_splash_and_a_critical_one_hits_harder_and_wider(
        bool isPlayers, float critChance, float target, float near, float far)
    {
        Use(new BulletCreateSystem(), new BulletMoveSystem(), new BulletDeathSystem(), new DoDamageSystem());
        GameEntity[] enemies = [Enemy(x: 50), Enemy(x: 55), Enemy(x: 57)];
        var shooter = Helicopter();
        shooter.isHelicopter = isPlayers;
        shooter.ReplaceCritChanceCurrent(critChance);

        shooter.Shoot(enemies[0], enemies[0].positionCurrent.Value, 25, ResistType.kinetic);

        // The bullet needs time to fly, so the damage appears in the third frame.
        Assert.Equal([100, 100, target], Observe(3, () => enemies[0].structureCurrent.Value));
        Assert.Equal([near, far], enemies[1..].Select(enemy => enemy.structureCurrent.Value));
        Assert.Equal(critChance, World.TriggerCounters.triggerNumberOfCrit.Value);
        Assert.Empty(World.Group(GameMatcher.Bullet));
    }

    [Fact]
    public void Death_blasts_chain_and_each_fallen_tower_is_credited_once()
    {
        const string blast = """ "damage_after_death": { "radius": 5, "damage": 100, "delay": 0.25 } """;
        // Gaps of 5, 5 and 6 against a blast radius of 5: the chain fells three towers and stops
        // before the fourth.
        GameEntity[] towers = [Tower(0, blast), Tower(5, blast), Tower(10, blast), Tower(16, blast)];
        // A building out of reach keeps the base standing, which the last assertion relies on.
        Enemy(x: 100).isEnemyBuilding = true;
        BeginBattle(
            towers: """[{ "id": "tower" }, { "id": "tower" }, { "id": "tower" }, { "id": "tower" }, { "id": "unknown" }]""");
        new InitEfficiencySystem().Initialize();
        Use(new DoDamageSystem(), new DamageAfterDeathCheckSystem(), new DamageAfterDeathUpdateSystem(),
            new EnemiesDeathSystem(Game));

        World.RequestDamage(towers[0].entityId.Id, 100, ResistType.none);

        // Each link of the chain takes two frames, and the count then stays at 3. The efficiency
        // of 45 and the energy of 18 are three towers at 15 and 6 each; a tower credited twice
        // would raise them.
        Assert.Equal([1, 1, 2, 2, 3, 3, 3, 3], Observe(8, () => World.Statistic.towersDestroyed.Value.Count));
        Assert.Equal(45, Player.efficiency.Value, 3);
        Assert.Equal(18, World.Group(GameMatcher.HelicopterAddEnergy).Sum(grant => grant.helicopterAddEnergy.Energy));
        Assert.False(Player.isEnemyBaseDestroyed);
    }

    /// <summary>
    /// Keeps each notice in order, so that a test can check the prediction as well as the final
    /// health.
    /// </summary>
    private sealed class HealthBar : IHealthChangedObserver
    {
        public List<(float, float)> Shown { get; } = [];

        public void OnHealthChanged(float predictedHealth, float health) => Shown.Add((predictedHealth, health));
    }
}
