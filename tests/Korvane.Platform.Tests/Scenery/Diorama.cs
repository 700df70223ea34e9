/*
 * Builds a fixed scene in its constructor, so making a Diorama is all a caller has to do. The land
 * and the buildings are static meshes, made once for the type, while the towers, helicopters,
 * explosion and cameras are new objects in each instance. One layer is kept apart: the main camera
 * leaves it out, and a second camera draws it alone into the picture on a card. Afterwards Watch
 * aims the main camera anew.
 */
using Korvane.Engine.Particles;
using static Korvane.Platform.Tests.DioramaIsland;

namespace Korvane.Platform.Tests;

/// <summary>A scene with one of everything that the renderer draws.</summary>
internal sealed class Diorama
{
    /// <summary>
    /// At (15, 4.5, -2), straight above the second tower's foot and level with its head, which
    /// starts at 2 + 2.15 = 4.15.
    /// </summary>
    public static readonly Vector3 Blast = new(15, Plateau + 2.5f, -2);

    private static readonly Mesh Buildings =
        (DioramaModels.Hangar.Turned(0, -20, 0).At(-11, Plateau, 1) + DioramaModels.Helipad.At(-1, Plateau, -9)).Build();

    public Diorama()
    {
        var stage = Layers.Named("Preview");
        Camera = new SceneObject().Add(new Camera { CullingMask = ~(1 << stage) });
        // Camera must be set by now, since Watch moves its owner.
        Watch(new(0, 0, -7), from: new(-6, 40, -68));

        Ground.ToScenery();
        Water.ToScenery(material: Materials.Water);
        Props.ToScenery();
        Buildings.ToScenery();
        DioramaModels.Tower(aim: 230).At(6, Plateau, 4);
        DioramaModels.Tower(aim: 250).At(15, Plateau, -2);
        Helicopter = DioramaModels.Helicopter().At(-12, 11, -25).Turned(12, 50, 0);
        Explosion().At(Blast);
        // The start is the tip of the gun in the airframe's own space, so the helicopter must have
        // its place and turn before ToWorld is asked.
        new SceneObject().Add(new LineRenderer { Color = Color.Hex(0xFFD66B), Width = 0.25f })
            .SetPositions(Helicopter.ToWorld(new(0, 0.4f, 2.8f)), Blast);

        var preview = new RenderTarget(300, 200);
        DioramaModels.Helicopter().At(0, -100, 0).Turned(0, 130, 0).OnLayer(stage);
        // The camera is 4.6 above the model's origin and 11 behind it. Tilted down by 16 degrees,
        // its line of sight drops 11 × tan 16° ≈ 3.2 on the way, and so meets the model about 1.4
        // above its skids.
        new SceneObject().At(-0.4f, -95.4f, -11).Turned(16, 0, 0).Add(new Camera
        {
            Target = preview,
            CullingMask = 1 << stage,
            Background = Color.Clear,
            Lighting = Lighting.Studio,
            FieldOfView = 30,
        });

        new UiObject().With(new Canvas()).Holding(
            Card(300, new(preview)).Pinned(Align.BottomRight, -16, 16),
            Card(200, ModelSprite.Of(() => DioramaModels.Tower(aim: 0))).Pinned(Align.BottomLeft, 16, 16));
    }

    public Camera Camera { get; }

    public SceneObject Helicopter { get; }

    public void Watch(Vector3 point, Vector3 from) => Camera.Owner.At(from).LookAt(point);

    /// <summary>
    /// All five emitters loop, so the burst keeps coming back however late a picture is taken.
    /// </summary>
    private static SceneObject Explosion() => new SceneObject("Explosion").With(new ParticleEmitter(EffectShape.Puff)
    {
        Loops = true,
        Burst = 12,
        Shape = EmitShape.Dome(1.6f),
        Speed = (4, 11),
        Drag = 3,
        Size = (2.5f, 4),
        Brightness = (0.7f, 1.2f),
        Color = ColorRamp.Swelling(Color.Hex(0x55504E)),
    }).With(new ParticleEmitter(EffectShape.Puff)
    {
        Loops = true,
        Burst = 12,
        Shape = EmitShape.Dome(0.8f),
        Lifetime = (0.45f, 1),
        Speed = (2, 8),
        Drag = 4,
        Size = (2, 3.2f),
        Color = ColorRamp.Fading(Color.Hex(0xFFF6C4), Color.Hex(0xFFB830), Color.Hex(0xF2591F)),
    }).With(new ParticleEmitter(EffectShape.Glow, additive: true)
    {
        Loops = true,
        Burst = 1,
        Lifetime = 0.6f,
        Size = 11,
        Color = ColorRamp.Fading(Color.Hex(0xFFC070)),
    }).With(new ParticleEmitter(EffectShape.Spark, additive: true)
    {
        Loops = true,
        Burst = 18,
        Shape = EmitShape.Dome(),
        Speed = (14, 26),
        Gravity = 20,
        Size = 0.3f,
        Facing = ParticleFacing.Velocity,
        Color = ColorRamp.Fading(Color.Hex(0xFFE08A)),
    }).With(new ParticleEmitter(EffectShape.Solid)
    {
        Loops = true,
        Burst = 9,
        Shape = EmitShape.Dome(),
        Speed = (14, 22),
        Gravity = 25,
        Spin = 400,
        Size = (0.2f, 0.4f),
        Meshes = [DioramaModels.Rock(1).Build()],
    });

    private static UiObject Card(float width, Sprite picture) => new UiObject().Sized(width, 200)
        .With(new Image { Color = Color.Hex(0x16212E, 0.9f) })
        .Holding(new UiObject().Stretched().With(new Image { Sprite = picture }));
}
