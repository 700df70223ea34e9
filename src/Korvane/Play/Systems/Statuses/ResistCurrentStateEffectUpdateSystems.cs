/*
 * Works status effects into the three resistances, kinetic, thermal and explosive, with one system
 * for each. Every system computes the current value from the base through ApplyToResist, so
 * repeated runs do not compound, and Cleanup writes the base back. The feature bundles them so
 * that they can be added as one.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class ResistCurrentStateEffectUpdateSystems : Feature
{
    public ResistCurrentStateEffectUpdateSystems() : base("ResistStateEffectUpdateSystems")
    {
        // The three touch separate components, so their order among themselves does not matter.
        Add(new KineticResistCurrentStateEffectUpdateSystem());
        Add(new ThermalResistCurrentStateEffectUpdateSystem());
        Add(new ExplosiveResistCurrentStateEffectUpdateSystem());
    }
}

/// <summary>
/// Only targets with both the base and the current kinetic component are handled.
/// </summary>
public sealed class KineticResistCurrentStateEffectUpdateSystem() : RestoringStateEffectUpdateSystem(
    GameMatcher.StatusEffectKineticResist, GameMatcher.KineticResist, GameMatcher.KineticResistCurrent)
{
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceKineticResistCurrent(values.ApplyToResist(target.kineticResist.Value));

    /// <summary>
    /// The base itself is never changed here, so it can be copied back as it is.
    /// </summary>
    protected override void Restore(GameEntity target) => target.ReplaceKineticResistCurrent(target.kineticResist.Value);
}

/// <summary>
/// Same scheme for heat: thermal effects leave the other two resistances alone.
/// </summary>
public sealed class ThermalResistCurrentStateEffectUpdateSystem() : RestoringStateEffectUpdateSystem(
    GameMatcher.StatusEffectThermalResist, GameMatcher.ThermalResist, GameMatcher.ThermalResistCurrent)
{
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceThermalResistCurrent(values.ApplyToResist(target.thermalResist.Value));

    protected override void Restore(GameEntity target) => target.ReplaceThermalResistCurrent(target.thermalResist.Value);
}

/// <summary>
/// Same scheme for explosions, with its own effect kind and pair of components.
/// </summary>
public sealed class ExplosiveResistCurrentStateEffectUpdateSystem() : RestoringStateEffectUpdateSystem(
    GameMatcher.StatusEffectExplosiveResist, GameMatcher.ExplosiveResist, GameMatcher.ExplosiveResistCurrent)
{
    protected override void Apply(GameEntity target, StatusValues values) =>
        target.ReplaceExplosiveResistCurrent(values.ApplyToResist(target.explosiveResist.Value));

    protected override void Restore(GameEntity target) => target.ReplaceExplosiveResistCurrent(target.explosiveResist.Value);
}
