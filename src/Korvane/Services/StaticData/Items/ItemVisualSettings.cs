namespace Korvane.Services.StaticData;

public sealed class ItemVisualSettings : SettingsAsset
{
    /// <summary>In reward lists and item cells.</summary>
    public Sprite? IconReward { get; init; }

    /// <summary>The small one beside prices.</summary>
    public Sprite? IconRequirement { get; init; }

    /// <summary>On generator bubbles and blueprint requirements.</summary>
    public Sprite? IconGenerator { get; init; }

    public Sprite? IconGiftReward { get; init; }
    public Sprite? IconStoreReward { get; init; }
    public bool ShowInInventory { get; init; }
}
