/*
 * Passes the target view to an observer's OnAiming; the target can be null, so observers must
 * allow for that.
 */
using Korvane.Play.Views;

namespace Korvane.Play.Notifiers;

public interface IAimingObserver
{
    void OnAiming(ActorView? target);
}

public sealed class AimingNotifier : NotifierBase<IAimingObserver, ActorView?>
{
    protected override void NotifyImpl(IAimingObserver observer, ActorView? target) => observer.OnAiming(target);
}
