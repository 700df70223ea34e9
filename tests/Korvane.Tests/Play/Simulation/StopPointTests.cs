/*
 * Flies every route of three maps with uneven frame lengths and checks that the helicopter halts
 * on each stop point instead of passing it. The test prepares the map and its systems once;
 * FlyThrough then handles a single flight, marking blocks as living or dead to steer it. No system
 * used here works out which blocks are alive, so the flags set by the test stay as they are.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public sealed class StopPointTests : SimulationTest
{
    private const int FlightsOfARoute = 8;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void However_long_the_frames_the_helicopter_waits_on_each_stop_point_with_its_block_open(int mapId)
    {
        World.Maps.OnMapsDataInit();
        BeginBattle(mapId: mapId);
        new InitBlocksSystem().Initialize();
        Game.isVirtualCameras = true;
        World.Cameras.ReplaceAnimationChangedNotifier(new());

        // With no enemy to brake for, every stop is met at cruising speed.
        Use(new ChangeWaySystem(), new InitWayCurrentHelicopterSystem(), new ModifiersSystem(), new HelicopterChangeSpeedSystem(),
            new CalculateMoveSystem(), new HelicopterStopSystem(), new BlocksActivateSystem());
        // Seeding with the map id keeps the frame lengths the same in every run, so a failure can
        // be repeated.
        var random = new Random(mapId);
        NextFrameLength = () => Math.Min(0.01f + random.NextSingle() / 2, Runtime.LongestFrame);

        List<int> blockIds = [.. from block in World.Maps.AllBlocksForMapId(mapId) ?? [] select block.Id];
        Assert.NotEmpty(blockIds);
        // Starting at each block in turn covers every remainder of the route: three blocks give
        // routes of three, two and one, each flown eight times with different frame lengths.
        for (var start = 0; start < blockIds.Count; start++)
        {
            for (var flight = 0; flight < FlightsOfARoute; flight++)
                FlyThrough(blockIds[start..], $"flight {flight} from {start}");
        }
    }

    private void FlyThrough(List<int> blockIds, string helicopterId)
    {
        // Blocks before the starting one are marked dead before the helicopter is created, so its
        // route begins at the first in the list.
        foreach (var block in World.Group(GameMatcher.Block))
            block.isBlockAlive = blockIds.Contains(block.block.Id);
        var helicopter = Helicopter(id: helicopterId);

        foreach (var blockId in blockIds)
        {
            Run(100);

            var stop = World.Way!.Waypoints.Single(point => point.Modifiers.Contains(new StopPointBlockModifier(blockId)));
            Assert.True(World.IsBlockActive(blockId), $"Block {blockId} is closed to {helicopterId}.");
            // At a speed of 20 even the shortest frame of 0.01 s covers 0.2, so a stop that was
            // merely passed nearby would exceed the tolerance.
            Assert.Equal(stop.Distance, helicopter.helicopterMoveData.CurrentDistance, tolerance: 0.01f);
            // A dead block releases the helicopter, which then flies on to the next stop.
            Game.GetEntityWithBlock(blockId)?.isBlockAlive = false;
        }

        helicopter.Destroy();
    }
}
