namespace Korvane.Engine;

/// <summary>The one source of chance, which tests seed.</summary>
public static class Rng
{
    public static Random Source { get; internal set; } = new();

    /// <summary>From 0 to 1.</summary>
    public static float Value => Source.NextSingle();

    public static Vector2 InsideUnitCircle => Direction * MathF.Sqrt(Value);

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector3 OnUnitSphere
    {
        get
        {
            var z = Range(-1f, 1f);
            return new(Direction * MathF.Sqrt(1 - z * z), z);
        }
    }

    private static Vector2 Direction
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            return new(cos, sin);
        }
    }

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>Below <paramref name="end"/>; an empty range gives <paramref name="min"/>.</summary>
    public static int Range(int min, int end) => end <= min ? min : Source.Next(min, end);
}
