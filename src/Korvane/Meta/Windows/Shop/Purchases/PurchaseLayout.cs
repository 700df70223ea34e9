namespace Korvane.Meta.Windows.Shop;

/// <summary>What every dialog that sells one product has.</summary>
public abstract class PurchaseLayout : Behaviour
{
    /// <summary>Covers the background.</summary>
    public required Button CloseBack { get; init; }

    public required Button CancelButton { get; init; }
    public required ButtonBuyLayout BuyHardButton { get; init; }

    /// <summary>Holds the product.</summary>
    public required SceneObject NormalState { get; init; }

    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
}

public sealed class AdditionalPurchaseLayout : PurchaseLayout
{
    public required Image NeedItemIcon { get; init; }

    /// <summary>The amount that the pack gives.</summary>
    public required Label NeedItemValue { get; init; }

    /// <summary>Takes the place of <see cref="PurchaseLayout.NormalState"/> while there is no pack to offer.</summary>
    public required SceneObject NoPackState { get; init; }
}

public class DropInfoLayout : PurchaseLayout
{
    public required Image Icon { get; init; }
    public required Label Title { get; init; }

    /// <summary>Holds the lines of the table.</summary>
    public required UiObject PossibleItems { get; init; }
}

public sealed class ChestInfoLayout : DropInfoLayout
{
    public required Image GuaranteedItemIcon { get; init; }
    public required Label GuaranteedItemCount { get; init; }
}
