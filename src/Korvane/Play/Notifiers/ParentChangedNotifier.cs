/*
 * Passes the parent scene object to an observer; the helicopter model's bundle carries it beside
 * position and rotation.
 */
namespace Korvane.Play.Notifiers;

public interface IParentChangedObserver
{
    void OnParentChanged(SceneObject parent);
}

public sealed class ParentChangedNotifier : NotifierBase<IParentChangedObserver, SceneObject>
{
    protected override void NotifyImpl(IParentChangedObserver observer, SceneObject parent) => observer.OnParentChanged(parent);
}
