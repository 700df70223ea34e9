/*
 * Passes -1 to the ActorView constructor; of the methods here, subclasses can override only
 * GetCenterAim.
 */
namespace Korvane.Play.Views;

public abstract class EnemyView() : ActorView(-1)
{
    public virtual Vector3 GetCenterAim() => default;

    public bool IsVisibleForCamera() => false;

    public void SetHighlight(bool isHighlight) { }
}
