/*
 * Creates an entity with a view for each camera target of the battle's map, or none if the map has
 * no list. VirtualCameraSystem later finds them by target id.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

public sealed class InitCameraTargetsSystem : IInitializeStep
{
    private readonly int _mapId = World.BattleData.MapId;

    public void Initialize()
    {
        foreach (var target in World.Maps.AllCameraTargetsForMapId(_mapId) ?? [])
        {
            var notifier = new PositionChangedNotifier();
            var entity = World.Game.CreateEntity();
            entity.ReplaceCameraTarget(target.Id);
            entity.ReplaceEntityId(World.NextId());
            entity.ReplacePositionCurrent(target.Position);
            entity.ReplacePositionChangedNotifier(notifier);
            entity.ReplaceViewId(
                ViewService.Instance.CreateCameraTargetView(World.Layout.CameraTargetsContainer, notifier, true));
            entity.LinkView();
            // The view was created without a position and is told it here, so this follows its
            // creation.
            notifier.Notify(target.Position);
        }
    }
}
