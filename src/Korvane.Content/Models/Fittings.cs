using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Parts that all kinds of model share. Weapons start at the origin and point along +Z.</summary>
internal static class Fittings
{
    /// <summary>A sleeve, a thinner tube, and a muzzle brake with a dark bore.</summary>
    public static MeshBuilder GunBarrel(float radius, float length, int sides = 6) => Lathe(
        Gunmetal, sides,
        (radius * 1.6f, 0), (radius * 1.6f, length * 0.36f), (radius, length * 0.4f, Steel), (radius, length * 0.84f, Gunmetal),
        (radius * 1.5f, length * 0.86f), (radius * 1.5f, length), (radius * 0.9f, length, Soot), (0, length)).AlongZ();

    public static MeshBuilder Missile(float radius, float length, Paint warhead, int sides = 6)
    {
        var body = Lathe(
            Soot, sides,
            (radius * 0.6f, 0), (radius, length * 0.04f, White), (radius, length * 0.72f, warhead),
            (radius * 0.9f, length * 0.84f), (radius * 0.5f, length * 0.95f), (0, length));
        var span = radius * 2.2f;
        var fin = Polygon(warhead, Vector3.Zero, new(0, length * 0.34f, 0), new(span, length * 0.1f, 0), new(span, 0, 0));
        return (body + fin.TwoSided().Around(4).Turned(0, 45, 0)).AlongZ();
    }

    /// <summary>The squadron's badge, lying flat: a white chevron on a blue disc, pointing along +Z.</summary>
    public static MeshBuilder Roundel(float radius) => Group(
        Disc(1, White, 14, innerRadius: 0.84f),
        Disc(0.84f, Blue, 14),
        Chevron(White).At(0, 0.02f, 0)).Scaled(radius);

    /// <summary>About 1 across, lying flat and pointing along +Z.</summary>
    public static MeshBuilder Chevron(Paint paint) =>
        Sheet(Outline.Symmetric((0, -0.02f), (0.52f, -0.48f), (0.52f, -0.06f), (0, 0.56f)), paint);

    /// <summary>The badge upright on a surface that faces +X.</summary>
    public static MeshBuilder SideRoundel(float radius) => Roundel(radius).Turned(0, -90, 0).AlongX();

    /// <summary>A lying panel of dark slats, which run along X.</summary>
    public static MeshBuilder Grille(float width, float depth, int slats) => Group(
        Sheet(Outline.Rectangle(width, depth), Soot),
        Sheet(Outline.Rectangle(width, depth / slats * 0.4f), Steel)
            .At(0, 0.01f, (depth / slats - depth) / 2).Repeated(slats, new(0, 0, depth / slats)));

    /// <summary>A bowl that opens along +Z, with its feed on a stalk.</summary>
    public static MeshBuilder Dish(float radius, Paint back, Paint face, Paint feed, int sides = 10) => Group(
        Lathe(
            back, sides, (0.15f, -0.1f), (0.65f, 0.08f), (1, 0.38f, White), (0.9f, 0.4f, face),
            (0.62f, 0.21f, face.Lighter(0.3f)), (0.3f, 0.14f, face.Lighter(0.6f)), (0, 0.1f)),
        Rod(Vector3.Zero, new(0, 0.75f, 0), 0.05f, Gunmetal, 4),
        Boulder(0.14f, feed).At(0, 0.8f, 0)).Scaled(radius).AlongZ();

    /// <summary>Stands on y = 0, as do the drum and the rest of the clutter.</summary>
    public static MeshBuilder Crate(float size, Paint paint) =>
        Box(size, size, size, paint).Banded(Vector3.Right, -0.12f * size, 0.12f * size, paint.Darker(0.3f)).On(0, 0, 0);

    public static MeshBuilder Drum(Paint paint) => Lathe(
        paint, 7, (0.32f, 0), (0.32f, 0.32f, White), (0.32f, 0.52f, paint), (0.32f, 0.85f, paint.Darker(0.25f)), (0, 0.85f));

    public static MeshBuilder Lamp(float radius, Paint light) => Sphere(radius, light, 4);

    /// <summary>A soft ball of light for the additive material: three crossed discs that fade outwards.</summary>
    public static Mesh Halo(float radius, Paint light)
    {
        var disc = Disc(radius, light.Color.WithAlpha(0.45f), 12, rim: light.Color.WithAlpha(0));
        return Group(disc, disc.AlongX(), disc.AlongZ()).Build();
    }

    /// <summary>A thread of light that fades away along +Z.</summary>
    public static Mesh Beam(float radius, float length, Paint light) =>
        Rod(Vector3.Zero, new(0, 0, length), radius, light, 4)
            .Tinted((point, _) => light.Color.WithAlpha(0.9f * (1 - point.Z / length)))
            .Build();

    extension(MeshBuilder model)
    {
        /// <summary>Paints evenly spaced stripes, as wide as their gaps, from a distance along a direction onwards.</summary>
        public MeshBuilder Striped(Vector3 direction, float from, float width, int count, Paint paint) =>
            Enumerable.Range(0, count).Select(i => from + 2 * i * width)
                .Aggregate(model, (striped, start) => striped.Banded(direction, start, start + width, paint));

        /// <summary>Drops the faces that look straight down, for what stands on the ground.</summary>
        public MeshBuilder Grounded() => model.Without(face => face.Looks(-Vector3.Up, 5));
    }
}
