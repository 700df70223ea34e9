/*
 * Files one damage request per status and run for DoDamageSystem, which follows later in the
 * frame. The two sealed classes supply the matcher and say whether the damage is direct, that is,
 * whether it bypasses resists.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Turns the status effects that deal damage into damage requests.</summary>
public abstract class StatusDamageSystem(Matcher<GameEntity> kind, bool isDirect) : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _statuses = World.Group(kind);

    public void Execute()
    {
        foreach (var status in _statuses)
        {
            var targetId = status.statusEffectTargetId.TargetId;
            if (World.Find(targetId) is not { hasStructureCurrent: true })
                continue;

            // With a caster the stored value is relative and is converted through that caster;
            // without one it is the damage itself.
            var damage = status.hasStatusEffectCasterId
                ? EffectDamage.CalculateRelativeDamage(status.damage.Value, status.statusEffectCasterId.CasterId)
                : status.damage.Value;
            // The damage type is read only for indirect damage, so a direct status needs no such
            // component.
            var request = World.RequestDamage(targetId, damage, isDirect ? ResistType.none : status.damageType.Value);
            request.isDamageDirection = isDirect;
            request.isAbilityDamage = true;
        }
    }
}

public sealed class ApplyDamageStateEffectUpdateSystem()
    : StatusDamageSystem(GameMatcher.StatusEffectApplyDamage, isDirect: false);

public sealed class ApplyDamageDirectionStateEffectUpdateSystem()
    : StatusDamageSystem(GameMatcher.StatusEffectApplyDamageDirect, isDirect: true);
