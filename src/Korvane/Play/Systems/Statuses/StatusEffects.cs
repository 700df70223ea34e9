/*
 * Turns one application of an effect into a status entity of its own, tied to the effect's target
 * by id. ApplyStateEffect picks the route by type: damage goes through MarkDamage, Deactivation
 * and Immortal get a kind flag alone, and other types that are not inert get a value, a kind and a
 * behaviour. The kind flags put a status into the groups that StatusTotals sums. The behaviour
 * flags tell StatusValues.With whether the value counts as an addition or as a multiplier.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

internal static class StatusEffects
{
    /// <summary>Makes the status effect of one application of an effect.</summary>
    public static void ApplyStateEffect(GameEntity effect)
    {
        var type = effect.effectStatusType.Value;
        var value = effect.effectValue.Value;
        // The entity is made before the type is looked at, so a type that matches none of the
        // branches still leaves one, with only the status flag and the target id.
        var status = World.Game.CreateEntity();
        status.isStatusEffect = true;
        status.ReplaceStatusEffectTargetId(effect.effectTargetId.TargetId);

        if (EffectDamage.Of(type) is { } damage)
        {
            MarkDamage(status, damage, value, effect.effectCasterId.CasterId);
        }
        else if (type is StatusEffectTypes.Deactivation or StatusEffectTypes.Immortal)
        {
            // These two are either on or off. They carry no statusEffectValue, so they must not be
            // summed through StatusValues.With, which reads it.
            MarkKind(status, type);
        }
        else if (!IsInert(type))
        {
            status.ReplaceStatusEffectValue(value);
            MarkKind(status, type);
            MarkBehaviour(status, type);
        }

        // The effect's current duration becomes the base duration of the shield. A shield from an
        // effect without one gets no duration here.
        if (type == StatusEffectTypes.Shield && effect.hasEffectDurationCurrent)
            status.ReplaceEffectDurationBase(effect.effectDurationCurrent.Value);
    }

    private static void MarkDamage(GameEntity status, EffectDamage damage, float value, int casterId)
    {
        status.ReplaceDamage(value);
        // Exactly one of the two flags is set, and only indirect damage carries a damage type.
        status.isStatusEffectApplyDamageDirect = damage.IsDirect;
        status.isStatusEffectApplyDamage = !damage.IsDirect;
        if (!damage.IsDirect)
            status.ReplaceDamageType(damage.Type);

        if (damage.IsRelative)
            status.ReplaceStatusEffectCasterId(casterId);
    }

    /// <summary>These act before a flight begins, if at all.</summary>
    private static bool IsInert(StatusEffectTypes type) => type is StatusEffectTypes.None
        or StatusEffectTypes.AddEnergyStart or StatusEffectTypes.AddFuelCost or StatusEffectTypes.Negotiation;

    /// <summary>
    /// A type that is not named here ends up with no kind flag and enters none of the sums, so a
    /// new type needs its line.
    /// </summary>
    private static void MarkKind(GameEntity status, StatusEffectTypes type)
    {
        status.isStatusEffectStructureMaximum = type is StatusEffectTypes.AddStructureMax or StatusEffectTypes.MultStructureMax;
        status.isStatusEffectStructureCurrent = type is StatusEffectTypes.AddStructureCurr or StatusEffectTypes.MultStructureCurr;
        // AddAllResists sets three flags on the same entity: a value of 0.1 counts as 0.1 in the
        // explosive, the kinetic and the thermal sum.
        status.isStatusEffectExplosiveResist = type is StatusEffectTypes.AddExplosiveResist or StatusEffectTypes.AddAllResists;
        status.isStatusEffectKineticResist = type is StatusEffectTypes.AddKineticResist or StatusEffectTypes.AddAllResists;
        status.isStatusEffectThermalResist = type is StatusEffectTypes.AddThermalResist or StatusEffectTypes.AddAllResists;
        status.isStatusEffectEnergyCurrent = type is StatusEffectTypes.AddEnergyCurr;
        status.isStatusEffectEnergyMaximum = type is StatusEffectTypes.AddEnergyMax;
        status.isStatusEffectEnergyRecovery = type is StatusEffectTypes.MultEnergyRecoveryTime;
        status.isStatusEffectEnergyPoint = type is StatusEffectTypes.AddEnergyPoint;
        status.isStatusEffectDamage = type is StatusEffectTypes.AddDamage or StatusEffectTypes.MultDamage;
        status.isStatusEffectCritChance = type is StatusEffectTypes.AddCritChance;
        status.isStatusEffectCritMult = type is StatusEffectTypes.AddCritMult;
        status.isStatusEffectRateOfFire = type is StatusEffectTypes.MultRateOfFire;
        status.isStatusEffectBulletSpeed = type is StatusEffectTypes.AddBulletSpeed;
        status.isStatusEffectAmmoReloadRateCurrent = type is StatusEffectTypes.AmmoReloadRateCurrent;
        status.isStatusEffectOverheatDownRateCurrent = type is StatusEffectTypes.OverheatDownRateCurrent;
        status.isStatusEffectDeactivation = type is StatusEffectTypes.Deactivation;
        status.isStatusEffectImmortal = type is StatusEffectTypes.Immortal;
        status.isStatusEffectShield = type is StatusEffectTypes.Shield;
    }

    private static void MarkBehaviour(GameEntity status, StatusEffectTypes type)
    {
        status.isStatusEffectBehaviourMult = type is StatusEffectTypes.MultStructureMax or StatusEffectTypes.MultStructureCurr
            or StatusEffectTypes.MultEnergyRecoveryTime or StatusEffectTypes.MultDamage or StatusEffectTypes.MultRateOfFire;
        // Add is what remains once Mult is known, so Mult has to be assigned first. The four types
        // excluded here get neither flag and count only in StatusValues.Sum. In
        // StatusValues.ApplyTo a base of 100 with an addition of 10 and a multiplier of 0.5 gives
        // (100 + 10) * 1.5 = 165.
        status.isStatusEffectBehaviourAdd = !status.isStatusEffectBehaviourMult && type is not (StatusEffectTypes.AddEnergyPoint
            or StatusEffectTypes.AmmoReloadRateCurrent or StatusEffectTypes.OverheatDownRateCurrent or StatusEffectTypes.Shield);
    }
}
