/*
 * Sets the shield, its maximum and its duration on the target of each shield status. This happens
 * for as long as the status entity exists, so what was absorbed in between is filled up again.
 * ShieldUpdateSystem does the counting down.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Raises shields. They do not add up: of several in one frame the last one holds.</summary>
public sealed class StateEffectShieldUpdateSystem : IExecuteStep
{
    private const float DefaultDuration = 1;

    private readonly EntityGroup<GameEntity> _statuses = World.Group(GameMatcher.StatusEffectShield);

    public void Execute()
    {
        foreach (var status in _statuses)
        {
            // Only entities that already carry a Shield component, even one at 0, can be shielded.
            if (World.Find(status.statusEffectTargetId.TargetId) is { hasShield: true } target)
            {
                target.ReplaceShield(status.statusEffectValue.Value);
                target.ReplaceShieldMaximum(status.statusEffectValue.Value);
                target.ReplaceShieldDuration(status.hasEffectDurationBase ? status.effectDurationBase.Value : DefaultDuration);
                target.NotifyShield(1);
            }
        }
    }
}
