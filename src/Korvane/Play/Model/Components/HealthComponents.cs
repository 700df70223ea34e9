/*
 * Holds what damage works against, which is shield, resists and structure, and the data of the
 * blast that a destroyed enemy leaves behind. Each resist has a base and a current value, so that
 * a passing change can go into the current one and leave the base as it was.
 */
namespace Korvane.Play.Model;

public sealed class ShieldComponent : IComponent
{
    public float Value;
}

public sealed class ShieldDurationComponent : IComponent
{
    public float Value;
}

public sealed class ShieldMaximumComponent : IComponent
{
    public float Value;
}

/// <summary>Resists are the fraction of the damage that is blocked.</summary>
public sealed class KineticResistComponent : IComponent
{
    /// <summary>
    /// With 0.25 here, 100 kinetic damage comes through as 75.
    /// </summary>
    public float Value;
}

public sealed class KineticResistCurrentComponent : IComponent
{
    public float Value;
}

public sealed class ThermalResistComponent : IComponent
{
    public float Value;
}

public sealed class ThermalResistCurrentComponent : IComponent
{
    public float Value;
}

public sealed class ExplosiveResistComponent : IComponent
{
    public float Value;
}

public sealed class ExplosiveResistCurrentComponent : IComponent
{
    public float Value;
}

public sealed class StructureCurrentComponent : IComponent
{
    /// <summary>
    /// Held apart from the maximum, so a change of one does not by itself bring the other along.
    /// </summary>
    public float Value;
}

public sealed class StructureMaximumComponent : IComponent
{
    public required StructureMaximum Value;
}

/// <summary>Holds for one frame.</summary>
public sealed class ImmortalComponent : IComponent;

/// <summary>The pending blast of a destroyed enemy against one neighbour.</summary>
public sealed class DamageAfterDeathComponent : IComponent;

public sealed class DamageAfterDeathDamageComponent : IComponent
{
    public float Value;
}

public sealed class DamageAfterDeathDelayComponent : IComponent
{
    public float Value;
}

public sealed class DamageAfterDeathTargetIdComponent : IComponent
{
    /// <summary>
    /// The entity id of the one neighbour that this blast hits; an enemy that dies beside three
    /// others needs three such blasts.
    /// </summary>
    public int Value;
}
