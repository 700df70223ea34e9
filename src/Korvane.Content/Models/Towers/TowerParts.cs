using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class TowerParts
{
    /// <summary>The top of every footing. It clears the pad of a slot; in battle there is only bare ground beneath.</summary>
    public const float Floor = 0.4f;

    /// <summary>The colliders are as wide as this, so a tower keeps its radius through all its marks.</summary>
    public static MeshBuilder Footing(float radius, Livery livery, int sides = 8) =>
        Lathe(livery.Masonry.Darker(0.2f), sides, (radius, 0), (radius, Floor - 0.1f, livery.Masonry), (radius - 0.12f, Floor))
            .Grounded();

    /// <summary>Plated spurs that lean on a tower's base, their feet reaching out to a radius.</summary>
    public static MeshBuilder Buttresses(float radius, float height, Livery livery) =>
        ExtrudeSide(new((-1.3f, 0), (0, 0), (-0.1f, height * 0.4f), (-0.8f, height), (-1.3f, height)), 0.75f, livery.Plate)
            .At(0, Floor, radius).Grounded().Around(4).Turned(0, 45, 0);

    /// <summary>The ring on which a head turns, with its top at a height.</summary>
    public static MeshBuilder Bearing(float radius, float top, Livery livery) =>
        Lathe(livery.Trim, 10, (radius, -0.42f), (radius, -0.16f, Gunmetal), (radius * 0.85f, -0.14f), (radius * 0.85f, 0))
            .At(0, top, 0);

    /// <summary>Two upright plates, between which a gun hangs at a height.</summary>
    public static MeshBuilder Yoke(float gap, float height, float depth, Livery livery) => Group(
        Box(0.3f, height + 0.35f, depth, livery.Plate).Tapered(1, 0.45f).On(gap / 2 + 0.15f, 0, 0),
        Cylinder(0.26f, 0.16f, livery.Trim, 6).AlongX().At(gap / 2 + 0.36f, height, 0)).Mirrored();

    public static MeshBuilder Aerial(float height, Livery livery) =>
        Rod(Vector3.Zero, new(0, height, 0), 0.04f, Gunmetal, 3) + Fittings.Lamp(0.1f, livery.Light).At(0, height, 0);
}
