/*
 * Feeds small level files, written in the tests, to the maps service and checks what it makes of
 * them. Build must come first, because it creates the blocks, slots and ways; a later Post changes
 * those same records in place. The JSON is written with single quotes, which are turned into
 * double quotes before parsing. A test that provokes a logged error has to take it with
 * TakeErrors, or it fails at the end.
 */
namespace Korvane.Tests.Catalogues;

public sealed class MapsTests : CatalogueTest
{
    /// <summary>
    /// The ids are out of order, and the slots of block 10 lie on both sides of the slot of block
    /// 30.
    /// </summary>
    private const string Blocks = """
        {'id': 1, 'level': {'blocks': [
          {'id': 30, 'visual': 'block', 'slots': [{'id': 2}], 'unlock_object_position': {'x': 2, 'y': 5}},
          {'id': 10, 'visual': 'block', 'slots': [{'id': 3}, {'id': 1}]}]}}
        """;

    private MapsService Maps => Data.MapsService;

    [Fact]
    public void Blocks_and_slots_come_in_ascending_id()
    {
        Build(Blocks);

        Assert.Equal([10, 30], Maps.AllBlocksForMapId(1)?.Select(block => block.Id));
        // Slots are sorted over the whole map and not block by block, so slot 2 of block 30 comes
        // between two slots of block 10.
        Assert.Equal([(1, 10), (2, 30), (3, 10)], Maps.AllSlotsForMapId(1)?.Select(slot => (slot.Id, slot.BlockId)));
        // The position in the file is flat: its y becomes Z, and the height is 0.
        Assert.Equal(new Vector3(2, 0, 5), Maps.BlockParametersForBlockId(30)?.UnlockObjectPosition);
        // A map without dwellings gives null, not an empty list.
        Assert.Null(Maps.AllDwellingsForMapId(1));
    }

    [Fact]
    public void Unusable_files_and_repeated_ids_do_not_stop_the_build()
    {
        // The files are numbered from 0. Those numbered 0 to 2 are unreadable, not an object and
        // without blocks, and are passed over in silence; 3 and 5 are reported. Block 10 already
        // belongs to map 1 from file 4, so map 2 keeps just block 40: block ids are shared by all
        // maps.
        Build(null, "[]", "{'level': {}}", "{broken", Blocks, "{'id': 2, 'level': {'blocks': [{'id': 10}, {'id': 40}]}}");

        Assert.Equal([40], Maps.AllBlocksForMapId(2)?.Select(block => block.Id));
        Assert.Collection(
            TakeErrors(),
            error => Assert.Contains("Levels/3 is not JSON", error),
            error => Assert.Contains("Levels/5 repeats the id 10", error));
    }

    [Fact]
    public void A_missing_level_file_is_reported_and_skipped()
    {
        // Uses the real file reader, so the second name must be a packaged level, and one with the
        // id 1.
        Maps.Build("""{"Levels": ["missing.json", "atoll.json"]}""", ResourceManager.GetStreamingAssetsFileData);

        Assert.Contains("missing.json", Assert.Single(TakeErrors()));
        Assert.NotNull(Maps.MapSceneForMapId(1));
    }

    [Fact]
    public void A_second_requirements_post_keeps_only_the_requirement_and_price_and_releases_the_old_look()
    {
        Library.Add("pad", SlotLook);
        Build(Blocks);
        var slot = Present(Maps.SlotParametersForSlotId(2));

        // The empty entry has no slot id and is passed over without ending the section.
        Post(ConfigEvents.SlotsRequirements, """
            [{'slots': [{}, {'slot_id': 2, 'unlocking_time': 9, 'type': 'extra', 'visual': 'pad',
              'requirements': {'player_level': 4}, 'cost': {'items': [{'id': 'coin', 'cost': 5}]}}]}]
            """);
        Assert.Equal((9, SlotTypes.extra, "pad_locked"), (slot.UnlockingTime, slot.SlotType, slot.VisualSettings?.MapSlotLocked));
        // The look has five templates, and each gets a pool with one object.
        Assert.Equal([1, 1, 1, 1, 1], ResourceManager.GameObjects.Values.Select(pool => pool.Count));

        // Fields absent from the second post fall back to their defaults, while the requirement
        // and the price stay as they were. The look is dropped, which empties its pools but leaves
        // their entries in place.
        Post(ConfigEvents.SlotsRequirements, "[{'slots': [{'slot_id': 2}]}]");
        Assert.Equal((0, SlotTypes.normal, null), (slot.UnlockingTime, slot.SlotType, slot.VisualSettings));
        Assert.Equal((4, 5), (slot.SlotRequirement?.PlayerLevel, slot.ItemCost?.GetMainCost()?.Cost));
        Assert.All(ResourceManager.GameObjects.Values, pool => Assert.Equal(0, pool.Count));
    }

