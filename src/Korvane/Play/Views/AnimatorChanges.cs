/*
 * Translates each kind of animation change into the one animator call that carries it out, reading
 * only the value that the kind needs.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

internal static class AnimatorChanges
{
    /// <summary>Carries out what an <see cref="AnimationChangedNotifier"/> asks for.</summary>
    public static void Apply(this Animator animator, AnimationType type, int state, bool boolValue, float floatValue)
    {
        switch (type)
        {
            // Here the number picks a state to play; in the cases below it picks a parameter.
            case AnimationType.Simple:
                animator.Play(state);
                break;
            case AnimationType.BoolValue:
                animator.SetBool(state, boolValue);
                break;
            case AnimationType.TriggerValue:
                animator.SetTrigger(state);
                break;
            case AnimationType.FloatValue:
                animator.SetFloat(state, floatValue);
                break;
        }
    }
}
