/*
 * Tells an observer which enemy's view died; the view can be null, so observers must check it.
 */
using Korvane.Play.Views;

namespace Korvane.Play.Notifiers;

public interface IEnemyDeadObserver
{
    void OnEnemyDead(ActorView? enemyView);
}

public sealed class EnemyDeadNotifier : NotifierBase<IEnemyDeadObserver, ActorView?>
{
    protected override void NotifyImpl(IEnemyDeadObserver observer, ActorView? enemyView) => observer.OnEnemyDead(enemyView);
}
