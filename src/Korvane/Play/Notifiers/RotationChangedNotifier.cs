/*
 * Forwards a rotation to an observer, apart from position, so that a turn on the spot needs no
 * move.
 */
namespace Korvane.Play.Notifiers;

public interface IRotationChangedObserver
{
    void OnRotationChanged(Quaternion rotation);
}

public sealed class RotationChangedNotifier : NotifierBase<IRotationChangedObserver, Quaternion>
{
    protected override void NotifyImpl(IRotationChangedObserver observer, Quaternion rotation) =>
        observer.OnRotationChanged(rotation);
}
