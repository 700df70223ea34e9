/*
 * Shows the blueprints held against the price of one helicopter, on a layout that stays hidden
 * until Show is called. Show binds the view to a helicopter and its cost item, whose update event
 * then keeps the amounts current through RefreshAmounts. Hide ends that binding, and Cleanup
 * removes the tooltip as well.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class BlueprintsRequirementLayout : Behaviour
{
    public required Image Icon { get; init; }
    public required Label CurrentItemValue { get; init; }
    public required Label RequrementItemValue { get; init; }
    public required Slider ItemSlider { get; init; }
    public required Button BlueprintButton { get; init; }
}

/// <summary>How many of the blueprints that unlock a helicopter the player has gathered.</summary>
public sealed class BlueprintsRequirementView : IView<BlueprintsRequirementLayout>
{
    private UserItem? _costItem;
    private HelicopterConstructionItemView? _helicopter;

    public BlueprintsRequirementView(BlueprintsRequirementLayout layout)
    {
        Layout = layout;
        layout.Owner.Active = false;
    }

    public BlueprintsRequirementLayout Layout { get; }

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup()
    {
        UnsubscribeTooltip();
        Hide();
    }

    public void Show(HelicopterConstructionItemView helicopter)
    {
        // Show may be called again without Hide, so the previous item is let go first; otherwise
        // its changes would go on refreshing this view.
        _costItem?.EventUserItemUpdated -= RefreshAmounts;
        Layout.Owner.Active = true;
        _helicopter = helicopter;
        _costItem = helicopter.GetCostItem();
        _costItem?.EventUserItemUpdated += RefreshAmounts;
        if (_costItem?.Icons is { } icons)
            Layout.Icon.Sprite = icons.IconGenerator;

        RefreshAmounts();
        TooltipsService.Instance.SubscribeItemTooltip(Layout.BlueprintButton, _costItem);
    }

    public void Hide()
    {
        Layout.Owner.Active = false;
        _costItem?.EventUserItemUpdated -= RefreshAmounts;
        _helicopter = null;
        _costItem = null;
    }

    /// <summary>
    /// Goes through Current with a null check, so cleanup also works when there is no tooltip
    /// service.
    /// </summary>
    public void UnsubscribeTooltip() => TooltipsService.Current?.UnsubscribeTooltip(Layout.BlueprintButton);

    private void RefreshAmounts()
    {
        var held = _costItem?.Value ?? 0;
        Layout.CurrentItemValue.Text = held.ToString();
        // Only the first item of the price is shown.
        if (_helicopter?.Helicopter.CostParameters?.Items is [var price, ..])
        {
            Layout.RequrementItemValue.Text = $"/{price.Cost}";
            // The cast makes this a fractional division: 15 held at a price of 60 puts the slider
            // at 0.25.
            Layout.ItemSlider.Value = (float)held / price.Cost;
        }
        else
        {
            Layout.RequrementItemValue.Text = "?";
        }
    }
}
