namespace Korvane.Engine.Rendering;

/// <summary>The sun, the sky and the haze that a camera films under. The defaults are a warm, clear afternoon.</summary>
public sealed record Lighting
{
    public static Lighting Day { get; } = new();

    /// <summary>For a model shown on its own to a camera that looks along +Z: lit from the top left, without haze.</summary>
    public static Lighting Studio { get; } = new()
    {
        ToSun = new(-0.5f, 0.75f, -0.55f),
        SkyLight = new(0.7f, 0.75f, 0.86f),
        GroundLight = new(0.48f, 0.48f, 0.54f),
        Sun = new(0.62f, 0.54f, 0.4f),
        HazeStrength = 0,
    };

    /// <summary>The direction in which the sun stands; of any length.</summary>
    public Vector3 ToSun { get; init; } = new(-0.58f, 0.73f, -0.36f);

    public Color Sun { get; init; } = new(0.57f, 0.46f, 0.26f);

    /// <summary>The ambient light on faces that look up.</summary>
    public Color SkyLight { get; init; } = new(0.6f, 0.68f, 0.82f);

    /// <summary>The ambient light on faces that look down.</summary>
    public Color GroundLight { get; init; } = new(0.58f, 0.56f, 0.56f);

    public Color Zenith { get; init; } = Color.Hex(0x3F8FDB);

    /// <summary>The colour of the low sky and of the haze.</summary>
    public Color Horizon { get; init; } = Color.Hex(0xC4E6F2);

    /// <summary>The distance from the camera at which the haze begins.</summary>
    public float HazeStart { get; init; } = 100;

    /// <summary>The distance at which the haze reaches <see cref="HazeStrength"/>.</summary>
    public float HazeEnd { get; init; } = 700;

    public float HazeStrength { get; init; } = 1;

    public bool HasShadows { get; init; } = true;
}
