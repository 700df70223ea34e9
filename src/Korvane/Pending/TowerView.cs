/*
 * Enemy view of a tower; SetEntityId takes an id and does not store it.
 */
namespace Korvane.Play.Views;

public abstract class TowerView : EnemyView
{
    public void SetEntityId(int entityId) { }
}
