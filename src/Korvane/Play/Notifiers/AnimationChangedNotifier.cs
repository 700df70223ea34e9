/*
 * Carries every kind of animator change as one flat message. Both value arguments are passed
 * whatever the type, so an observer has to look at the type to know which of them applies.
 */
namespace Korvane.Play.Notifiers;

public enum AnimationType
{
    Simple,
    BoolValue,
    TriggerValue,
    FloatValue,
}

public interface IAnimationChangedObserver
{
    /// <summary><paramref name="state"/> is the hash of an animator's state or parameter.</summary>
    void OnAnimationChanged(AnimationType type, int state, bool boolValue, float floatValue);
}

public sealed class AnimationChangedNotifier : NotifierBase<IAnimationChangedObserver, AnimationType, int, bool, float>
{
    protected override void NotifyImpl(
        IAnimationChangedObserver observer, AnimationType type, int state, bool boolValue, float floatValue) =>
        observer.OnAnimationChanged(type, state, boolValue, floatValue);
}
