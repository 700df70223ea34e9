/*
 * Signals a hit without data, so observers learn only that it happened.
 */
namespace Korvane.Play.Notifiers;

public interface IHitObserver
{
    void OnHit();
}

public sealed class HitNotifier : NotifierBase<IHitObserver>
{
    protected override void NotifyImpl(IHitObserver observer) => observer.OnHit();
}
