namespace Korvane.Effects;

/// <summary>How a status effect looks on the unit that carries it.</summary>
public sealed class EffectSettings : SettingsAsset
{
    /// <summary>Of the effects on one unit, the highest decides the surface effect and the look of the bullets.</summary>
    public int Priority { get; init; }

    public Sprite? Icon { get; init; }
    public Color IconColor { get; init; } = Color.White;

    /// <summary>Loops at each attachment point while the status effect lasts.</summary>
    public FxSimple? Fx { get; init; }

    /// <summary>Played at each attachment point when it ends.</summary>
    public FxSimple? AfterFx { get; init; }

    [Placeholder]
    public string Placeholder { get; init; } = "";

    public FxSurface? FxSurface { get; init; }

    /// <summary>Picks a helicopter's replacement bullet; see <see cref="HelicopterVisualSettings.EffecsModifiers"/>.</summary>
    [EffectVisualModifier]
    public int Modifier { get; init; } = -1;
}
