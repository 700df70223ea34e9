namespace Korvane.Engine.Rendering;

/// <summary>Irregularity for models and maps, from -1 to 1. It is the same in every run and draws on no dice.</summary>
public static class ValueNoise
{
    /// <summary>A value that has nothing to do with its neighbours'.</summary>
    public static float White(int x, int y, int seed = 0)
    {
        var hash = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77 ^ (uint)seed * 0xC2B2AE3D;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 13) * 0x297A2D39;
        return (hash ^ hash >> 16) / (float)int.MaxValue - 1;
    }

    /// <summary>The same for points that coincide, so that faces which share a corner agree.</summary>
    public static float White(Vector3 point, int seed = 0)
    {
        // The offset keeps round numbers away from the edges of the cells.
        var cell = Vector3.Round(point * 256 + new Vector3(0.137f));
        return White((int)cell.X + 7919 * (int)cell.Y, (int)cell.Z, seed);
    }

    /// <summary>A <see cref="White(Vector3, int)"/> value for each axis.</summary>
    public static Vector3 Offset(Vector3 point, int seed = 0) =>
        new(White(point, 3 * seed), White(point, 3 * seed + 1), White(point, 3 * seed + 2));

    /// <summary>Gentle swells about <paramref name="size"/> apart; each further octave adds some of half the size.</summary>
    public static float Smooth(Vector2 point, float size, int seed = 0, int octaves = 1)
    {
        var (x, y) = (Maths.FloorToInt(point.X / size), Maths.FloorToInt(point.Y / size));
        var (across, along) = (Maths.SmoothStep(point.X / size - x), Maths.SmoothStep(point.Y / size - y));
        var value = Maths.Lerp(
            Maths.Lerp(White(x, y, seed), White(x + 1, y, seed), across),
            Maths.Lerp(White(x, y + 1, seed), White(x + 1, y + 1, seed), across),
            along);
        return octaves > 1 ? Maths.Lerp(value, Smooth(point, size / 2, seed + 101, octaves - 1), 0.35f) : value;
    }
}
