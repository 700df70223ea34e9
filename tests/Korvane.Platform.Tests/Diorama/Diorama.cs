/*
 * Builds a scene of land, water, buildings, towers and a helicopter, with two picture cards laid
 * over it, for tests to draw. A second helicopter is filmed by its own camera into a render target
 * for one card, and a layer of its own keeps it out of the main camera's view. The constructor
 * sets up everything; afterwards Watch aims the main camera.
 */
using static Korvane.Platform.Tests.DioramaIsland;

namespace Korvane.Platform.Tests;

/// <summary>A scene with one of everything that the renderer draws.</summary>
internal sealed class Diorama
{
    private static readonly Mesh Buildings =
        (DioramaModels.Hangar.Turned(0, -20, 0).At(-11, Plateau, 1) + DioramaModels.Helipad.At(-1, Plateau, -9)).Build();

    public Diorama()
    {
        var stage = Layers.Named("Preview");
        // All layers but the stage's: were that layer 3, the mask would lack just the bit of value
        // 8. The preview camera has the opposite mask.
        Camera = new SceneObject().Add(new Camera { CullingMask = ~(1 << stage) });
        Watch(new(0, 0, -4), from: new(-8, 40, -56));

        Ground.ToScenery();
        Water.ToScenery(material: Materials.Water);
        Props.ToScenery();
        Buildings.ToScenery();
        DioramaModels.Tower(aim: 230).At(6, Plateau, 4);
        DioramaModels.Tower(aim: 250).At(15, Plateau, -2);
        Helicopter = DioramaModels.Helicopter().At(-4, 8, -17).Turned(8, 50, 0);

        var preview = new RenderTarget(300, 200);
        DioramaModels.Helicopter().At(0, -100, 0).Turned(0, 130, 0).OnLayer(stage);
        new SceneObject().At(-0.4f, -95.4f, -11).Turned(16, 0, 0)
            .Add(new Camera { Target = preview, CullingMask = 1 << stage, Background = Color.Clear, Lighting = Lighting.Studio, FieldOfView = 30 });

        new UiObject().With(new Canvas()).Holding(
            Card(300, new(preview)).Pinned(Align.BottomRight, -16, 16),
            Card(200, ModelSprite.Of(() => DioramaModels.Tower(aim: 0))).Pinned(Align.BottomLeft, 16, 16));
    }

    public Camera Camera { get; }

    public SceneObject Helicopter { get; }

    public void Watch(Vector3 point, Vector3 from) => Camera.Owner.At(from).LookAt(point);

    private static UiObject Card(float width, Sprite picture) => new UiObject().Sized(width, 200)
        .With(new Image { Color = Color.Hex(0x16212E, 0.9f) })
        .Holding(new UiObject().Stretched().With(new Image { Sprite = picture }));
}
