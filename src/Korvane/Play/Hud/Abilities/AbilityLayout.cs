namespace Korvane.Play.Hud;

public sealed class AbilityLayout : Behaviour
{
    public required Button Button { get; init; }
    public required PointerEvents EventTrigger { get; init; }
    public required Image IconNormal { get; init; }
    public required Image IconUnavailable { get; init; }
    public required Image IconDown { get; init; }

    /// <summary>A marker for each bar of energy that the ability may cost.</summary>
    public required IReadOnlyList<AbilityEnergySlotLayout> AbilityEnergySlotsLayout { get; init; }
}

public sealed class AbilityEnergySlotLayout : Behaviour
{
    public required SceneObject FullSlot { get; init; }
}
