using Korvane.Content.Effects;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Content.Models.TowerParts;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A twin machine gun behind a shield, in a ring of sandbags.</summary>
internal static class Sentry
{
    public static Emplacement Design { get; } = new()
    {
        Base = new(Nest),
        Head = new(Mount),
        HeadHeight = 1.75f,
        Gun = new(Guns),
        Trunnion = new(0, 0.85f, 0.1f),
        Elevation = 10,
        Muzzles = [new(0.32f, 0, 2.6f), new(-0.32f, 0, 2.6f)],
        Recoil = (0.2f, 0.12f),
        Blaze = () => Muzzles.Flicker(),
    };

    private static MeshBuilder Nest(Livery livery)
    {
        var bag = Loft(
            Outline.Round(5, 0.56f), Burlap,
            new(-0.66f, 0.4f, 0.24f), new(-0.42f, 0.72f, 0.48f), new(0.42f, 0.72f, 0.48f), new(0.66f, 0.4f, 0.24f));
        var course = bag.At(1.95f, 0, 0).Around(10).Grounded();
        return Group(
            Footing(2.6f),
            Group(course.At(0, Floor + 0.2f, 0), course.Scaled(0.95f, 1, 0.95f).Turned(0, 18, 0).At(0, Floor + 0.6f, 0))
                .Shaded(0.3f).Mottled(0.04f),
            Cone(1.05f, 1, livery.Panel, 8, 0.7f).On(0, Floor, 0),
            Bearing(0.85f, 1.75f, livery));
    }

    private static MeshBuilder Mount(Livery livery) => Group(
        Box(1.5f, 0.4f, 1.6f, livery.Panel, 0.1f).On(0, 0, -0.1f),
        Group(
            Box(0.85f, 1.45f, 0.14f, livery.Armour).Tapered(0.75f, 1).Banded(Vector3.Up, 0.3f, 0.55f, livery.Trim)
                .Turned(-14, 24, 0).At(0.92f, 0.85f, 0.62f),
            Box(0.45f, 0.6f, 0.85f, livery.Armour).Banded(Vector3.Forward, -0.1f, 0.1f, Yellow)
                .At(0.88f, 0.65f, -0.4f)).Mirrored(),
        Aerial(1.6f, livery).At(-0.55f, 0.4f, -0.8f));

    private static MeshBuilder Guns(Livery livery) => Group(
        Box(1.2f, 0.75f, 1.6f, livery.Armour, 0.14f).Tapered(0.85f, 0.8f, -0.1f)
            .Banded(Vector3.Right, -0.15f, 0.15f, livery.Trim).At(0, 0.05f, -0.05f),
        GunBarrel(0.11f, 2).At(0.32f, 0, 0.6f).Mirrored(),
        Box(0.32f, 0.24f, 0.5f, Gunmetal).Painted(livery.Light, face => face.Looks(Vector3.Forward)).At(0, 0.52f, 0.2f));
}
