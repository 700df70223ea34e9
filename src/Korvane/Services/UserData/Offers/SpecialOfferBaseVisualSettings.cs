namespace Korvane.Services.UserData;

/// <summary>The look of a special offer. The asset's class chooses the window that shows it.</summary>
public class SpecialOfferBaseVisualSettings : SettingsAsset
{
    public required Sprite BackgroundWindow { get; init; }

    public required Sprite MetaHudButton { get; init; }
}

public sealed class SpecialOfferItemsVisualSettings : SpecialOfferBaseVisualSettings;

public sealed class SpecialOfferHelicopterVisualSettings : SpecialOfferBaseVisualSettings
{
    public Template? HelicopterPrefab { get; init; }

    public string? HelicopterPrefabKey { get; private set; }

    public void PresetKeys(string path) =>
        HelicopterPrefabKey = HelicopterPrefab is null ? null : VisualAssets.PoolKey(path, HelicopterPrefab);
}
