/*
 * Signals a tick without data; EffectUpdateSystem raises it after applying a ticking effect.
 */
namespace Korvane.Play.Notifiers;

public interface ITickObserver
{
    void OnTick();
}

public sealed class TickNotifier : NotifierBase<ITickObserver>
{
    protected override void NotifyImpl(ITickObserver observer) => observer.OnTick();
}
