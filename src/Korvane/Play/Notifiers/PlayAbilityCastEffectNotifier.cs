/*
 * Tells an observer to play a cast effect for the given duration; HealthBarNotifiers pairs it with
 * StopAbilityCastEffectNotifier, and both are optional there.
 */
namespace Korvane.Play.Notifiers;

public interface IPlayAbilityCastEffectObserver
{
    void OnPlayAbilityCastEffect(float duration);
}

public sealed class PlayAbilityCastEffectNotifier : NotifierBase<IPlayAbilityCastEffectObserver, float>
{
    protected override void NotifyImpl(IPlayAbilityCastEffectObserver observer, float duration) =>
        observer.OnPlayAbilityCastEffect(duration);
}
