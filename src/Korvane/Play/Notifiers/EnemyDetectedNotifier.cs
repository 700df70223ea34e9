/*
 * Reports an enemy's view with its detected flag, so one callback serves both finding and losing
 * it; the view can be null.
 */
using Korvane.Play.Views;

namespace Korvane.Play.Notifiers;

public interface IEnemyDetectedObserver
{
    void OnEnemyDetected(ActorView? enemyView, bool isDetected);
}

public sealed class EnemyDetectedNotifier : NotifierBase<IEnemyDetectedObserver, ActorView?, bool>
{
    protected override void NotifyImpl(IEnemyDetectedObserver observer, ActorView? enemyView, bool isDetected) =>
        observer.OnEnemyDetected(enemyView, isDetected);
}
