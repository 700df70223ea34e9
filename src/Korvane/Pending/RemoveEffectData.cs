/*
 * Names an effect by its id and target view, not by the number AddEffect returns.
 */
namespace Korvane.Play.Effects;

public sealed record RemoveEffectData(string EffectId, int TargetViewId);
