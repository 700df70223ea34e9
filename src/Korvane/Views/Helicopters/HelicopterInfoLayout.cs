/*
 * Gathers the widgets of the helicopter info window and of one ability row, without logic of their
 * own. HelicopterInfoWindow binds both close buttons to the same action, writes the labels, and
 * puts one row under Abilities for each active ability.
 */
namespace Korvane.Views;

public sealed class HelicopterInfoLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }

    public required Label AttackType { get; init; }
    public required Label Structure { get; init; }
    public required Label Dps { get; init; }
    public required Label Attack { get; init; }
    public required Label CritChance { get; init; }
    public required Label CritMult { get; init; }
    public required Label KineticResist { get; init; }
    public required Label ThermalResist { get; init; }
    public required Label ExplosiveResist { get; init; }

    public required Label AbilitiesTitle { get; init; }

    /// <summary>The parent of the ability rows.</summary>
    public required SceneObject Abilities { get; init; }
}

/// <summary>
/// Taken from a pool for one ability, so the window that takes it also has to release it.
/// </summary>
public sealed class HelicopterInfoAbilityLayout : Behaviour
{
    public required Label AnilityName { get; init; }
    public required Label AnilityDesciription { get; init; }
    public required Image AbilityImage { get; init; }
}
