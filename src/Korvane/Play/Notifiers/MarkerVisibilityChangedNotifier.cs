/*
 * Passes a visibility flag to an observer as given; TargetTutorialNotifiers carries it beside the
 * aim position and death notifiers.
 */
namespace Korvane.Play.Notifiers;

public interface IMarkerVisibilityChangedObserver
{
    void OnMarkerVisibilityChanged(bool isVisible);
}

public sealed class MarkerVisibilityChangedNotifier : NotifierBase<IMarkerVisibilityChangedObserver, bool>
{
    protected override void NotifyImpl(IMarkerVisibilityChangedObserver observer, bool isVisible) =>
        observer.OnMarkerVisibilityChanged(isVisible);
}
