/*
 * Argument of EffectService.AddEffect; as a record, it compares by value.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Effects;

public sealed record AddEffectData(
    string EffectId, int TargetViewId, bool IsHelicopter, int HealthBarViewId, TickNotifier TickNotifier);
