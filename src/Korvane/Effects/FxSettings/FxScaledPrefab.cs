namespace Korvane.Effects;

/// <summary>A beam: a template stretched along its +Z from the shooter to the target. A duration of 0 is until killed.</summary>
public sealed class FxScaledPrefab : Fx
{
    /// <summary>The template's length when it is not scaled.</summary>
    public float ReferenceLength { get; init; } = 1;
}
