/*
 * Forwards a position to an observer's OnCenterAimPositionChanged; the enemy detection bundle and
 * the tutorial target bundle both carry this notifier.
 */
namespace Korvane.Play.Notifiers;

public interface ICenterAimPositionChangedObserver
{
    void OnCenterAimPositionChanged(Vector3 position);
}

public sealed class CenterAimPositionChangedNotifier : NotifierBase<ICenterAimPositionChangedObserver, Vector3>
{
    protected override void NotifyImpl(ICenterAimPositionChangedObserver observer, Vector3 position) =>
        observer.OnCenterAimPositionChanged(position);
}
