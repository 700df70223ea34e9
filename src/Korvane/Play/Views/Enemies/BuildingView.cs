using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

public sealed class BuildingView(
    int id, BuildingVisualSettings visual, SceneObject parent, EnemyNotifiers enemyNotifiers, BuildingNotifiers notifiers)
    : EnemyStructureView(id, visual, parent, enemyNotifiers)
{
    public BuildingNotifiers BuildingNotifiers => notifiers;
}
