namespace Korvane.Play.Systems;

/// <summary>The kind of damage that an effect deals. A relative one is a share of its caster's damage per second.</summary>
internal readonly record struct EffectDamage(ResistType Type, bool IsRelative)
{
    public bool IsDirect => Type == ResistType.none;

    public static EffectDamage? Of(StatusEffectTypes status) => status switch
    {
        StatusEffectTypes.ApplyFlatDamageDirect => new(ResistType.none, IsRelative: false),
        StatusEffectTypes.ApplyFlatDamageExplosive => new(ResistType.explosive, IsRelative: false),
        StatusEffectTypes.ApplyFlatDamageKinetic => new(ResistType.kinetic, IsRelative: false),
        StatusEffectTypes.ApplyFlatDamageThermal => new(ResistType.thermal, IsRelative: false),
        StatusEffectTypes.ApplyRelativeDamageDirect => new(ResistType.none, IsRelative: true),
        StatusEffectTypes.ApplyRelativeDamageExplosive => new(ResistType.explosive, IsRelative: true),
        StatusEffectTypes.ApplyRelativeDamageKinetic => new(ResistType.kinetic, IsRelative: true),
        StatusEffectTypes.ApplyRelativeDamageThermal => new(ResistType.thermal, IsRelative: true),
        _ => null,
    };

    /// <summary>With the caster gone or unarmed, the value counts as it stands.</summary>
    public static float CalculateRelativeDamage(float value, int casterId) =>
        World.Find(casterId) is { hasDamageCurrent: true, hasRateOfFireCurrent: true } caster
            ? value * caster.damageCurrent.Value * caster.rateOfFireCurrent.Value
            : value;
}
