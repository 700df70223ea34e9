namespace Korvane.Engine.Particles;

/// <summary>Colours along 0..1. A single colour converts to a ramp that never changes.</summary>
public sealed class ColorRamp(params (float At, Color Color)[] stops)
{
    public static implicit operator ColorRamp(Color color) => new((0, color));

    /// <summary>Passes through evenly spaced colours, fading out towards the last.</summary>
    public static ColorRamp Fading(params Color[] colors)
    {
        Color[] all = [.. colors, colors[^1].WithAlpha(0)];
        return new([.. all.Select((color, i) => ((float)i / colors.Length, color))]);
    }

    /// <summary>Fades in quickly and out slowly, as smoke does.</summary>
    public static ColorRamp Swelling(Color color) =>
        new((0, color.WithAlpha(0)), (0.12f, color), (0.45f, color.WithAlpha(color.A * 0.8f)), (1, color.WithAlpha(0)));

    public Color Evaluate(float at)
    {
        for (var i = 1; i < stops.Length; i++)
        {
            if (at < stops[i].At)
                return Color.Lerp(stops[i - 1].Color, stops[i].Color, Maths.InverseLerp(stops[i - 1].At, stops[i].At, at));
        }

        return stops[^1].Color;
    }
}
