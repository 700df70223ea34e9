namespace Korvane.Services.UserData;

/// <summary>The look of the window that tells what a product may contain.</summary>
public class BaseProductInfoSettings : SettingsAsset;

public sealed class ChestProductInfoSettings : BaseProductInfoSettings
{
    public required Sprite chestIcon { get; init; }

    public required string ChestModelPath { get; init; }
}
