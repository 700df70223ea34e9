using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class AirframeParts
{
    private static readonly Outline Aerofoil =
        new((-0.5f, 0), (-0.32f, 0.5f), (0.2f, 0.5f), (0.5f, 0), (0.2f, -0.5f), (-0.32f, -0.5f));

    /// <summary>Reaches along +X from the origin; <paramref name="sweep"/> sets its tip back.</summary>
    public static MeshBuilder Wing(float span, float root, float tip, float sweep, Paint paint, float thickness = 0.12f) =>
        Loft(Aerofoil, paint, new(0, root, thickness), new(span, tip, thickness * 0.7f) { X = sweep }).Turned(0, 90, 0);

    /// <summary>A wing stood on its root, with a coloured tip.</summary>
    public static MeshBuilder Fin(float height, float root, float tip, float sweep, Paint paint, Paint flash) =>
        Wing(height, root, tip, sweep, paint).Turned(0, 0, 90).Banded(Vector3.Up, height * 0.68f, height * 1.1f, flash);

    /// <summary>A turbine centred on the origin: a bright intake lip in front, a glowing exhaust behind.</summary>
    public static MeshBuilder Turbine(float radius, float length, Paint cowling, Paint lip)
    {
        var (front, back) = (length / 2, -length / 2);
        return Lathe(
            Ember, 10,
            (0, back + 0.08f), (radius * 0.4f, back + 0.08f, Soot), (radius * 0.6f, back, Steel), (radius * 0.72f, back),
            (radius * 0.75f, back * 0.68f, Gunmetal), (radius * 0.92f, back * 0.6f, cowling), (radius, back * 0.2f),
            (radius, front * 0.72f, lip), (radius * 0.92f, front), (radius * 0.72f, front, Soot),
            (radius * 0.68f, front - 0.1f), (radius * 0.3f, front - 0.1f, Alloy), (0, front + 0.06f)).AlongZ();
    }

    /// <summary>On an axle along X.</summary>
    public static MeshBuilder Wheel(float radius) => Group(
        Cylinder(radius, radius * 0.8f, Rubber, 10, radius * 0.22f),
        Cylinder(radius * 0.45f, radius * 0.9f, Alloy, 6)).AlongX();

    /// <summary>A wheel at a place, on a sprung leg from the hull.</summary>
    public static MeshBuilder Leg(Vector3 hip, Vector3 axle, float radius) => Group(
        Rod(hip, axle, 0.04f, Alloy),
        Rod(hip, Vector3.Lerp(hip, axle, 0.5f), 0.07f, Gunmetal),
        Wheel(radius).At(axle));

    /// <summary>Green at a place to starboard, and red opposite it.</summary>
    public static MeshBuilder NavigationLights(float x, float y, float z) =>
        Fittings.Lamp(0.07f, GreenLight).At(x, y, z) + Fittings.Lamp(0.07f, RedLight).At(-x, y, z);

    /// <summary>A ball with a lens that looks along +Z.</summary>
    public static MeshBuilder Sensor(float radius, Paint lens) =>
        Sphere(radius, Gunmetal) + Cylinder(radius * 0.5f, radius * 0.3f, lens).AlongZ().At(0, 0, radius * 0.85f);

    extension(MeshBuilder hull)
    {
        /// <summary>Makes a framed pane of each chosen face. Glass lightens upwards, and a glint runs across it.</summary>
        public MeshBuilder Glazed(Func<Face, bool> chosen, Paint? tint = null, float frame = 0.035f)
        {
            var glass = tint ?? Glass;
            var slant = new Vector3(0, -0.6f, 0.8f);
            var canopy = hull.Without(face => !chosen(face)).Painted(Gunmetal).Inset(_ => true, frame, 0, glass);
            var bounds = canopy.Bounds;
            var glint = Vector3.Dot(canopy.Bounds.Center, slant);
            var panes = canopy.Without(face => face.Paint != glass)
                .Banded(slant, glint - 0.34f, glint - 0.14f, glass.Lighter(0.4f))
                .Banded(slant, glint - 0.08f, glint - 0.02f, glass.Lighter(0.4f))
                .Tinted((point, paint) =>
                    Paint.Lerp(paint.Darker(0.6f), paint.Lighter(0.15f), Maths.InverseLerp(bounds.Min.Y, bounds.Max.Y, point.Y)));
            return Group(hull.Without(chosen), canopy.Without(face => face.Paint == glass), panes);
        }

        /// <summary>Draws the joints between panels round the hull, at some distances along it.</summary>
        public MeshBuilder Seamed(Paint paint, params float[] distances) =>
            distances.Aggregate(hull, (seamed, z) => seamed.Banded(Vector3.Forward, z, z + 0.025f, paint.Darker(0.4f)));

        public MeshBuilder WithBelly(Paint paint) => hull.Painted(paint, face => face.Normal.Y < -0.45f);
    }
}
