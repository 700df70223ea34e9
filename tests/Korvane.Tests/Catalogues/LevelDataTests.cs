/*
 * Checks each packaged map for what makes a battle on it playable: the ways, the reach of weapons,
 * the order of unlocking and the room between buildings. The map tests run once per id in MapIds
 * and read the parsed records through Maps. The test of the bot bases starts from their raw files
 * instead and looks up the slots of the map that each names.
 */
using Korvane.Tests.Content;

namespace Korvane.Tests.Catalogues;

/// <summary>The packaged maps and bot bases, held against what a battle assumes of them.</summary>
public sealed class LevelDataTests : CatalogueTest
{
    public LevelDataTests() => LoadPackagedData();

    /// <summary>
    /// Read from the raw document, since the framework needs the ids before an instance with loaded
    /// catalogues exists.
    /// </summary>
    public static TheoryData<int> MapIds => [.. DataReferences.At("levels/id").Select(int.Parse)];

    private MapsService Maps => Data.MapsService;

    [Theory]
    [MemberData(nameof(MapIds))]
    public void From_each_block_a_way_switches_on_and_stops_at_it_and_every_later_one(int mapId)
    {
        var blocks = Present(Maps.AllBlocksForMapId(mapId)).ConvertAll(block => block.Id);

        Assert.All(blocks, first =>
        {
            var way = Present(Maps.WayForBlockId(first));
            // With the blocks 10, 20 and 30, the way from 20 must give: activate 20, stop at 20,
            // activate 30, stop at 30. The ids come in ascending order, which is also the order of
            // the battle.
            var expected = blocks.Where(id => id >= first)
                .SelectMany(id => new Modifier[] { new BlockActivateModifier(true, id), new StopPointBlockModifier(id) });
            // Other modifiers, among them those that switch a block off, may stand in between.
            var found = way.Waypoints.SelectMany(point => point.Modifiers)
                .Where(modifier => modifier is BlockActivateModifier { Activate: true } or StopPointBlockModifier);

            Assert.Equal(expected, found);
            Assert.True(way.Waypoints[^1].FinishPoint);
            // The last point is left out because nothing follows it, so its distance to the next
            // is zero.
            Assert.All(way.Waypoints[..^1], point => Assert.True(point.DeltaDistance > 1));
        });
    }

    // An enemy that is out of range cannot be hurt, and would hold the helicopter until the time-out.
    [Theory]
    [MemberData(nameof(MapIds))]
    public void From_its_stop_point_each_slot_is_in_range_of_any_tower(int mapId)
    {
        // The shortest range of all towers makes the result hold whichever tower is built.
        var shortestRange = Data.TowersService.Towers.Values.Min(tower => Present(tower.ShotParameters).AttackRadius);

        Assert.All(Present(Maps.AllSlotsForMapId(mapId)), slot =>
        {
            var stop = Present(Maps.WayForBlockId(slot.BlockId)).Waypoints
                .First(point => point.Modifiers.Contains(new StopPointBlockModifier(slot.BlockId)));

            // Leaves a margin of two units below the range.
            Assert.InRange(Vector3.Distance(stop.Position, slot.Position), 0, shortestRange - 2);
        });
    }

    [Theory]
    [MemberData(nameof(MapIds))]
    public void Blocks_unlock_in_order_and_slots_have_their_terms_and_room(int mapId)
    {
        var blocks = Present(Maps.AllBlocksForMapId(mapId));
        var slots = Present(Maps.AllSlotsForMapId(mapId));
        var dwellings = Present(Maps.AllDwellingsForMapId(mapId));

        // The first block asks for -1, which means no block, and each later one for its
        // predecessor: 10, 20, 30 must ask for -1, 10, 20.
        Assert.Equal(
            [-1, .. blocks[..^1].Select(block => block.Id)],
            blocks.Select(block => Present(block.BlockRequirement).UnlockBlockId));
        Assert.All(slots, slot =>
        {
            var block = Present(Maps.BlockParametersForBlockId(slot.BlockId));
            // False if either level is missing, so both requirements have to be there.
            Assert.True(slot.SlotRequirement?.PlayerLevel >= block.BlockRequirement?.PlayerLevel);
            Assert.NotNull(slot.VisualSettings);
            Assert.DoesNotContain(slots, other => other != slot && Vector3.Distance(other.Position, slot.Position) < 8);
            // Half the slot's width plus three units: a slot of size 6 needs 6 units from its
            // centre to a house.
            Assert.DoesNotContain(dwellings, house => Vector3.Distance(house.Position, slot.Position) < slot.Size.X / 2 + 3);
        });
    }

    [Fact]
    public void A_bot_base_has_a_building_and_puts_each_structure_on_a_slot_of_its_own_map() =>
        Assert.All(DataReferences.Files("Bots"), bot =>
        {
            var template = bot.GetValue<JsonObject>("template");
            var mapSlots = Present(Maps.AllSlotsForMapId(template.GetValue<int>("map_id"))).Select(slot => slot.Id);
            // Buildings and towers share one list, so that a tower on the slot of a building is
            // caught as a duplicate.
            List<int> taken = [.. SlotsOf("buildings"), .. SlotsOf("towers")];

            Assert.NotEmpty(SlotsOf("buildings"));
            Assert.Distinct(taken);
            Assert.Empty(taken.Except(mapSlots));

            IEnumerable<int> SlotsOf(string kind) =>
                template.GetValue<JsonObject>(kind).Records("upset", entry => entry.GetValue<int>("slot_id"));
        });
}
