/*
 * Compares the helicopter's distance with that of the last frame and fires each waypoint that lies
 * between. Firing creates one entity per modifier, which other systems, such as
 * HelicopterStopSystem and BlocksActivateSystem, find through their groups. Cleanup destroys these
 * entities, so readers must run between this Execute and Cleanup.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Turns the modifiers of the waypoints passed in this frame into entities that last until its end.</summary>
public sealed class ModifiersSystem : IExecuteStep, ICleanupStep
{
    private readonly EntityGroup<GameEntity> _wayChanges = World.Group(GameMatcher.ChangeWay);
    private readonly EntityGroup<GameEntity> _modifiers = World.Group(GameMatcher.Modifier);
    private PreCalculateWayParameters? _currentPreCalculateWay;
    /// <summary>
    /// Distance reached in the previous run, the inclusive lower bound of the next search.
    /// </summary>
    private float _lastDistance;

    public void Execute()
    {
        // Distances count from the start of a route, so the old bound means nothing on a new one.
        if (_wayChanges.Count > 0)
        {
            _currentPreCalculateWay = World.Way;
            _lastDistance = 0;
            _modifiers.DestroyAll();
        }

        if (World.Helicopter is not { hasHelicopterMoveData: true } helicopter || _currentPreCalculateWay is not { } way)
            return;

        var distance = helicopter.helicopterMoveData.CurrentDistance;
        for (var i = 0; i < way.Waypoints.Count; i++)
        {
            var waypoint = way.Waypoints[i];
            // The lower bound is included and the upper one is not, so a waypoint fires once while
            // the distance grows. Going from 0 to 5 fires a waypoint at 0 but not one at 5; going
            // on from 5 to 9 fires that one.
            if (_lastDistance <= waypoint.Distance && waypoint.Distance < distance)
                Fire(waypoint);
        }

        _lastDistance = distance;
    }

    public void Cleanup() => _modifiers.DestroyAll();

    private static void Fire(PreCalculateWayPointParameters waypoint)
    {
        for (var i = 0; i < waypoint.Modifiers.Count; i++)
        {
            var entity = World.Game.CreateEntity();
            // Every entity gets the general Modifier component, by which Cleanup finds it. A
            // modifier type without a case below has only this component.
            entity.ReplaceModifier(waypoint.Modifiers[i].GetModifierType(), waypoint.Distance);
            switch (waypoint.Modifiers[i])
            {
                case AnimationModifier animation:
                    entity.ReplacePlayAnimation(animation.AnimationKey ?? "", animation.AnimationValue);
                    break;
                case BlockActivateModifier block:
                    entity.ReplaceBlockActivateModifier(block.BlockId, block.Activate);
                    break;
                case VirtualCameraModifier camera:
                    entity.ReplaceVirtualCameraModifier(camera.VirtualCameraState ?? "", camera.BodyTargetId, camera.AimTargetId);
                    break;
                case NextStepTutorialModifier:
                    entity.isNextStepTutorialModifier = true;
                    break;
                case DestroyEnemyBaseModifier:
                    entity.isDestroyEnemyBaseModifier = true;
                    break;
                case StopPointBlockModifier stop:
                    entity.ReplaceStopPointBlockModifier(stop.BlockId);
                    break;
            }
        }
    }
}
