/*
 * Tells an observer to stop the cast effect; it has no data, so the observer must know which one
 * runs.
 */
namespace Korvane.Play.Notifiers;

public interface IStopAbilityCastEffectObserver
{
    void OnStopAbilityCastEffect();
}

public sealed class StopAbilityCastEffectNotifier : NotifierBase<IStopAbilityCastEffectObserver>
{
    protected override void NotifyImpl(IStopAbilityCastEffectObserver observer) => observer.OnStopAbilityCastEffect();
}
