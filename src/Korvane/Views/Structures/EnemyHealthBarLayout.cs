namespace Korvane.Views;

public sealed class EnemyHealthBarLayout : Behaviour
{
    /// <summary>Behind <see cref="Structure"/>: what the unit has before the damage that is on its way lands.</summary>
    public required Slider StructurePre { get; init; }

    public required Slider Structure { get; init; }
    public required Slider CastBar { get; init; }
    public required UiObject Transform { get; init; }

    /// <summary>Holds the icons of status effects, and nothing else.</summary>
    public required UiObject EffectsContainer { get; init; }
}
