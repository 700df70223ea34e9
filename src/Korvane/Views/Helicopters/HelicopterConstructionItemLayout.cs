/*
 * Holds the four looks of a construction card, one for each pairing of enough or not enough with
 * selected or unselected. A look's Refresh compares what the player holds with the main cost and
 * writes texts, bar and icon. It does not decide which look is visible; the card's view does that.
 */
namespace Korvane.Views;

public sealed class HelicopterConstructionItemLayout : Behaviour
{
    public required HelicopterConstructionItemStateLayout EnoughSelected { get; init; }
    public required HelicopterConstructionItemStateLayout EnoughUnselected { get; init; }
    public required HelicopterConstructionItemStateLayout NotEnoughSelected { get; init; }
    public required HelicopterConstructionItemStateLayout NotEnoughUnselected { get; init; }

    public UiObject RectTransform => (UiObject)Owner;
}

/// <summary>One whole look of the card of a helicopter that is still to be built.</summary>
public sealed class HelicopterConstructionItemStateLayout : Behaviour
{
    public required Button ActionButton { get; init; }
    public required Label ItemCurrent { get; init; }
    public required Label ItemRequired { get; init; }
    public required Slider Progress { get; init; }
    public required Image Icon { get; init; }

    public void Refresh(HelicopterStaticParameters helicopter)
    {
        // Without cost parameters the pattern does not match, so the amounts and the bar are left
        // alone and just the icon is set.
        if (helicopter.CostParameters?.GetMainCost() is var (itemId, cost))
        {
            var held = UserItemsService.Instance.AmountOf(itemId);
            ItemRequired.Text = "/" + UiUtils.GetValueString(cost);
            ItemCurrent.Text = UiUtils.GetValueString(held);
            // The cast keeps the fraction: 15 held of 60 gives 0.25, where whole-number division
            // would give 0.
            Progress.Value = (float)held / cost;
        }

        Icon.Sprite = HelicopterCards.IconOf(helicopter);
    }
}
