namespace Korvane.Play.Notifiers;

public interface ISelectObserver
{
    /// <summary>Whether the area ability being aimed would reach the enemy.</summary>
    void OnSelect(bool select);
}

public sealed class SelectNotifier : NotifierBase<ISelectObserver, bool>
{
    protected override void NotifyImpl(ISelectObserver observer, bool select) => observer.OnSelect(select);
}
