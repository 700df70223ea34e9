/*
 * Measures the running game from outside, as total damage in a duel or as the end of a flown
 * route. The status tests call Duel once without and once with an effect; each call stages and
 * disposes its own game before the other starts, and the two totals are compared. The route tests
 * take a game from OnARouteWithoutStops, let FlyUntilTheSortieEnds run it out and read World while
 * that game is still undisposed.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using static Korvane.Services.StaticData.StatusEffectTypes;

namespace Korvane.Tests.Play;

/// <summary>What rests on a system's place in the real pipeline; the simulation tests make their own lists.</summary>
public sealed class PipelineTests
{
    /// <summary>
    /// A ratio, so it suits any amount of damage: if the plain duel deals 100, a raise must exceed
    /// 115 and a drop must end below about 87. Smaller differences between two runs do not count as
    /// an effect.
    /// </summary>
    private const float Noticeably = 1.15f;

    [Theory]
    [InlineData("kestrel", MultDamage, 1)]
    [InlineData("mantis", MultRateOfFire, 1)]
    [InlineData("kestrel", AddCritChance, 1)]
    [InlineData("kestrel", AddCritMult, 50)]
    [InlineData("kestrel", AddBulletSpeed, -10_000)]
    [InlineData("kestrel", OverheatDownRateCurrent, -1)]
    [InlineData("wasp", AmmoReloadRateCurrent, -1)]
    public void A_status_raises_or_lowers_the_damage_dealt(string helicopter, StatusEffectTypes status, float value)
    {
        var (plain, changed) = (Duel(helicopter).Dealt, Duel(helicopter, status, value).Dealt);

        // The sign of the value picks the direction: 50 has to raise the damage, -10,000 has to
        // lower it.
        Assert.True(value > 0 ? changed > plain * Noticeably : changed < plain / Noticeably, $"{plain} became {changed}");
    }

    [Theory]
    [InlineData(AddAllResists)]
    [InlineData(Immortal)]
    public void A_status_lowers_the_damage_taken(StatusEffectTypes status)
    {
        var (plain, changed) = (Duel("kestrel").Taken, Duel("kestrel", status, 0.5f).Taken);

        Assert.True(changed < plain / Noticeably, $"{plain} became {changed}");
    }

    [Fact]
    public void A_waypoint_that_asks_for_it_brings_a_building_down()
    {
        using var game = OnARouteWithoutStops(atTheLastStop: new DestroyEnemyBaseModifier());
        var building = Assert.Single(game.Enemies, enemy => enemy.isEnemyBuilding);

        FlyUntilTheSortieEnds(game);

        Assert.DoesNotContain(building, game.Enemies);
        Assert.True(World.Player.isEnemyBaseDestroyed);
    }

    [Fact]
    public void The_end_of_the_route_ends_the_sortie()
    {
        using var game = OnARouteWithoutStops();

        FlyUntilTheSortieEnds(game);

        Assert.Equal(World.Way!.FullDistance, game.Flying.helicopterMoveData.CurrentDistance, tolerance: 2);
        Assert.False(World.Player.isEnemyBaseDestroyed);
    }

    /// <summary>Ten seconds of fire between the helicopter and a tower, which nothing but the status tells apart.</summary>
    private static (float Dealt, float Taken) Duel(string type, StatusEffectTypes status = None, float value = 0)
    {
        using var game = RaidStaging.OverTheFirstBlock(type);
        game.Enemies.ForEach(enemy => enemy.Hardened());
        var (helicopter, tower) = (game.Flying.Hardened(), game.NearestTower);
        if (status != None)
        {
            var effect = EffectParameters.Parse(new()
            {
                ["id"] = "trial",
                ["state_effect"] = $"{status}",
                ["behaviour"] = nameof(EffectBehaviourTypes.Always),
                ["value"] = new JsonObject { ["value"] = value },
            });
            EffectEntities.Create(effect, helicopter.entityId.Id, helicopter.entityId.Id);
        }

        game.MoveCursorTo(game.CentreOf(tower));
        game.Wait(10);
        return (Lost(tower), Lost(helicopter));

        static float Lost(GameEntity unit) => unit.structureMaximum.Value.Maximum - unit.structureCurrent.Value;
    }

    /// <summary>The packaged routes wait at each block until it has fallen, and none of them asks for a building.</summary>
    private static TestGame OnARouteWithoutStops(Modifier? atTheLastStop = null) => TestGame.AtBase().Prepared(game =>
    {
        var route = World.Maps.WayForBlockId(1)!.Waypoints;
        // The filter also edits: RemoveAll strips the stop from a waypoint, and a count above zero
        // selects that waypoint. The list therefore keeps, in route order, the points that used to
        // halt the helicopter, and its last entry is where the extra modifier goes.
        var stops = route.FindAll(point => point.Modifiers.RemoveAll(modifier => modifier is StopPointBlockModifier) > 0);
        if (atTheLastStop is not null)
            stops[^1].Modifiers.Add(atTheLastStop);

        BattlesService.Instance.Begin(new PlayBattleLocal("kestrel_1", ["kestrel_1"], "Bots/atoll_outpost.json"));
        game.WaitForBattle();
        game.MoveCursorTo(game.Sky);
        game.Flying.Hardened();
    });

    /// <summary>
    /// Flying throws when there is no helicopter, so this relies on the entity outliving its active
    /// flag; a caller still reads the distance from it afterwards.
    /// </summary>
    private static void FlyUntilTheSortieEnds(TestGame game) =>
        game.WaitUntil(() => !game.Flying.isHelicopterActive, seconds: 180);
}
