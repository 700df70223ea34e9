namespace Korvane.Engine.Cameras;

/// <summary>Shakes every <see cref="CameraOperator"/> when asked to. The shake outlasts the source's object.</summary>
/// <param name="amplitude">How far the camera is thrown at first, in world units.</param>
public sealed class ImpulseSource(float amplitude = 0.25f, float seconds = 0.45f) : Behaviour
{
    private const float BaseHertz = 7;

    private static readonly List<(double Start, float Seconds, float Amplitude, float Hertz)> Impulses = [];

    static ImpulseSource() => Statics.OnReset(Impulses.Clear);

    public float FrequencyGain { get; set; } = 1;

    public void GenerateImpulse()
    {
        ForgetSpent();
        Impulses.Add((Frame.Time, seconds, amplitude, BaseHertz * FrequencyGain));
    }

    /// <summary>
    /// The present displacement in the picture's plane. The strongest impulse decides, so a salvo adds up to no more.
    /// </summary>
    internal static Vector3 Shake()
    {
        ForgetSpent();
        var (strength, phase) = (0f, 0f);
        foreach (var impulse in Impulses)
        {
            var age = (float)(Frame.Time - impulse.Start);
            var left = impulse.Amplitude * MathF.Pow(1 - age / impulse.Seconds, 2);
            if (left > strength)
                (strength, phase) = (left, age * impulse.Hertz * MathF.Tau);
        }

        return new Vector3(0.6f * MathF.Sin(phase * 0.73f), -MathF.Sin(phase), 0) * strength;
    }

    private static void ForgetSpent() => Impulses.RemoveAll(static impulse => Frame.Time >= impulse.Start + impulse.Seconds);
}
