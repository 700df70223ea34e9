/*
 * Assembles the scene that battles share and registers it along with the camera rig, which is a
 * separate template. Build makes the main camera, the model stage, the music and a set of empty
 * containers, then hands them out through a PlayLayout. The rig is not placed here: the scene only
 * offers an empty container for virtual cameras.
 */
using Korvane.Content.Interface;
using Korvane.Content.Sounds;
using Korvane.Play;
using Korvane.Play.Views;

namespace Korvane.Content.Maps;

/// <summary>What every battle has, whatever its map: the camera, the music, and the containers that the views fill.</summary>
public static class BattleScene
{
    /// <summary>
    /// The camera's outline and the HighlightLayout must refer to this same target, or what is
    /// drawn into one would not show in the other. It is static, so every scene that is built
    /// shares it.
    /// </summary>
    private static readonly RenderTarget HighlightMask = new(640, 360);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(PlayScene.SceneName, Build);
        library.AddTemplate("Prefabs/Cameras/battle_rig", BattleRig.Build);
    }

    /// <summary>
    /// The music is built inactive, unlike the base's, so it stays silent until other code switches
    /// it on through the layout.
    /// </summary>
    private static SceneObject Build() =>
        new SceneObject()
            .Holding(
                new SceneObject("Camera").At(0, 40, -140).Turned(20, 0, 0)
                    .With(
                        new Camera { LeastAspect = Kit.LeastAspect, Outline = new(HighlightMask, Palette.Coins) }, out var camera)
                    .With(new CameraOperator())
                    .With(new HighlightLayout { RenderTexture = HighlightMask }),
                new SceneObject("VirtualCameras").As(out var virtualCameras),
                new SceneObject("CameraTargets").As(out var cameraTargets),
                new SceneObject("Helicopter").As(out var helicopter),
                new SceneObject("Buildings").As(out var buildings),
                new SceneObject("Bullets").As(out var bullets),
                new SceneObject("Effects").As(out var effects),
                ModelStage.Build(out var objectRender),
                new SceneObject("Music")
                    .With(new SoundSource(SoundNames.BattleMusic) { Fade = 1 })
                    .With(new SoundSource(SoundNames.Sea))
                    .Inactive()
                    .As(out var music))
            .With(new PlayLayout
            {
                Camera = camera,
                VirtualCameraContainer = virtualCameras,
                CameraTargetsContainer = cameraTargets,
                HelicopterContainer = helicopter,
                BuildingsContainer = buildings,
                BulletsContainer = bullets,
                EffectsContainer = effects,
                ObjectRender = objectRender,
                Music = music,
            });
}
