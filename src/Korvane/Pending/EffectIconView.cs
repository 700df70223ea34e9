/*
 * Abstract icon view whose count and time calls leave no state behind.
 */
namespace Korvane.Play.Hud;

public abstract class EffectIconView : View
{
    public void UpdateCount(int count) { }

    public void ResetTime() { }
}
