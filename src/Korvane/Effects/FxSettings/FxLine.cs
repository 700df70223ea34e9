namespace Korvane.Effects;

/// <summary>A line between two objects, drawn by the template's <see cref="LineRenderer"/>.</summary>
public sealed class FxLine : PooledFxSettings
{
    public float Delay { get; init; }

    /// <summary>0 is until killed.</summary>
    public float Duration { get; init; }
}
