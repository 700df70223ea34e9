/*
 * Base view of an effect; TargetViewId is get-only, is never assigned and reads as zero.
 */
namespace Korvane.Play.Views;

public abstract class EffectView : View
{
    public int TargetViewId { get; }
}
