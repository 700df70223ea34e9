/*
 * Switches the state-driven camera on only while there is a helicopter, points the child cameras
 * at it, then carries out the shots that modifier entities ask for. The general aim comes before
 * the cuts, so that a cut's own targets stand.
 */
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Points the rig at the flying helicopter and switches its shots as the waypoints say.</summary>
public sealed class VirtualCameraSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _groupModifiers = World.Group(GameMatcher.VirtualCameraModifier);
    private SceneObject? _currentCameraTarget;

    public void Execute()
    {
        if (World.Cameras.View<VirtualCameraView>()?.Layout is not { } rig)
            return;

        rig.StateDrivenCamera.Enabled = World.Helicopter is not null;
        if (World.Helicopter?.View<HelicopterView>()?.CameraTargetTransform is not { } helicopter)
            return;

        // Done only when the transform changes. On every step it would undo the targets that Cut
        // gave to single cameras.
        if (helicopter != _currentCameraTarget)
        {
            _currentCameraTarget = helicopter;
            FollowWithEveryCamera(rig, helicopter);
        }

        foreach (var entity in _groupModifiers)
            Cut(rig, entity.virtualCameraModifier, helicopter);
    }

    private static void FollowWithEveryCamera(VirtualCamerasLayout rig, SceneObject target)
    {
        foreach (var camera in rig.StateDrivenCamera.ChildCameras.Where(camera => camera.Enabled))
            camera.LookAt = camera.Follow = target;
    }

    private static void Cut(VirtualCamerasLayout rig, VirtualCameraModifierComponent shot, SceneObject helicopter)
    {
        var state = Animator.FullHash(shot.State);
        // Instructions know their state by hash, not by name. A state without an instruction
        // leaves the targets alone but is still played below.
        if (rig.StateDrivenCamera.Instructions.FirstOrDefault(each => each.FullHash == state)?.Camera is { } camera)
        {
            camera.Follow = FindTarget(shot.BodyTargetId) ?? helicopter;
            camera.LookAt = FindTarget(shot.AimTargetId) ?? helicopter;
        }

        rig.Animator.Play(shot.State);
    }

    /// <summary>
    /// A negative id means no target. That, an unknown id and a target without a view all give
    /// null, and the caller then uses the helicopter.
    /// </summary>
    private static SceneObject? FindTarget(int id) =>
        id < 0 ? null : World.Game.GetEntityWithCameraTarget(id)?.View<View>()?.GetTransform();
}
