/*
 * Assembles the base's scene: named containers that start empty, apart from the fog under the
 * terrain, with a camera rig, a stage for models and the music. Build creates the camera settings
 * first, hands them to the rig and then publishes everything through a MetaLayout. The fog is
 * worked out from the player's blocks at the moment of building, so this scene, unlike a fixed
 * one, depends on the services' state when it is made.
 */
using Korvane.Content.Effects;
using Korvane.Content.Sounds;
using Korvane.Meta;
using Korvane.Meta.Views;

namespace Korvane.Content.Maps;

/// <summary>What the base has on any map: its camera, its fog, its music and the stage for the windows' models.</summary>
public static class BaseScene
{
    internal const float CameraYaw = 46;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(MetaScene.SceneName, Build);
        // Registered under the same name as the scene, so that the preparation belongs to the
        // template above.
        library.AddPreparation(MetaScene.SceneName, Mist.Prepare);
    }

    private static SceneObject Build()
    {
        // One object serves both the layout and the rig. GroundGrip writes the dragging speed into
        // it on every late update, so giving either side a copy would cut the two apart.
        var settings = CameraSettings();
        return new SceneObject()
            .Holding(
                new SceneObject("Terrain").Holding(FogOverBlocks()).As(out var terrain),
                new SceneObject("Blocks").As(out var blocks),
                new SceneObject("Slots").As(out var slots),
                new SceneObject("Towers").As(out var towers),
                new SceneObject("Buildings").As(out var buildings),
                new SceneObject("Dwellings").As(out var dwellings),
                CameraRig(settings, out var camera),
                ModelStage.Build(out var stage),
                Music().As(out var music))
            .With(new MetaLayout
            {
                CameraSettings = settings,
                TerrainContainer = terrain,
                BlocksContainer = blocks,
                SlotsContainer = slots,
                TowersContainer = towers,
                BuildingsContainer = buildings,
                DwellingsContainer = dwellings,
                CameraLayout = camera,
                ObjectRender = stage,
                Music = music,
            });
    }

    // A notch of the wheel is a pinch of 10, so it zooms by 7 units.
    private static MetaCameraSettings CameraSettings() => new()
    {
        SwipeBorder = 30,
        LerpSpeed = 14,
        Distance = 66,
        Height = 66,
        Rotation = CameraYaw,
        CircleRadius = 70,
        StartCameraPosition = new(-19.4f, -38.5f),
        MinZoom = 26,
        MinBorderZoom = 32,
        MaxBorderZoom = 130,
        MaxZoom = 145,
        ZoomSpeed = 0.7f,
        ZoomFrictionFactorMin = 1.2f,
        ZoomFrictionFactorMax = 0.5f,
        BackZoomDelay = 0.35f,
    };

    private static SceneObject CameraRig(MetaCameraSettings settings, out CameraLayout layout)
    {
        // The map brings the sun and the sky; the haze has to begin further off than in a raid.
        var light = Lighting.Day with { HazeStart = 170, HazeEnd = 1000 };
        // GroundGrip reads this field of view from the camera to work out how much ground is in
        // sight. At 30 degrees and a distance of 100 the view is about 54 units high, so a
        // narrower angle also slows the dragging.
        var camera = new Camera { FieldOfView = 30, NearPlane = 4, Lighting = light };
        return new SceneObject("CameraRig")
            .Holding(
                new SceneObject("Camera").With(camera),
                new SceneObject("TargetMain").As(out var main),
                new SceneObject("TargetLerp").As(out var lerp))
            .With(new CameraLayout { Camera = camera, TargetMain = main, TargetLerp = lerp }, out layout)
            .With(new GroundGrip(layout, settings));
    }

    /// <summary>
    /// Falls back to map 0 without a player's state, and to no blocks at all without static data.
    /// </summary>
    private static SceneObject FogOverBlocks()
    {
        var mapId = PlayerStateService.Current?.UserLevelService.MapId ?? 0;
        var blocks = StaticDataService.Current?.MapsService.AllBlocksForMapId(mapId) ?? [];

        // Cloud that is cleared everywhere shows nothing, but would still be drawn over the whole screen.
        var isAllOpen = blocks.All(block =>
            PlayerStateService.Instance.UserBlocksService.UserBlocks.GetValueOrDefault(block.Id)?.State == UserBlockState.unlock);
        // An empty list of blocks also counts as all open, because All is true for it, so no cloud
        // is laid. A block without an entry counts as closed. A single closed block is enough to
        // pass the positions of all the blocks, the open ones included.
        return Fog.Over(isAllOpen ? [] : [.. blocks.Select(block => block.Position.XZ)]);
    }

    /// <summary>
    /// Both sounds sit on one object, so switching it on or off through the layout's Music governs
    /// the sea as well as the tune.
    /// </summary>
    private static SceneObject Music() => new SceneObject("Music")
        .With(new SoundSource(SoundNames.BaseMusic) { Fade = 1 })
        .With(new SoundSource(SoundNames.Sea) { Fade = 1 });
}
