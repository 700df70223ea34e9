namespace Korvane.Play.Model;

/// <summary>The progress of a cast, in seconds. Even an instant cast takes one frame with a positive time.</summary>
public sealed class AbilityDelay(float delay)
{
    public float Max { get; } = Math.Max(delay, float.Epsilon);

    public float Current { get; set; }

    public float Percent => Math.Clamp(Current / Max, 0, 1);
}
