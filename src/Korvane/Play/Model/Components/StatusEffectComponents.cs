/*
 * Describes one application of an effect by the components put together on an entity: a target, a
 * value, a marker for what is changed and a marker for how the value is worked in. The markers
 * hold no data, so their presence alone carries the meaning. As an application does not outlast
 * its frame, a lasting effect has to be applied again and again.
 */
namespace Korvane.Play.Model;

public sealed class StatusEffectTargetIdComponent : IComponent
{
    /// <summary>
    /// A shared key, because several applications may have the same target in one frame.
    /// </summary>
    [SharedKey]
    public int TargetId;
}

public sealed class StatusEffectValueComponent : IComponent
{
    /// <summary>
    /// Its meaning depends on the behaviour marker beside it: 0.2 is an amount with the additive
    /// one, but 20 percent of the base with the multiplying one.
    /// </summary>
    public float Value;
}

public sealed class StatusEffectStructureMaximumComponent : IComponent;

public sealed class StatusEffectStructureCurrentComponent : IComponent;

/// <summary>
/// ImmortalComponent holds for one frame only, so lasting protection needs a new application in
/// each frame.
/// </summary>
public sealed class StatusEffectImmortalComponent : IComponent;

public sealed class StatusEffectDamageComponent : IComponent;

public sealed class StatusEffectRateOfFireComponent : IComponent;

public sealed class StatusEffectKineticResistComponent : IComponent;

public sealed class StatusEffectThermalResistComponent : IComponent;

public sealed class StatusEffectExplosiveResistComponent : IComponent;

public sealed class StatusEffectAmmoReloadRateCurrentComponent : IComponent;

public sealed class StatusEffectOverheatDownRateCurrentComponent : IComponent;

public sealed class StatusEffectBulletSpeedComponent : IComponent;

public sealed class StatusEffectApplyDamageComponent : IComponent;

public sealed class StatusEffectApplyDamageDirectComponent : IComponent;

public sealed class StatusEffectDeactivationComponent : IComponent;

public sealed class StatusEffectEnergyCurrentComponent : IComponent;

public sealed class StatusEffectEnergyRecoveryComponent : IComponent;

public sealed class StatusEffectEnergyMaximumComponent : IComponent;

public sealed class StatusEffectEnergyPointComponent : IComponent;

public sealed class StatusEffectCritChanceComponent : IComponent;

public sealed class StatusEffectCritMultComponent : IComponent;

public sealed class StatusEffectShieldComponent : IComponent;

/// <summary>
/// The value counts as it is: 20 on a base of 100 gives 120, for which the multiplying behaviour
/// needs 0.2.
/// </summary>
public sealed class StatusEffectBehaviourAddComponent : IComponent;

/// <summary>The value is a fraction by which the base grows.</summary>
public sealed class StatusEffectBehaviourMultComponent : IComponent;

/// <summary>Whose damage per second scales a relative damage.</summary>
public sealed class StatusEffectCasterIdComponent : IComponent
{
    public int CasterId;
}

/// <summary>One application of an effect. It lives until the end of the frame.</summary>
public sealed class StatusEffectComponent : IComponent;
