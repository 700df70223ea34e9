/*
 * Reports a shot with its speed and its target's view, which can be null, so observers must check
 * it.
 */
using Korvane.Play.Views;

namespace Korvane.Play.Notifiers;

public interface IShotObserver
{
    void OnShoot(ActorView? target, float speed);
}

public sealed class ShotNotifier : NotifierBase<IShotObserver, ActorView?, float>
{
    protected override void NotifyImpl(IShotObserver observer, ActorView? target, float speed) =>
        observer.OnShoot(target, speed);
}
