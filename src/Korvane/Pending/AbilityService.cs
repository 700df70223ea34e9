/*
 * Accepts ability starts, aimed either at a list of view ids or at a position, and statistics
 * reports; the bodies are empty, so a call has no effect.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Effects;

public sealed class AbilityService : Service<AbilityService>
{
    public void StartAbility(string abilityId, int casterViewId, int[] targetsViewIds, DeathNotifier? deathNotifier) { }

    public void StartAbility(string abilityId, int casterViewId, Vector3 position, DeathNotifier? deathNotifier) { }

    public void SendStatistic(string abilityId, string helicopterId, int helicopterLevel) { }
}
