/*
 * Shows a building, and plays a different death effect when no building is left standing.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Systems;

namespace Korvane.Play.Views;

public sealed class BuildingView(
    int id, BuildingVisualSettings visual, SceneObject parent, EnemyNotifiers enemyNotifiers, BuildingNotifiers notifiers)
    : EnemyStructureView(id, visual, parent, enemyNotifiers)
{
    private readonly EntityGroup<GameEntity> _standing =
        World.Game.GetGroup(GameMatcher.EnemyBuilding.NoneOf(GameMatcher.Death));

    public BuildingNotifiers BuildingNotifiers => notifiers;

    /// <summary>
    /// Read by OnDeath in the base class. The group is live, so the count is that of the moment of
    /// death.
    /// </summary>
    protected override FxSimple? DeathFx => _standing.Count == 0 ? visual.FallFxSettings : base.DeathFx;
}
