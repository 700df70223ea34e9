namespace Korvane.Services.StaticData;

/// <summary>The backgrounds of a group's consumables, in the small and the large view.</summary>
public sealed class ConsumablesGroupVisualSettings : SettingsAsset
{
    public Sprite? SmallBack { get; init; }
    public Sprite? BigBack { get; init; }
}
