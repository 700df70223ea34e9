using Korvane.Content.Models;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <param name="Land">The terrain, which is also what rays hit.</param>
/// <param name="Skyline">Far islands, ships and clouds: too far off to share the shadow map.</param>
internal sealed record IslandMeshes(Mesh Land, Mesh Tracks, Mesh Props, Mesh Water, Mesh Skyline);

/// <summary>A round hill, or with no height a cape, that an island has besides the ground that its level needs.</summary>
internal readonly record struct Mound(float X, float Z, float Radius, float Height = 0)
{
    public float Beyond(Vector2 place) => Vector2.Distance(place, new(X, Z)) - Radius;

    public float HeightAt(Vector2 place) => Height * Maths.SmoothStep(-1.25f * Beyond(place) / Radius);
}

/// <summary>The scenery of a map: land that is shaped round the level's plan, the sea, and what grows and stands there.</summary>
internal abstract class Island
{
    public const string GroundLayer = "platforms";
    public const string WaterLayer = "water";

    private const float FacetSize = 3.2f;

    private readonly Lazy<IslandMeshes> _meshes;
    private readonly Lazy<SitePlan> _plan;

    protected Island(string levelFile)
    {
        _plan = new(() => SitePlan.Read(levelFile));
        _meshes = new(Model);
    }

    public SitePlan Plan => _plan.Value;

    /// <summary>Made once, by whichever thread asks first.</summary>
    public IslandMeshes Meshes => _meshes.Value;

    /// <summary>In (x, z), with its rim in deep water.</summary>
    protected abstract Rect Area { get; }

    protected abstract float SeaLevel { get; }

    protected abstract Sea Sea { get; }

    protected abstract Lighting Lighting { get; }

    /// <summary>The heights at which the land changes colour.</summary>
    protected abstract float[] Contours { get; }

    protected abstract (Color Earth, Color Fringe) TrackColors { get; }

    protected abstract Mound[] Mounds { get; }

    public SceneObject Scene() => new SceneObject()
        .With(new Daylight(Lighting))
        .Holding(
            Meshes.Land.ToScenery("Land").OnLayer(Layers.Named(GroundLayer)).With(new MeshCollider(Meshes.Land)),
            Meshes.Props.ToScenery("Props"),
            Unshadowed("Tracks", Meshes.Tracks),
            Unshadowed("Skyline", Meshes.Skyline),
            Meshes.Water.ToScenery("Sea", Materials.Water).OnLayer(Layers.Named(WaterLayer))
                .With(new BoxCollider(Meshes.Water.Bounds.Size with { Y = 1 }, new(0, SeaLevel - 0.5f, 0))))
        .Holding(Life());

    protected static SceneObject Unshadowed(string name, Mesh mesh) =>
        new SceneObject(name).With(new MeshRenderer(mesh) { CastsShadows = false });

    protected static SceneObject Gulls(float x, float y, float z) =>
        Unshadowed("Gulls", Landmarks.Flock).At(x, y, z).With(new Spinner(Vector3.Up, 24));

    /// <summary>A boat that rocks at its mooring.</summary>
    protected SceneObject Moored(Mesh boat, float x, float z, float yaw)
    {
        var hull = Unshadowed("Boat", boat);
        var beat = 1.1f + 0.02f * boat.Bounds.Size.Z + 0.2f * ValueNoise.White((int)x, (int)z);
        var rocking = new Clip("Rock") { Loops = true }
            .TurnZ(hull, (0, -2.5f), (2 * beat, 2.5f), (4 * beat, -2.5f))
            .MoveY(hull, (0, 0), (beat, 0.08f), (3 * beat, -0.08f), (4 * beat, 0));
        return new SceneObject("Mooring").At(x, SeaLevel, z).Turned(0, yaw, 0).Holding(hull).With(new ClipPlayer(rocking));
    }

    /// <summary>Must be 0 wherever the plan wants level ground.</summary>
    protected abstract float HeightAt(Vector2 place);

    protected abstract Paint PaintOf(Face face);

    protected abstract void Dress(Dresser dresser);

    protected abstract MeshBuilder Skyline();

    /// <summary>Whatever moves.</summary>
    protected abstract IEnumerable<SceneObject> Life();

    /// <summary>How far a place lies outside the island's upper ground, whose edge wanders by up to an amount.</summary>
    protected float Offshore(Vector2 place, float wander)
    {
        var beyond = Plan.Beyond(place);
        foreach (var mound in Mounds)
            beyond = MathF.Min(beyond, mound.Beyond(place));

        // The gaps that the causeways cross are left as they are.
        var freedom = Maths.SmoothStep((Plan.DistanceToRoad(place) - 8) / 14);
        return beyond - wander * freedom * (0.5f + 0.5f * ValueNoise.Smooth(place, 13, seed: 3, octaves: 2));
    }

    /// <summary>The height of the hills, which sink away towards the level ground.</summary>
    protected float Upland(Vector2 place)
    {
        var height = 0f;
        foreach (var mound in Mounds)
            height = MathF.Max(height, mound.HeightAt(place));
        return height * (1 + 0.22f * ValueNoise.Smooth(place, 5, seed: 9)) * Maths.SmoothStep((Plan.Beyond(place) - 1) / 6);
    }

    private IslandMeshes Model()
    {
        var land = new HeightField(Area, FacetSize, HeightAt) { SeaLevel = SeaLevel };
        var tracks = new Tracks(Plan);
        var dresser = new Dresser(Plan, tracks, land, HeightAt);
        Dress(dresser);
        return new(
            Terrain(land, PaintOf, Contours).Mottled(0.022f).Build(),
            tracks.Draw(TrackColors.Earth, TrackColors.Fringe),
            dresser.Build(),
            Sea.Around(land),
            Skyline().At(0, SeaLevel, 0).Build());
    }

    /// <summary>Gives the main camera, which belongs to the scene that the map joins, the map's own light.</summary>
    private sealed class Daylight(Lighting lighting) : Behaviour
    {
        // How far one sees is left to the camera, since the base is seen from farther off than a battle.
        protected override void OnEnabled()
        {
            if (Camera.Main is { } camera)
                camera.Lighting = lighting with { HazeStart = camera.Lighting.HazeStart, HazeEnd = camera.Lighting.HazeEnd };
        }
    }
}
