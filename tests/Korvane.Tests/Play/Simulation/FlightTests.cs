/*
 * Flies a helicopter along the route of map 1 and checks where it starts, how it slows, and how
 * the raid ends. The constructor loads the maps before it reads the blocks, and begins the battle
 * before the blocks are initialised. Tests then add enemies and a helicopter, run frames, and read
 * the verdicts that the fake battle collected.
 */
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public class FlightTests : SimulationTest
{
    private readonly List<BlockParameters> _blocks;

    public FlightTests()
    {
        World.Maps.OnMapsDataInit();
        _blocks = [.. World.Maps.AllBlocksForMapId(1) ?? []];
        BeginBattle();
        new InitBlocksSystem().Initialize();
        Game.isVirtualCameras = true;
        World.Cameras.ReplaceAnimationChangedNotifier(new());
        Player.ReplaceAttempts(1);
        Use(new BlocksAliveSystem(), new ChangeWaySystem(), new InitWayCurrentHelicopterSystem(), new ModifiersSystem(),
            new HelicopterChangeSpeedSystem(), new CalculateMoveSystem(), new HelicopterStopSystem(), new HelicopterMoveSystem(),
            new HelicopterAnimationSystem(), new BlocksActivateSystem(), new HelicopterDeathSystem(), new GameEndCheckSystem(),
            new HelicopterLeaveSystem(), new BattleResultSystem());
    }

    /// <summary>
    /// Holds one entry for each result sent, true if the base was destroyed; an empty list means
    /// that the raid is still undecided.
    /// </summary>
    private static List<bool> Results => Assert.IsType<FakeBattle>(World.Battle).Results;

    [Fact]
    public void The_helicopter_starts_at_the_first_living_block_slows_for_it_and_finishes_at_the_end_of_its_route()
    {
        var block = _blocks[1];
        // A dwelling does not keep its block alive, so the route has to begin at the second block,
        // where the defender stands.
        Enemy(blockId: _blocks[0].Id).isDwelling = true;
        var defender = Enemy(blockId: block.Id);
        defender.ReplacePositionCurrent(block.Position);
        var helicopter = Helicopter();

        // A hundred seconds, long enough to brake from the cruising speed of 20 towards the attack
        // speed of 5.
        var flight = Observe(400, () => (Game.helicopterSpeed.Speed, IsOpen: World.IsBlockActive(block.Id)));

        Assert.Equal(block.Id, Game.currentWay.BlockId);
        Assert.Equal(20, flight[0].Speed);
        Assert.Contains(flight, frame => frame is { Speed: < 10, IsOpen: true });

        // Without its defender the block no longer holds the helicopter, which then flies on to
        // the last waypoint. The result is false because the base was never marked as destroyed.
        defender.Destroy();
        Run(2000);

        Assert.Equal([false], Results);
        Assert.Equal(World.Way?.Waypoints[^1].Position, helicopter.positionCurrent.Value);
    }

    [Fact]
    public void A_base_without_defenders_still_gives_the_helicopter_a_route()
    {
        Helicopter();

        Run();

        Assert.Equal(_blocks[0].Id, Game.currentWay.BlockId);
    }

    /// <summary>
    /// Only the first row meets all three conditions. In the others the raid ends instead, and the
    /// result sent repeats whether the base was destroyed.
    /// </summary>
    [Theory]
    [InlineData(true, 1, false, true)]
    [InlineData(true, 0, false, false)]
    [InlineData(false, 1, false, false)]
    [InlineData(true, 1, true, false)]
    public void A_lost_helicopter_is_replaced_only_while_the_base_stands_and_a_reserve_and_an_attempt_are_left(
        bool hasReserve, int attempts, bool isBaseDestroyed, bool isReplaced)
    {
        Game.CreateEntity().isHelicopterCanSelect = hasReserve;
        Player.ReplaceAttempts(attempts);
        Player.isEnemyBaseDestroyed = isBaseDestroyed;
        Helicopter().isDeath = true;

        Run(2);

        Assert.Equal(isReplaced, Player.isChangeHelicopter);
        Assert.Equal(isReplaced ? [] : [isBaseDestroyed], Results);
    }

    [Fact]
    public void The_last_helicopters_loss_does_not_decide_the_raid_while_a_bullet_is_in_the_air()
    {
        Helicopter().isDeath = true;
        var bullet = Game.CreateEntity();
        // None of the systems in use here moves or ends bullets, so this one stays in the air
        // until the test destroys it.
        bullet.isBullet = true;

        Run(20);
        Assert.Empty(Results);

        bullet.Destroy();
        Run();
        Assert.Equal([false], Results);
    }

    /// <summary>
    /// 350 wraps to -10, within the limits, and 380 wraps to 20, which is cut to 15. A pitch of
    /// -350 is not wrapped up to 10 but cut to -15.
    /// </summary>
    [Theory]
    [InlineData(350, -10)]
    [InlineData(-350, -15)]
    [InlineData(380, 15)]
    public void The_pitch_is_wrapped_and_then_limited(float pitch, float expected)
    {
        var limits = Services.StaticData.PlayerParameters.Parse(Members(""" "min_angle_x": -15, "max_angle_x": 15 """));

        Assert.Equal(expected, HelicopterVisuals.LimitPitch(new Vector3(pitch, 0, 0), limits).X);
    }
}
