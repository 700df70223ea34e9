using Korvane.Play.Model;

namespace Korvane.Play.Systems;

internal static class StatusEffects
{
    /// <summary>Makes the status effect of one application of an effect.</summary>
    public static void ApplyStateEffect(GameEntity effect)
    {
        var (type, value) = (effect.effectStatusType.Value, effect.effectValue.Value);
        var status = World.Game.CreateEntity();
        status.isStatusEffect = true;
        status.ReplaceStatusEffectTargetId(effect.effectTargetId.TargetId);

        if (EffectDamage.Of(type) is { } damage)
        {
            MarkDamage(status, damage, value, effect.effectCasterId.CasterId);
        }
        else if (MarkKind(status, type))
        {
            status.ReplaceStatusEffectValue(value);
            MarkBehaviour(status, type);
        }

        if (type == StatusEffectTypes.Shield && effect.hasEffectDurationCurrent)
        {
            status.ReplaceEffectDurationBase(effect.effectDurationCurrent.Value);
        }
    }

    private static void MarkDamage(GameEntity status, EffectDamage damage, float value, int casterId)
    {
        status.ReplaceDamage(value);
        status.isStatusEffectApplyDamageDirect = damage.IsDirect;
        status.isStatusEffectApplyDamage = !damage.IsDirect;
        if (!damage.IsDirect)
        {
            status.ReplaceDamageType(damage.Type);
        }

        if (damage.IsRelative)
        {
            status.ReplaceStatusEffectCasterId(casterId);
        }
    }

    /// <returns>Whether a status of this kind carries a value.</returns>
    private static bool MarkKind(GameEntity status, StatusEffectTypes type)
    {
        switch (type)
        {
            case StatusEffectTypes.AddStructureMax or StatusEffectTypes.MultStructureMax:
                return status.isStatusEffectStructureMaximum = true;
            case StatusEffectTypes.AddStructureCurr or StatusEffectTypes.MultStructureCurr:
                return status.isStatusEffectStructureCurrent = true;
            case StatusEffectTypes.AddExplosiveResist:
                return status.isStatusEffectExplosiveResist = true;
            case StatusEffectTypes.AddKineticResist:
                return status.isStatusEffectKineticResist = true;
            case StatusEffectTypes.AddThermalResist:
                return status.isStatusEffectThermalResist = true;
            case StatusEffectTypes.AddAllResists:
                status.isStatusEffectExplosiveResist = status.isStatusEffectKineticResist = true;
                return status.isStatusEffectThermalResist = true;
            case StatusEffectTypes.AddEnergyCurr:
                return status.isStatusEffectEnergyCurrent = true;
            case StatusEffectTypes.AddEnergyMax:
                return status.isStatusEffectEnergyMaximum = true;
            case StatusEffectTypes.MultEnergyRecoveryTime:
                return status.isStatusEffectEnergyRecovery = true;
            case StatusEffectTypes.AddEnergyPoint:
                return status.isStatusEffectEnergyPoint = true;
            case StatusEffectTypes.AddDamage or StatusEffectTypes.MultDamage:
                return status.isStatusEffectDamage = true;
            case StatusEffectTypes.AddCritChance:
                return status.isStatusEffectCritChance = true;
            case StatusEffectTypes.AddCritMult:
                return status.isStatusEffectCritMult = true;
            case StatusEffectTypes.MultRateOfFire:
                return status.isStatusEffectRateOfFire = true;
            case StatusEffectTypes.AddBulletSpeed:
                return status.isStatusEffectBulletSpeed = true;
            case StatusEffectTypes.AmmoReloadRateCurrent:
                return status.isStatusEffectAmmoReloadRateCurrent = true;
            case StatusEffectTypes.OverheatDownRateCurrent:
                return status.isStatusEffectOverheatDownRateCurrent = true;
            case StatusEffectTypes.Shield:
                return status.isStatusEffectShield = true;
            default:
                status.isStatusEffectDeactivation = type == StatusEffectTypes.Deactivation;
                status.isStatusEffectImmortal = type == StatusEffectTypes.Immortal;
                return false;
        }
    }

    private static void MarkBehaviour(GameEntity status, StatusEffectTypes type)
    {
        status.isStatusEffectBehaviourMult = type is StatusEffectTypes.MultStructureMax or StatusEffectTypes.MultStructureCurr
            or StatusEffectTypes.MultEnergyRecoveryTime or StatusEffectTypes.MultDamage or StatusEffectTypes.MultRateOfFire;
        status.isStatusEffectBehaviourAdd = !status.isStatusEffectBehaviourMult && type is not (StatusEffectTypes.AddEnergyPoint
            or StatusEffectTypes.AmmoReloadRateCurrent or StatusEffectTypes.OverheatDownRateCurrent or StatusEffectTypes.Shield);
    }
}
