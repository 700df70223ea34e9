/*
 * Checks the scenery of each map by casting rays against it and counting its triangles. The
 * positions come from the level data: Lots joins slots and dwellings into one kind of plot, and
 * Way gives the points that the helicopter follows. Load has to run before any ray is cast,
 * because it puts the island into the scene.
 */
using Korvane.Content;
using Korvane.Tests.Catalogues;

namespace Korvane.Tests.Content;

/// <summary>The scenery of each map, held against the level that is played on it.</summary>
public sealed class IslandTests : CatalogueTest
{
    private const int TriangleBudget = 48_000;

    /// <summary>
    /// Takes the game's real library in place of an empty one and builds the maps alone; the other
    /// sections are not handed out.
    /// </summary>
    public IslandTests() : base(GameContent.CreateLibrary()) => Data.MapsService.OnMapsDataInit();

    public static TheoryData<int> MapIds => LevelDataTests.MapIds;

    private MapsService Maps => Data.MapsService;

    [Theory]
    [MemberData(nameof(MapIds))]
    public void Every_slot_and_dwelling_stands_on_level_ground_with_the_sea_all_round(int mapId)
    {
        Load(mapId);
        var surfaces = Layers.Mask("platforms", "water");

        // Each corner must have ground close to height 0. If the ray hits nothing, the height is
        // NaN, which lies in no range, so a corner over a hole fails too.
        Assert.All(Lots(mapId), lot => Assert.All(lot.Corners, corner =>
            Assert.InRange(Below(corner)?.Point.Y ?? float.NaN, -0.25f, 0.05f)));
        // A point far from the island has to meet water first.
        Assert.Equal(Layers.Named("water"), Below(new(300, 0, -300))?.Object.Layer);

        RayHit? Below(Vector3 point) => RayCaster.Cast(new(point + 50 * Vector3.Up, -Vector3.Up), surfaces);
    }

    [Theory]
    [MemberData(nameof(MapIds))]
    public void No_scenery_hides_an_enemy_from_its_stop_point_or_stands_in_the_helicopters_way(int mapId)
    {
        // Gives every visible mesh a collider, so that the rays also meet scenery that is there
        // for looks.
        foreach (var renderer in Load(mapId))
            renderer.Owner.Add(new MeshCollider(Present(renderer.Mesh)));
        var follow = Present(Maps.CameraParametersForMapId(mapId));

        Assert.All(Lots(mapId), lot =>
        {
            var stop = Way(lot.BlockId).First(point => point.Modifiers.Contains(new StopPointBlockModifier(lot.BlockId)));
            // Places the camera where it follows the helicopter at the stop: behind it by the
            // distance, against the direction of flight, and raised by the height.
            var camera = stop.Position + follow.TargetPosition - stop.Direction * follow.Distance + Vector3.Up * follow.Height;
            // Aims one unit above the plot, so that the ground beneath it does not count as an
            // obstacle.
            AssertClear(camera, lot.Place + Vector3.Up);
            AssertClear(stop.Position, lot.Place + Vector3.Up);
        });

        // A way paired with itself shifted by one gives its legs: points 1, 2, 3 become 1-2 and
        // 2-3. The ways of later blocks repeat legs of earlier ones, which Distinct removes.
        var legs = Present(Maps.AllBlocksForMapId(mapId)).SelectMany(block => Way(block.Id).Zip(Way(block.Id).Skip(1)))
            .Select(leg => (From: leg.First.Position, To: leg.Second.Position))
            .Distinct();
        // The ray runs three units below the path, which leaves room for the body of the
        // helicopter.
        Assert.All(legs, leg => AssertClear(leg.From - 3 * Vector3.Up, leg.To - 3 * Vector3.Up));

        static void AssertClear(Vector3 from, Vector3 to) =>
            Assert.Null(RayCaster.Cast(new(from, (to - from).Normalized), maxDistance: Vector3.Distance(from, to))?.Point);
    }

    [Theory]
    [MemberData(nameof(MapIds))]
    public void An_island_is_light_enough_for_a_software_renderer(int mapId) =>
        Assert.InRange(Load(mapId).Sum(renderer => Present(renderer.Mesh).TriangleCount), 1, TriangleBudget);

    private List<MeshRenderer> Load(int mapId) =>
        Assets.Require<Template>(Present(Maps.MapSceneForMapId(mapId))).Instantiate().FindAllInChildren<MeshRenderer>();

    private IEnumerable<PreCalculateWayPointParameters> Way(int blockId) => Present(Maps.WayForBlockId(blockId)).Waypoints;

    private IEnumerable<Lot> Lots(int mapId) =>
    [
        .. Present(Maps.AllSlotsForMapId(mapId)).Select(slot => new Lot(slot.BlockId, slot.Position, slot.Rotation, slot.Size.X)),
        .. Present(Maps.AllDwellingsForMapId(mapId)).Select(house => new Lot(house.BlockId, house.Position, house.Rotation, 4)),
    ];

    private sealed record Lot(int BlockId, Vector3 Place, Vector3 Rotation, float Size)
    {
        /// <summary>
        /// Turns the corner at half the size in X and Z by the plot's own heading plus 0, 90, 180
        /// and 270 degrees. A plot of size 4 without rotation has corners 2 units from its centre
        /// along both axes.
        /// </summary>
        public IEnumerable<Vector3> Corners => Enumerable.Range(0, 4)
            .Select(corner => Place + Quaternion.Euler(0, Rotation.Y + 90 * corner, 0).Rotate(new(Size / 2, 0, Size / 2)));
    }
}
