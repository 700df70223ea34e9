namespace Korvane.Meta.Windows.Shop;

public sealed class ProductOfferLayout : ProductBaseLayout
{
    public required Label label { get; init; }
    public required SceneObject timeFrame { get; init; }
    public required Label timeLabel { get; init; }
    public required SceneObject saleFrame { get; init; }
    public required Label saleLabel { get; init; }
    public required IReadOnlyList<Image> currencyIcon { get; init; }
    public required IReadOnlyList<Label> currencyCount { get; init; }

    /// <summary>Holds instances of <see cref="itemPrefab"/> and nothing else; they stay with the pooled slot.</summary>
    public required SceneObject additionalFrame { get; init; }

    /// <summary>Carries a <see cref="ProductOfferRewardItemLayout"/>.</summary>
    public required Template itemPrefab { get; init; }
}

public sealed class ProductOfferRewardItemLayout : Behaviour
{
    public required Image itemIcon { get; init; }
}
