namespace Korvane.Content.Effects;

/// <summary>The colours that are laid over whole models.</summary>
public static class Coats
{
    private static readonly Curve Rise = Curve.Linear((0, 0), (1, 1));
    private static readonly Curve Fall = Curve.Linear((0, 1), (1, 0));

    /// <summary>A tower waking up: two red blinks.</summary>
    public static FxSurface Activate { get; } = new()
    {
        Name = "surface_activate",
        Color = Hues.Red,
        FadeIn = Rise,
        Value = Curve.Smooth((0, 1), (0.5f, 0.15f), (1, 1)),
        FadeOut = Fall,
        FadeInDuration = 0.1f,
        Duration = 0.3f,
        FadeOutDuration = 0.3f,
    };

    public static FxSurface LevelUp { get; } =
        Blink("surface_level_up", Hues.Yellow.Lighter(0.4f), fadeIn: 0.2f, hold: 0.25f, fadeOut: 0.7f);

    public static FxSurface Hit { get; } = Blink("surface_hit", Color.White, fadeIn: 0, hold: 0.04f, fadeOut: 0.12f);

    /// <summary>An enemy inside the circle of an ability that is being aimed.</summary>
    public static FxSurface Select { get; } = Held("surface_select", Hues.Orange.WithAlpha(0.6f));

    /// <summary>A coat that stays until it is killed. The colour's alpha is its strength.</summary>
    internal static FxSurface Held(string name, Color color) => Blink(name, color, fadeIn: 0.15f, hold: 0, fadeOut: 0.2f);

    private static FxSurface Blink(string name, Color color, float fadeIn, float hold, float fadeOut) => new()
    {
        Name = name,
        Color = color,
        FadeIn = Rise,
        FadeOut = Fall,
        FadeInDuration = fadeIn,
        Duration = hold,
        FadeOutDuration = fadeOut,
    };
}
