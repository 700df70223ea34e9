namespace Korvane.Play.Hud;

public sealed class EffectIconLayout : Behaviour
{
    public required Image Icon { get; init; }
    public required Label XText { get; init; }
    public required Label CountText { get; init; }

    /// <summary>Holds the two labels, which tell the number of stacks.</summary>
    public required SceneObject Count { get; init; }
}
