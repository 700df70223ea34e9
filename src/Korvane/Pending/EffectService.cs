/*
 * AddEffect returns -1 for every request and keeps nothing; RemoveEffect names its effect by
 * effect id and target.
 */
namespace Korvane.Play.Effects;

public sealed class EffectService : Service<EffectService>
{
    public void PreloadVisualSettings() { }

    public void UnloadVisualSettings() { }

    public void AddExtraBonus() { }

    public int AddEffect(AddEffectData data) => -1;

    public void RemoveEffect(RemoveEffectData data) { }
}
