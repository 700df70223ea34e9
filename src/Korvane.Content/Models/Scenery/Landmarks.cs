/*
 * Models the landmarks of an island, along with its sheep and sea birds. Each mesh is built on
 * first read and then shared. Moving things are drawn about the origin, as the blades and the
 * flock are, so that whoever places them can turn them there; the blades belong at TurbineHub.
 */
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.SceneryPaints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>The things that an island is known by, and its animals.</summary>
internal static class Landmarks
{
    /// <summary>Where the blades of a <see cref="WindTurbine"/> turn.</summary>
    public static readonly Vector3 TurbineHub = new(0, 11, 1);

    /// <summary>
    /// In a lathe profile a paint holds from its point upwards until another is named, which makes
    /// the stripes and confines the warm light to the lantern between 8.3 and 9.5.
    /// </summary>
    public static Mesh Lighthouse => field ??= Group(
        Cylinder(2.3f, 2.4f, Stone, 8).At(0, -0.6f, 0),
        Lathe(Whitewash, 8, (1.7f, 0.6f), (1.55f, 2.6f, Scarlet), (1.4f, 4.4f, Whitewash), (1.25f, 6.2f, Scarlet), (1.1f, 8)),
        Lathe(Iron, 8, (1.7f, 8), (1.7f, 8.3f), (0.85f, 8.3f, WarmLight), (0.85f, 9.5f, Scarlet), (1.25f, 9.5f), (0, 10.7f)),
        Box(2.6f, 3, 3, Whitewash).At(2.6f, 0.5f, 0),
        ExtrudeSide(Outline.Symmetric((1.8f, 2), (0, 3.2f)), 3, Scarlet).At(2.6f, 0, 0)).Grounded().Build();

    public static Mesh RadarDome => field ??= Group(
        Cylinder(2.3f, 3.4f, Concrete, 8).Banded(Vector3.Up, 1, 1.35f, Marine).At(0, 0.3f, 0),
        Boulder(2.7f, Whitewash, detail: 1).At(0, 3.8f, 0),
        Box(2.4f, 2.6f, 2, Concrete).At(2.8f, 0.2f, 0.5f)).Grounded().Build();

    public static Mesh RadioMast => field ??= Group(
        Group(Enumerable.Range(0, 4).Select(tier => MastTier(tier, tier % 2 == 0 ? Scarlet : Whitewash))),
        Rod(new(0, 10, 0), new(0, 12.5f, 0), 0.07f, Whitewash, 3),
        Cone(0.25f, 0.4f, Whitewash, 6, 0.8f).AlongZ().At(0, 8, 0.6f),
        Box(2.8f, 1.6f, 2.8f, Concrete).At(0, -0.5f, 0)).Build();

    /// <summary>
    /// The tower ends at -1 + 12 = 11, the hub's height. Only the housing follows TurbineHub, so
    /// raising the hub means lengthening the cone as well.
    /// </summary>
    public static Mesh WindTurbine => field ??= Group(
        Cone(0.5f, 12, Whitewash, 6, 0.25f).On(0, -1, 0),
        Box(0.75f, 0.75f, 1.9f, Whitewash, bevel: 0.2f).At(0, TurbineHub.Y, -0.1f)).Build();

    /// <summary>
    /// Drawn flat about the Y axis and tipped at the end to turn about Z. The tip is banded before
    /// copying, or only the blade that points forward would get its scarlet.
    /// </summary>
    public static Mesh TurbineBlades => field ??= Group(
        ExtrudePlan(new((-0.12f, 0), (0.12f, 0), (0.5f, 1.1f), (0.06f, 5), (-0.12f, 5)), 0.1f, Whitewash)
            .Banded(Vector3.Forward, 4.2f, 6, Scarlet).Around(3),
        Cone(0.4f, 0.6f, Whitewash, 6).On(0, 0, 0)).AlongZ().Build();

    /// <summary>
    /// Jittering after the copies are made lets the seven stones differ.
    /// </summary>
    public static Mesh StoneCircle => field ??=
        Box(1.1f, 3, 0.7f, Stone).Tapered(0.7f, 0.8f).Grounded().At(0, 0.8f, 3.6f).Around(7).Jittered(0.2f).Shaded().Build();

    public static Mesh Sheep => field ??= Group(
        Boulder(0.5f, Whitewash).Scaled(0.9f, 0.85f, 1.25f).At(0, 0.48f, 0),
        Box(0.26f, 0.3f, 0.4f, Iron).Turned(25, 0, 0).At(0, 0.55f, 0.68f)).Grounded().Build();

    /// <summary>
    /// Rounds a face's bearing to eighths of a turn and paints the even ones: 90 degrees gives 2,
    /// scarlet, while -45 gives -1, whose remainder is -1, so it stays white.
    /// </summary>
    public static Mesh Parasol => field ??= Group(
        Rod(Vector3.Zero, new(0, 2, 0), 0.05f, Whitewash, 3),
        Cone(1.4f, 0.55f, Whitewash, 8).Grounded()
            .Painted(Scarlet, face => Maths.RoundToInt(MathF.Atan2(face.Center.X, face.Center.Z) / (MathF.PI / 4)) % 2 == 0)
            .On(0, 1.7f, 0),
        Box(0.7f, 0.25f, 1.7f, Marine).On(1.1f, 0, 0.7f)).Build();

    /// <summary>A few sea birds that wheel about the origin as it turns clockwise.</summary>
    public static Mesh Flock => field ??= Group(Enumerable.Range(0, 5).Select(i =>
        Gull().Turned(0, 0, -18).At(-6 - 2 * ValueNoise.White(i, 1), 1.5f * ValueNoise.White(i, 2), 0)
            .Turned(0, 55 * i, 0))).Build();

    private static MeshBuilder Gull() => Group(
        Polygon(Whitewash, new(0, 0, -0.3f), new(0, 0, 0.35f), new(0.55f, 0.22f, 0.2f)),
        Polygon(Whitewash, new(0.25f, 0.1f, -0.1f), new(0.55f, 0.22f, 0.2f), new(1.15f, 0.08f, -0.2f))).TwoSided().Mirrored();

    private static MeshBuilder MastTier(int tier, Paint paint)
    {
        // One leg and one brace to the next corner, which the quarter turns make into four of
        // each. Legs are nearly upright, so the filter on normals removes their end caps, hidden
        // where tiers meet.
        var (foot, head) = (Corner(tier), Corner(tier + 1));
        return (Rod(foot, head, 0.1f, paint, 3) + Rod(foot, head with { X = -head.X }, 0.06f, paint, 3))
            .Without(face => MathF.Abs(face.Normal.Y) > 0.9f).Around(4);

        // Level 4 gives 0.14 at a height of 10, where the mast's top rod begins.
        static Vector3 Corner(int level) => new(1.1f - 0.24f * level, 2.5f * level, 1.1f - 0.24f * level);
    }
}