    [Fact]
    public void A_requirement_for_an_unknown_block_ends_the_section()
    {
        Build(Blocks);

        var error = Assert.Throws<KeyNotFoundException>(() => Post(ConfigEvents.BlocksRequirements, """
            [{'blocks': [{'block_id': 10, 'unlocking_time': 5}, {'block_id': 7}, {'block_id': 30, 'unlocking_time': 5}]}]
            """));

        Assert.Equal("MapsService, key 7 not found in _blocksParamsForBlockKey dictionary!", error.Message);
        // Block 10 was handled before the exception and keeps its new time; block 30 comes after
        // the unknown one and is not reached. Nothing is rolled back.
        Assert.Equal([5, 0], Maps.AllBlocksForMapId(1)?.Select(block => block.UnlockingTime));
    }

    [Fact]
    public void Roads_are_pooled_under_their_own_name()
    {
        var road = new RoadVisualSettings { Name = "road", CompleteRoadPrefab = Blank("paved") };
        Library.Add("block", () => new BlockVisualSettings { FowMask = Blank("mask"), Road = road });
        Build(Blocks);

        Maps.PreloadRoadsVisualSettingsForMapIn(1);
        var (key, pool) = Assert.Single(ResourceManager.GameObjects);
        // The key joins the name of the road settings and that of the prefab. Both blocks share
        // one look, yet there is a single object, and the mask gets no pool.
        Assert.Equal(("road_paved", 1), (key, pool.Count));

        Maps.UnloadRoadsVisualSettingsForMapIn(1);
        Assert.Equal(0, pool.Count);
        Assert.Empty(ResourceManager.ScriptableObjects);
    }

    [Fact]
    public void A_way_is_measured_from_each_start_to_the_first_finish()
    {
        BuildWays("""
            {'id': 1, 'start_point': 1, 'block_id': 7, 'next_point_id': 2},
            {'id': 2, 'start_point': 1, 'block_id': 8, 'next_point_id': 3, 'position': {'x': 0, 'y': 0, 'z': 10}},
            {'id': 3, 'finish_point': 1, 'next_point_id': 1, 'position': {'x': -8.660254, 'y': 5, 'z': 10}}
            """);
        var way = Present(Maps.WayForBlockId(7));

        // The second leg goes 8.66 to the side and 5 up, so its length is 10. Rising 5 in 10 is 30
        // degrees, written as 330, and heading towards negative X is 270. The finish point keeps
        // the rotation of the leg that led to it, and its own next point is ignored.
        Assert.Equal(
            [(0, 10, 0, 0), (10, 10, 330, 270), (20, 0, 330, 270)],
            way.Waypoints.Select(p => (Round(p.Distance), Round(p.DeltaDistance), Round(p.Rotation.X), Round(p.Rotation.Y))));
        // Point 2 is a start as well, so block 8 has a way that covers the second leg alone.
        Assert.Equal((20, 10), (Round(way.FullDistance), Round(Present(Maps.WayForBlockId(8)).FullDistance)));

        static int Round(float value) => Maths.RoundToInt(value);
    }

    [Fact]
    public void A_cycle_is_reported_and_cut()
    {
        BuildWays("""
            {'id': 1, 'start_point': 1, 'next_point_id': 2}, {'id': 2, 'next_point_id': 3}, {'id': 3, 'next_point_id': 2}
            """);

        // The way runs 1, 2, 3 and is cut where 2 would come again; that id is in the report. A
        // start point without a block is filed under -1.
        Assert.Equal([1, 2, 3], Maps.WayForBlockId(-1)?.Waypoints.Select(point => point.Id));
        Assert.Equal(["Way have cicle 2"], TakeErrors());
    }

    [Fact]
    public void Modifiers_without_a_known_type_are_skipped()
    {
        var point = WayPointParameters.Parse(JsonOf("""
            {'modifiers': [{'type': 'BlockActive', 'activate': 2, 'block_id': 4}, {'type': 9}, {'type': 'animation'}, {},
              {'type': 2, 'state': 'Combat', 'body_target_id': -1, 'aim_target_id': 3}]}
            """));

        // An activate value of 2 reads as false. The type may be given by name or by number, and
        // entries with an unknown or missing type are dropped.
        Assert.Equal([new BlockActivateModifier(false, 4), new VirtualCameraModifier("Combat", -1, 3)], point.Modifiers);
    }

    /// <summary>
    /// The space between the last braces is needed: two closing braces in a row would be taken as
    /// the end of an interpolation.
    /// </summary>
    private void BuildWays(string waypoints) => Build($$"""{'id': 1, 'level': {'waypoints': [{{waypoints}}]} }""");

    /// <summary>Builds the maps from level files that are named by their index; null is a file that cannot be read.</summary>
    private void Build(params string?[] levels) => Maps.Build(
        $$"""{"Levels": [{{string.Join(',', Enumerable.Range(0, levels.Length))}}]}""",
        path => levels[int.Parse(Path.GetFileName(path))]?.Replace('\'', '"'));
}
