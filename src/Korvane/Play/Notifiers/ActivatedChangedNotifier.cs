namespace Korvane.Play.Notifiers;

public interface IActivatedChangedObserver
{
    /// <summary>Told every frame, whether or not the value changed.</summary>
    void OnActivatedChanged(bool isActivated);
}

public sealed class ActivatedChangedNotifier : NotifierBase<IActivatedChangedObserver, bool>
{
    protected override void NotifyImpl(IActivatedChangedObserver observer, bool isActivated) =>
        observer.OnActivatedChanged(isActivated);
}
