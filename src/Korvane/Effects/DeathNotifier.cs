/*
 * Passes a death on to an observer by calling its OnDeath.
 */
namespace Korvane.Effects;

public interface IDeathObserver
{
    void OnDeath();
}

public sealed class DeathNotifier : NotifierBase<IDeathObserver>
{
    protected override void NotifyImpl(IDeathObserver observer) => observer.OnDeath();
}
