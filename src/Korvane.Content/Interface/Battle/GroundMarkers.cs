/*
 * Builds the flat, turning rings that mark places on the ground. Two meshes, one for each colour,
 * are made on first use and then shared by the rings built here, so changing a mesh would change
 * them all. They are one unit across, and the size comes from scaling the object.
 */
using Korvane.Play.Hud;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Interface;

/// <summary>The rings that the battle lays on the ground.</summary>
internal static class GroundMarkers
{
    /// <summary>
    /// Discs and wall use the same count, so their corners meet: one every 7.5 degrees.
    /// </summary>
    private const int Sides = 48;

    private static Mesh Searching => field ??= Ring(Crosshairs.AbilityColor);

    private static Mesh Threatening => field ??= Ring(Crosshairs.LockedColor);

    /// <summary>
    /// Holds both rings in one place with the threatening one switched off, so a change of state
    /// needs no new mesh.
    /// </summary>
    public static SceneObject AbilityArea() =>
        new SceneObject()
            .Holding(Turning(Searching).As(out var normal), Turning(Threatening).Inactive().As(out var locked))
            .With(new AoeAimLayout { Normal = normal, Locked = locked });

    /// <summary>
    /// Scaled from one unit to eight across; the wall grows with it, from 0.07 to 0.56.
    /// </summary>
    public static SceneObject ActiveTower() => Turning(Threatening).Scaled(8);

    private static SceneObject Turning(Mesh ring) =>
        ring.ToObject("Ring", Materials.Translucent).With(new Spinner(Vector3.Up, 25));

    /// <summary>One unit across. Its low wall keeps the edge in sight where pads and slopes cover the ground.</summary>
    private static Mesh Ring(Color color) =>
        Group(
                Disc(0.48f, color.WithAlpha(0.08f), Sides, rim: color.WithAlpha(0.35f)),
                Disc(0.5f, color.Lighter(0.3f), Sides, innerRadius: 0.48f),
                Lathe(color, Sides, (0.5f, 0), (0.5f, 0.07f))
                    .Without(face => MathF.Abs(face.Normal.Y) > 0.5f)
                    .Tinted((point, _) => color.WithAlpha(point.Y > 0 ? 0 : 0.6f)),
                Polygon(color.Lighter(0.3f), new(-0.03f, 0, 0.46f), new(0.03f, 0, 0.46f), new(0, 0, 0.38f)).Around(8))
            .At(0, 0.012f, 0)
            .Build();
}
