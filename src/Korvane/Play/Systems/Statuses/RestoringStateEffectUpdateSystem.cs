using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Also puts the base value back at the end of every frame, so a change lasts only while its effect does.</summary>
public abstract class RestoringStateEffectUpdateSystem(
    Matcher<GameEntity> kind, Matcher<GameEntity> baseValue, Matcher<GameEntity> current)
    : StateEffectUpdateSystem(kind, baseValue, current), ICleanupStep
{
    public void Cleanup()
    {
        foreach (var target in Targets)
            Restore(target);
    }

    protected abstract void Restore(GameEntity target);
}
