/*
 * Forwards a position to an observer; the bundles for enemies, health bars and the helicopter's
 * model carry it.
 */
namespace Korvane.Play.Notifiers;

public interface IPositionChangedObserver
{
    void OnPositionChanged(Vector3 position);
}

public sealed class PositionChangedNotifier : NotifierBase<IPositionChangedObserver, Vector3>
{
    protected override void NotifyImpl(IPositionChangedObserver observer, Vector3 position) =>
        observer.OnPositionChanged(position);
}
