namespace Korvane.Effects;

/// <summary>A colour laid over a model. Each curve gives its strength over one phase, from 0 to 1; times are seconds.</summary>
public sealed class FxSurface : SettingsAsset
{
    /// <summary>Without one the surface's default overlay is used.</summary>
    public Material? Material { get; init; }

    public Color Color { get; init; } = Color.White;
    public Curve FadeIn { get; init; } = Curve.Constant(1);
    public Curve Value { get; init; } = Curve.Constant(1);
    public Curve FadeOut { get; init; } = Curve.Constant(1);
    public float Delay { get; init; }
    public float FadeInDuration { get; init; }

    /// <summary>0 holds the start of <see cref="Value"/> until the effect is killed.</summary>
    public float Duration { get; init; }

    public float FadeOutDuration { get; init; }
}
