/*
 * Builds the meshes of rockets, bombs and the like on first use and then hands out the same
 * instance, so a change made to one would show wherever it is used. The finned ones differ only in
 * the sizes and colours they pass to Finned.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

/// <summary>The models of what flies, with their noses along +Z.</summary>
internal static class Munitions
{
    private static readonly Color Casing = Color.Hex(0xE9ECEF);
    private static readonly Color Olive = Color.Hex(0x4E5B3E);

    /// <summary>
    /// Finned scales its outline from these two numbers: the orange nose starts at 0.72 of the
    /// length, 0.936, and the fins reach out 2.8 radii, 0.364.
    /// </summary>
    public static Mesh Rocket => field ??= Finned(radius: 0.13f, length: 1.3f, Casing, Hues.Orange);

    public static Mesh Missile => field ??= Finned(radius: 0.18f, length: 2, Casing, Hues.Blue);

    public static Mesh Harpoon => field ??= Finned(radius: 0.26f, length: 2.8f, Casing, Hues.Red);

    public static Mesh Bomb => field ??= Finned(radius: 0.5f, length: 2.8f, Olive, Hues.Yellow);

    /// <summary>
    /// The band is measured along the up axis, so it has to be added before AlongZ turns the mesh.
    /// </summary>
    public static Mesh Canister => field ??= Cylinder(0.32f, 1, Hues.Ember, sides: 6, bevel: 0.1f)
        .Banded(Vector3.Up, -0.12f, 0.12f, Hues.Yellow).AlongZ().Build();

    public static Mesh Bomblet => field ??= Boulder(0.4f, Olive).Banded(Vector3.Up, -0.1f, 0.1f, Hues.Yellow).Build();

    // The tail is at the origin, where the motor's flare sits.
    private static Mesh Finned(float radius, float length, Color body, Color nose) => Group(
        Lathe(body, 6, (radius * 0.6f, 0), (radius, length * 0.25f), (radius, length * 0.72f, nose),
            (radius * 0.7f, length * 0.88f), (0, length)),
        Polygon(nose, new(0, length * 0.35f, 0), new(radius * 2.8f, length * 0.08f, 0), new(radius * 2.8f, 0, 0), Vector3.Zero)
            .TwoSided().Around(4)).AlongZ().Build();
}
