/*
 * Describes the refinery as a Facility made of two functions: one groups the fixed geometry in the
 * colours of a livery, the other creates the moving objects, a pump beam and a flame. Both halves
 * read Stack and Pivot, so the flame stays on its chimney and the beam on its frame when either
 * point is moved.
 */
using static Korvane.Content.Models.BuildingParts;
using static Korvane.Content.Models.Fittings;
using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>Orange tanks and their pipes, a nodding pump and a flare stack.</summary>
internal static class Refinery
{
    private static readonly Vector3 Stack = new(-3.4f, 0, -3.3f);
    private static readonly Vector3 Pivot = new(-0.8f, 2.5f, 2.7f);
    private static readonly Mesh Flame = Lathe(
        Paint.Glowing(Color.Hex(0xFFE27A)), 5, (0.12f, 0), (0.36f, 0.35f, Ember), (0.22f, 0.8f, RedLight), (0, 1.35f)).Build();

    /// <summary>
    /// Modelled around its own origin, which Pump places at Pivot, so turning it about Z makes it
    /// nod. The yellow head is at +X, above the rod of PumpFrame.
    /// </summary>
    private static readonly LiveryMesh Beam = new(livery => Group(
        Box(3.6f, 0.32f, 0.3f, livery.Trim),
        Extrude(new((1.7f, -0.75f), (2.15f, -0.55f), (2.3f, 0), (2.1f, 0.6f), (1.6f, 0.2f)), 0.42f, Yellow),
        Box(0.7f, 0.7f, 0.6f, Gunmetal, 0.1f).At(-1.7f, -0.1f, 0)));

    public static Facility Design { get; } = new(
        livery => Group(
            Tank(1.75f, 3.3f, livery).At(2.3f, 0, -2.6f), Tank(1.25f, 2.3f, livery).At(-1, 0, -2.5f),
            Plant(livery), PumpFrame(livery)),
        () => [Pump(), Flare()]);

    private static SceneObject Pump()
    {
        var beam = Beam.ToObject("Beam").At(Pivot);
        // The last key repeats the first, so the loop restarts without a jump.
        return beam.With(new ClipPlayer(new Clip { Loops = true }.TurnZ(beam, (0, -14), (1.5f, 14), (3, -14))));
    }

    private static SceneObject Flare()
    {
        // The chimney ends at 6.25, so the foot of the flame sits 0.05 inside its mouth. The flame
        // mesh starts at y = 0, which keeps that foot in place while it is scaled.
        var flame = Flame.ToObject("Flame").At(Stack + Vector3.Up * 6.2f);
        return flame.With(new ClipPlayer(new Clip { Loops = true }
            .Scale(flame, (0, 1), (0.15f, 1.25f), (0.35f, 0.8f), (0.5f, 1.15f), (0.7f, 1))
            .TurnZ(flame, (0, -6), (0.3f, -16), (0.7f, -6))));
    }

    /// <summary>
    /// The rungs are 0.4 apart and their number is rounded down: a height of 3.3 gives 8, the last
    /// at 3.2, still within the ladder. The ladder is moved out to the wall before it is turned, so
    /// the turn carries it around the tank.
    /// </summary>
    private static MeshBuilder Tank(float radius, float height, Livery livery) => Group(
        Lathe(
            livery.Panel, 12, (radius + 0.1f, 0), (radius + 0.1f, 0.3f, Orange), (radius, 0.32f), (radius, height * 0.58f, White),
            (radius, height * 0.76f, Orange), (radius, height, Alloy), (radius - 0.12f, height + 0.06f, Orange.Lighter(0.12f)),
            (0.4f, height + radius * 0.3f, livery.Panel), (0.36f, height + radius * 0.3f + 0.2f)).Grounded().Shaded(0.2f),
        Group(
            Box(0.06f, height, 0.06f, Gunmetal).On(0.22f, 0, 0).Mirrored(),
            Sheet(Outline.Rectangle(0.44f, 0.07f), Gunmetal).AlongZ().At(0, 0.4f, 0)
                .Repeated((int)(height / 0.4f), new(0, 0.4f, 0)))
            .At(0, 0.1f, radius + 0.05f).Turned(0, -30, 0));

    /// <summary>
    /// The stripes cover 3.4 to 3.9, 4.4 to 4.9 and 5.4 to 5.9, ending where the soot begins.
    /// </summary>
    private static MeshBuilder Plant(Livery livery) => Group(
        Lathe(Alloy, 6, (0.55f, 0), (0.5f, 1.2f), (0.28f, 1.6f), (0.2f, 5.9f, Soot), (0.32f, 6), (0.32f, 6.25f))
            .Striped(Vector3.Up, 3.4f, 0.5f, 3, Red).At(Stack),
        Storey(2, 1.7f, 2, livery).At(3.1f, 0, 0.6f),
        Cooler().At(3.1f, 1.85f, 0.6f),
        Windows(2, 0.8f, 0.5f, 0.5f, WarmLight).At(3.1f, 1.05f, 1.6f),
        Tube([new(-3.4f, 0.9f, -3), new(-3.4f, 0.9f, 0.3f), new(-3.1f, 0.9f, 0.6f), new(2.1f, 0.9f, 0.6f)], 0.18f, Steel, 5),
        Tube([new(0, 1.2f, -2), new(0.3f, 1.2f, -0.3f), new(0.3f, 0.9f, 0.6f)], 0.14f, Yellow, 5),
        Box(0.2f, 0.8f, 0.5f, Gunmetal).On(-2.6f, 0, 0.6f).Repeated(3, new(1.8f, 0, 0)),
        Torus(0.28f, 0.06f, Red, 6, 3).At(-3.4f, 1.2f, -1),
        Drum(Orange).At(3, 0, 3.5f).Repeated(2, new(0.7f, 0, -0.3f)),
        Drum(Orange).At(3.1f, 0, 2.7f));

    private static MeshBuilder PumpFrame(Livery livery) => Group(
        Box(5.2f, 0.22f, 1.5f, livery.Panel).On(0, 0, 0).Grounded(),
        Rod(new(0.7f, 0.2f, 0.55f), new(0, Pivot.Y, 0.2f), 0.1f, Gunmetal, 4).Mirrored().MirroredZ(),
        Lathe(Red, 6, (0.3f, 0.2f), (0.3f, 0.7f, Alloy), (0.06f, 0.75f), (0.06f, 2.3f)).At(2.05f, 0, 0),
        Box(1, 0.75f, 0.9f, livery.Armour, 0.1f).On(-1.7f, 0.2f, 0)).At(Pivot.X, 0, Pivot.Z);
}
