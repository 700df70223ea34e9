namespace Korvane.Effects;

/// <summary>An effect that reaches from one point to another.</summary>
public class Fx : PooledFxSettings
{
    public float Delay { get; init; }
    public float Duration { get; init; }
}
