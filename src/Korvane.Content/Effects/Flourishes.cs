using Korvane.Content.Sounds;
using static Korvane.Content.Effects.Emitters;
using static Korvane.Content.Effects.Recipes;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

/// <summary>Effects round a unit's centre that celebrate or protect rather than harm.</summary>
public static class Flourishes
{
    /// <summary>Small enough for the picture of the smallest helicopter, whose edge would cut it off.</summary>
    public static FxSimple LevelUp { get; } = Once("level_up", linger: 1, () =>
        Pulse(Hues.Yellow, radius: 4).With(Glitter(count: 36, radius: 2.9f, Hues.Yellow, size: 0.8f))
            .Sounding(SoundNames.PowerUp), emits: 0.3f);

    /// <summary>A ball of hexagonal panes with bright rims, of radius 1.</summary>
    private static Mesh Honeycomb => field ??= Group(
        Panes(latitude: 90, count: 1), Panes(latitude: 54, count: 6), Panes(latitude: 18, count: 10),
        Panes(latitude: -18, count: 10).Turned(0, 18, 0), Panes(latitude: -54, count: 6)).Build();

    private static Mesh Cross => field ??= Group(
        Box(0.32f, 1, 0.32f, Paint.Glowing(Color.White, 0.2f), bevel: 0.06f),
        Box(1, 0.32f, 0.3f, Paint.Glowing(Color.White, 0.2f), bevel: 0.06f),
        Box(0.3f, 0.3f, 1, Paint.Glowing(Color.White, 0.2f), bevel: 0.06f)).Build();

    /// <summary>A flash and two rings.</summary>
    internal static SceneObject Pulse(Color color, float radius = 4.5f) => Mix(
        Wave(radius, color, seconds: 0.45f),
        Wave(radius * 0.7f, color, seconds: 0.45f, delay: 0.15f),
        Glow(radius, color, seconds: 0.3f));

    /// <summary>Crosses that rise, some at once and then a few every second.</summary>
    internal static ParticleEmitter Crosses(int burst, bool loops) => new()
    {
        Meshes = [Cross],
        Loops = loops,
        Burst = burst,
        Rate = loops ? 2 : 0,
        Local = true,
        Shape = EmitShape.Cone(degrees: 10, radius: 2.4f),
        Lifetime = (0.7f, 1),
        Speed = (2.5f, 4.5f),
        Size = (0.4f, 0.65f),
        SizeOverLife = Pop,
        Color = Hues.Green,
    };

    /// <summary>A slowly turning shell of radius 1 that snaps shut round the unit, and shimmers.</summary>
    internal static SceneObject Shell(Color color)
    {
        var material = new Material(Materials.Translucent) { Color = color };
        var panes = Honeycomb.ToObject(material: material).With(new Spinner(Vector3.Up, degreesPerSecond: 35));
        var shimmer = new Clip { Loops = true }
            .Tint(tint => material.Color = tint, (0, color), (0.5f, color.WithAlpha(color.A * 0.55f)), (1, color));
        var shell = new SceneObject().Holding(panes.With(new ClipPlayer(shimmer)));
        return shell.With(new ClipPlayer(new Clip().Scale(shell, (0, 1.6f), (0.16f, 0.94f), (0.26f, 1))));
    }

    private static MeshBuilder Panes(float latitude, int count) => Group(
            Disc(radius: 0.26f, Color.White.WithAlpha(0), sides: 6, rim: Color.White.WithAlpha(0.18f)),
            Disc(radius: 0.29f, Color.White.WithAlpha(0.9f), sides: 6, innerRadius: 0.26f))
        .At(0, 0.96f, 0).Turned(90 - latitude, 0, 0).Around(count);
}
