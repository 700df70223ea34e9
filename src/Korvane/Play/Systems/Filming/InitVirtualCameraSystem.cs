/*
 * Wakes the map's camera rig from the pool and puts a view of it on the cameras entity, through
 * which VirtualCameraSystem reaches the rig. A rig that cannot be woken stops initialisation.
 * TearDown gives the rig back to the pool.
 */
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class InitVirtualCameraSystem : IInitializeStep, ITearDownStep
{
    private readonly int _mapId = World.BattleData.MapId;
    private SceneObject? _virtualCameras;

    public void Initialize()
    {
        var path = World.Maps.VirtualCamerasForBlockId(_mapId)?.PrefabPath ?? "";
        _virtualCameras = World.Game.pool.Pool.Awake(path, World.Layout.VirtualCameraContainer)
            ?? throw new InvalidOperationException($"Map {_mapId} has no camera rig.");

        var notifier = new AnimationChangedNotifier();
        World.Game.isVirtualCameras = true;
        World.Cameras.ReplaceAnimationChangedNotifier(notifier);
        World.Cameras.ReplaceViewId(ViewService.Instance.CreateVirtualCameraView(_virtualCameras, notifier));
        World.Cameras.View<VirtualCameraView>()?.DisableWinAnimation();
    }

    public void TearDown()
    {
        // Covers a tear-down without a rig, and clearing the field keeps a second call from
        // returning the same rig twice.
        if (_virtualCameras is not null)
        {
            World.Game.pool.Pool.Sleep(_virtualCameras);
            _virtualCameras = null;
        }
    }
}
