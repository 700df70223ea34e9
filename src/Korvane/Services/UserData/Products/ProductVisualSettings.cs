namespace Korvane.Services.UserData;

/// <summary>Which of the shop's slot templates shows a product.</summary>
public enum ProductVisualType
{
    Gift,
    Drop,
    Chest,
    Soft,
    Hard,
    Fuel,
    Offer,
}

/// <summary>How much of a shop column a product takes.</summary>
public enum ProductSizeType
{
    Small,
    Big,
}

public sealed class ProductVisualSettings : SettingsAsset
{
    public required ProductVisualType VisualType { get; init; }

    public required Sprite Icon { get; init; }

    public ProductSizeType SizeType { get; init; }

    /// <summary>The template of the chest that the product comes in, if it does.</summary>
    public string? ChestModelPath { get; init; }
}
