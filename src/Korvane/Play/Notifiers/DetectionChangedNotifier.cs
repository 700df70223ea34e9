/*
 * Passes the detected flag to an observer as given; EnemyDetectNorifiers carries it beside the aim
 * position and death.
 */
namespace Korvane.Play.Notifiers;

public interface IDetectionChangedObserver
{
    void OnDetectionChanged(bool isDetected);
}

public sealed class DetectionChangedNotifier : NotifierBase<IDetectionChangedObserver, bool>
{
    protected override void NotifyImpl(IDetectionChangedObserver observer, bool isDetected) =>
        observer.OnDetectionChanged(isDetected);
}
