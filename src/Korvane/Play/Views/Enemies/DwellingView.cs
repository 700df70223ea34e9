/*
 * Behaves as a plain enemy structure and only adds access to the dwelling's own notifiers.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

public sealed class DwellingView(
    int id, DwellingVisualSettings visual, SceneObject parent, EnemyNotifiers enemyNotifiers, DwellingNotifiers notifiers)
    : EnemyStructureView(id, visual, parent, enemyNotifiers)
{
    public DwellingNotifiers DwellingNotifiers => notifiers;
}
