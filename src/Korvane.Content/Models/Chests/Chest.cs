using Korvane.Content.Effects;
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Rewards;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

/// <summary>A chest's design, standing on y = 0 with its lock towards +Z, and the model that is built from it.</summary>
internal sealed class Chest
{
    private const float LidAngle = -112;

    /// <summary>Seconds into the opening at which the lid flies up.</summary>
    private const float BurstTime = 1;

    private const float OpeningTime = 1.9f;

    private static readonly Framing[] Framings =
    [
        new(PreviewActions.BonusCase, 160, 20, 0.54f),
        new(PreviewActions.Tasks, 152, 18, 1),
        new(PreviewActions.Leagues, 152, 18, 1),
    ];

    private static readonly Mesh Coin = Cylinder(0.5f, 0.14f, Paints.Gold, 10, bevel: 0.04f).Build();

    // The beam is made of this many cones in one another, so that it fades towards its sides.
    private const int Shells = 9;

    /// <summary>Of the box alone, without its lid.</summary>
    public required Vector3 Size { get; init; }

    public required MeshBuilder Body { get; init; }

    /// <summary>Drawn shut, with its underside at y = 0.</summary>
    public required MeshBuilder Lid { get; init; }

    /// <summary>The light that pours out when it opens.</summary>
    public required Color Light { get; init; }

    /// <summary>What flies out with the light, each about 1 across.</summary>
    public IReadOnlyList<Mesh> Goods { get; init; } = [Coin];

    public Sprite Picture => field ??= ModelSprite.Of(() => Assemble(out _), 512, 416, yaw: 152, pitch: 18);

    private Mesh BodyMesh => field ??= Body.Build();

    private Mesh LidMesh => field ??= Lid.At(0, 0, Size.Z / 2).Build();

    private Mesh Shaft => field ??= Group(Enumerable.Range(1, Shells).Select(shell => Cone((float)shell / Shells)))
        .Tinted((point, _) => Light.WithAlpha(0.5f / Shells * (1 - point.Y) * (1 - point.Y)))
        .Scaled(Size.X, 2.6f, Size.Z).Build();

    /// <summary>Waits shut; the bool "opened" makes it drop onto the stage, rattle and burst open.</summary>
    /// <param name="onDisplay">While it waits it sways and twinkles, to show that it is worth winning.</param>
    public SceneObject Build(bool onDisplay = false)
    {
        var chest = Assemble(out var lid);
        var shaft = Shaft.ToObject("Shaft", Materials.Additive).At(0, Size.Y, 0).Inactive();
        var fountain = Fountain().At(0, Size.Y, 0).Inactive();
        var shut = new Clip("shut") { Loops = onDisplay };
        if (onDisplay)
        {
            chest.Holding(new SceneObject("Twinkles").At(0, Size.Y * 0.8f, 0).With(Twinkles(rate: 4)));
            shut.TurnY(chest, (0, -7), (2.5f, 7), (5, -7))
                .TurnX(lid, (0, 0), (3.6f, 0), (3.75f, -9), (3.9f, 0), (4.05f, -5), (4.2f, 0));
        }

        var animator = new Animator(
                shut,
                Opening(chest, lid, shaft, fountain),
                new Clip("opened").TurnX(lid, (0, LidAngle), (1, LidAngle)).Active(shaft, (0, true)).Active(fountain, (0, true)))
            .OnTrigger(BonusCaseWindow.SkipOpenTrigger, "opened")
            .OnBool(BonusCaseWindow.OpenedParameter, true, BonusCaseWindow.OpenClip, from: "shut");
        return new SceneObject().Holding(chest.Holding(shaft), fountain)
            .With(animator)
            .With(new ChestLayout { Animator = animator })
            .WithPreviews(Size.X * 0.62f, 0, Size.Y + LidMesh.Bounds.Max.Y, Framings);
    }

    private static Clip Opening(SceneObject chest, SceneObject lid, SceneObject shaft, SceneObject fountain)
    {
        Vector3 squashed = new(1.14f, 0.8f, 1.14f), stretched = new(0.93f, 1.16f, 0.93f);
        return new Clip(BonusCaseWindow.OpenClip)
            .MoveY(chest, (0, 2), (0.2f, 0), (BurstTime, 0), (1.16f, 0.15f), (1.36f, 0))
            .Stretch(
                chest, (0, new(0.3f)), (0.17f, stretched), (0.26f, squashed), (0.4f, Vector3.One), (0.8f, Vector3.One),
                (BurstTime - 0.03f, squashed), (1.1f, stretched), (1.36f, Vector3.One))
            .TurnZ(chest, (0.42f, 0), (0.5f, 4), (0.58f, -5), (0.66f, 6), (0.74f, -7), (0.82f, 5), (0.9f, 0))
            .TurnX(
                lid, (0.45f, 0), (0.54f, -6), (0.62f, 0), (0.72f, -10), (0.82f, 0),
                (BurstTime, 0), (1.16f, LidAngle - 14), (1.36f, LidAngle))
            .Active(shaft, (0, false), (BurstTime + 0.04f, true))
            .Active(fountain, (0, false), (BurstTime, true))
            .Sound(0.18f, SoundNames.ChestDrop)
            .Sound(BurstTime - 0.05f, SoundNames.ChestOpen)
            .Lasting(OpeningTime);
    }

    private MeshBuilder Cone(float width) =>
        Lathe(Light, 20, (0.46f * width, 0), (0.95f * width, 0.5f), (1.3f * width, 1))
            .Without(face => MathF.Abs(face.Normal.Y) > 0.99f);

    private SceneObject Assemble(out SceneObject lid) =>
        BodyMesh.ToObject("Chest").Holding(LidMesh.ToObject("Lid").At(0, Size.Y, -Size.Z / 2).As(out lid));

    private SceneObject Fountain() => Emitters.Mix(
        Emitters.Glow(4.5f, Light.WithAlpha(0.7f), 0.6f),
        Emitters.Glitter(28, 2.6f, Light, 0.6f),
        Twinkles(rate: 16),
        new ParticleEmitter
        {
            Meshes = [.. Goods],
            Burst = 26,
            Delay = 0.06f,
            Local = true,
            Shape = EmitShape.Cone(26, 0.5f),
            Lifetime = (0.9f, 1.2f),
            Speed = (5.5f, 8.5f),
            Gravity = 14,
            Size = (0.34f, 0.48f),
            SizeOverLife = Curve.Linear((0.8f, 1), (1, 0)),
            Spin = (300, 700),
        });

    private ParticleEmitter Twinkles(float rate) => new(EffectShape.Star)
    {
        Loops = true,
        Rate = rate,
        Local = true,
        Shape = EmitShape.Box(Size * 1.15f),
        Lifetime = (0.7f, 1.1f),
        Speed = (0.2f, 0.7f),
        Size = (0.25f, 0.5f),
        SizeOverLife = Emitters.Pop,
        Angle = 0,
        Color = Light.Lighter(0.6f),
    };
}
