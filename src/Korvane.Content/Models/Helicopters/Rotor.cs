using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A hub with its blades and, while it spins, the blur that trails them.</summary>
internal sealed class Rotor(Vector3 hub, float radius, int blades, Paint tips)
{
    // Less than half the gap between two blades a frame at 30 frames a second, or they seem to run backwards.
    private const float GapsPerSecond = 11.5f;

    private const float TipStart = 0.9f;
    private const int BlurSteps = 8;

    private static readonly Color Smear = Color.Hex(0x77828F);

    /// <summary>Euler angles that turn the shaft away from the vertical.</summary>
    public Vector3 Tilt { get; init; }

    public bool IsReversed { get; init; }

    /// <summary>The width of a blade, which also sizes the hub.</summary>
    public float Chord { get; init; } = 0.24f;

    /// <summary>The space through which the blades pass.</summary>
    public Bounds Sweep => new(hub, Vector3.Abs(Quaternion.Euler(Tilt).Rotate(new(2 * radius, 0.4f, 2 * radius))));

    private Mesh Whole => field ??= Handed(Hub() + (Grip() + Blade()).Around(blades)).Build();

    private Mesh Head => field ??= (Hub() + Grip().Around(blades)).Build();

    private Mesh Blur => field ??= Handed(Group(
        Wake(radius * 0.16f, radius * TipStart, Smear, 0.5f),
        Wake(radius * TipStart, radius, tips.Color, 0.75f),
        Blade().Without(face => face.Normal.Y < 0.5f).Tinted((_, paint) => Ghost(paint))).Around(blades)).Build();

    public void Prepare() => _ = (Whole, Head, Blur);

    public SceneObject Still() => new SceneObject("Rotor").At(hub).Turned(Tilt.X, Tilt.Y, Tilt.Z)
        .Holding(Whole.ToObject().Turned(0, IsReversed ? 80 : 20, 0));

    /// <summary>Only the head stays solid, so no blade's shadow flickers over the hull.</summary>
    public SceneObject Spinning() => Head.ToObject("Rotor").At(hub).Turned(Tilt.X, Tilt.Y, Tilt.Z)
        .With(new Spinner(Vector3.Up, (IsReversed ? -360 : 360) * GapsPerSecond / blades))
        .Holding(Blur.ToObject("Blur", Materials.Translucent));

    private static Color Ghost(Paint paint) => (paint == Gunmetal ? Smear.Darker(0.2f) : paint.Color).WithAlpha(0.8f);

    private MeshBuilder Handed(MeshBuilder shape) => IsReversed ? shape.Scaled(-1, 1, 1) : shape;

    private MeshBuilder Hub() => Lathe(
        Steel, 8,
        (0.36f, -2), (0.36f, -0.9f, Gunmetal), (0.9f, -0.8f), (0.9f, -0.65f), (0.4f, -0.55f), (0.4f, -0.3f),
        (1.1f, -0.2f), (1.1f, 0.2f, tips), (0.75f, 0.45f), (0, 0.6f)).Scaled(Chord);

    private MeshBuilder Grip() => Rod(Vector3.Zero, new(0, 0, radius * 0.17f), Chord * 0.28f, Steel, 4, Chord * 0.18f);

    private MeshBuilder Blade() => Loft(
        Outline.Round(4, 0.7f), Gunmetal,
        new(radius * 0.16f, Chord * 0.4f, Chord * 0.2f),
        new(radius * 0.24f, Chord, Chord * 0.14f),
        new(radius * TipStart, Chord, Chord * 0.12f, 0, tips),
        new(radius, Chord * 0.5f, Chord * 0.08f) { X = -Chord * 0.4f });

    /// <summary>A sector of a ring that fades away behind the blade on +Z.</summary>
    private MeshBuilder Wake(float inner, float outer, Color color, float opacity)
    {
        var gap = 360f / blades;
        return Group(Enumerable.Range(0, BlurSteps).Select(step =>
            {
                var (from, to) = (Spoke(step), Spoke(step + 1));
                return Polygon(color, from * inner, to * inner, to * outer, from * outer);
            }))
            .Tinted((point, _) =>
            {
                var freshness = 1 - Vector3.Angle(point, Vector3.Forward) / gap;
                return color.WithAlpha(opacity * (0.16f + 0.84f * freshness * freshness * freshness) * point.Length() / outer);
            });

        Vector3 Spoke(int step) => Quaternion.Euler(0, -gap * step / BlurSteps, 0).Rotate(Vector3.Forward);
    }
}
