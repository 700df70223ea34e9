/*
 * Covers how the enemy's side of a battle is set up and how it falls. The first two tests look at
 * what the setup code accepts from battle and tower records; the last runs the bullet, damage and
 * death systems for two frames and checks the state left behind.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public class EnemyBaseTests : SimulationTest
{
    [Fact]
    public void An_enemy_with_an_unknown_slot_record_or_look_is_logged_and_left_out()
    {
        Data.MapsService.OnMapsDataInit();
        // Tower stores its record in the catalogue, which is wanted here; the entity it also
        // creates would spoil the check for no enemies.
        Tower().Destroy();
        // Each entry fails in its own way: barn and mast have no record, -7 is no slot, and the
        // last has both but no look.
        BeginBattle(
            buildings: "[{ 'id': 'barn', 'slot_id': 101 }]",
            towers: "[{ 'id': 'tower', 'slot_id': -7 }, { 'id': 'mast', 'slot_id': 105 }, { 'id': 'tower', 'slot_id': 105 }]");

        new EnemiesInitBuildingsSystem().Initialize();
        new EnemiesInitTowersSystem().Initialize();

        Assert.Equal(["Building", "Slot", "Tower", "TowerVisualSettings"], TakeErrors().Select(error => error.Split(' ')[0]));
        Assert.Empty(World.Group(GameMatcher.Enemy));
    }

    [Theory]
    [InlineData("[]", "Active", false)]
    [InlineData("['jam']", "Passive", false)]
    [InlineData("['unknown', 'jam']", "Active", false)]
    [InlineData("['jam']", "Active", true)]
    public void A_tower_casts_only_its_first_ability_and_only_an_active_one(string abilities, string activation, bool casts)
    {
        // The ability has to be in the catalogue first, because Tower arms itself from it at once.
        Ability("jam", activation);

        Assert.Equal(casts, Tower(more: $"'abilities': {abilities}").hasEnemyAbilityCooldown);
    }

    [Fact]
    public void The_base_falls_with_its_last_building_and_the_bullets_in_flight_are_spent()
    {
        Use(new BulletCreateSystem(), new BulletMoveSystem(), new BulletDeathSystem(), new DoDamageSystem(),
            new EnemiesDeathSystem(Game));
        Player.ReplaceEfficiency(0);
        Player.ReplaceEfficiencyParameters(0, 0, 0, 0, 0);
        var (helicopter, tower, building) = (Helicopter(), Tower(x: 9), Enemy());
        building.isEnemyBuilding = true;
        // At speed 9 the bullet needs about a second for the 9 units, so it is still flying after
        // the two frames run below.
        tower.Shoot(helicopter, Vector3.Zero, 0, ResistType.kinetic);

        World.RequestDamage(building.entityId.Id, 100, ResistType.none);
        Run(2);

        Assert.True(Player.isEnemyBaseDestroyed && helicopter.isDeath);
        Assert.Empty(World.Group(GameMatcher.Bullet));
        // Full structure shows that the bullet never hit: isDeath was set by the fall of the base,
        // not by damage.
        Assert.Equal(200, helicopter.structureCurrent.Value);
    }
}
