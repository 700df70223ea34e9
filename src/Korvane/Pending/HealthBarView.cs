/*
 * Abstract health bar view; its effects placeholder is null, so callers must check it.
 */
namespace Korvane.Play.Views;

public abstract class HealthBarView : View
{
    public SceneObject? GetEffectsPlaceHolder() => null;
}
