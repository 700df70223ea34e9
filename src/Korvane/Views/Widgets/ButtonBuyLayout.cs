namespace Korvane.Views;

public sealed class CostLayout : Behaviour
{
    public required Image Icon { get; init; }
    public required Label Text { get; init; }
}

/// <summary>A button with a price, coloured by whether the player can pay it.</summary>
public sealed class ButtonBuyLayout : Behaviour
{
    public required Button Button { get; init; }

    /// <summary>Every block shows the same price.</summary>
    public required IReadOnlyList<CostLayout> Costs { get; init; }

    public required Color UnavailableColor { get; init; }
    public required Color BaseColor { get; init; }

    /// <summary>What pays.</summary>
    public UserItem? Item { get; private set; }

    public int Cost { get; private set; }

    public void SetActive(bool active) => Owner.Active = active;

    public void ShowRequirements(UserItem? item, int cost)
    {
        (Item, Cost) = (item, cost);
        for (var i = 0; i < Costs.Count; i++)
        {
            Costs[i].Owner.Active = cost > 0;
            if (cost > 0)
                Fill(Costs[i]);
        }
    }

    /// <summary>Shows the first entry only.</summary>
    public void ShowRequirements(CostParameters? cost) => ShowFirst(cost?.Items);

    /// <inheritdoc cref="ShowRequirements(CostParameters?)"/>
    public void ShowRequirements(NewCostParameters? cost) => ShowFirst(cost?.Items);

    public void RefreshRequirements()
    {
        if (Item is not null)
            ShowRequirements(Item, Cost);
    }

    /// <summary>How much the player lacks; negative with more than enough.</summary>
    public int GetNotEnoughItem() => Item is null ? 0 : Cost - Item.Value;

    /// <summary>True when the player can pay; otherwise offers what is lacking for sale.</summary>
    public bool CheckPrice() => Item?.CheckPrice(Cost) ?? true;

    /// <summary>What the lacking part costs in exchange; null when nothing lacks or the item has no rate.</summary>
    public ItemCost? GetItemToExchange()
    {
        var lacking = GetNotEnoughItem();
        var rate = StaticDataService.Instance.ExchangesRateService.ExchangeItemParametersForItemId(Item?.Type);
        return lacking > 0 && rate is { PriceParameters: var price }
            ? ItemCost.Create(price.ItemId, lacking * Math.Max(1, price.Amount))
            : null;
    }

    private void ShowFirst(List<ItemCost>? entries)
    {
        if (entries is [var first, ..])
        {
            ShowRequirements(UserItemsService.Instance.ItemForType(first.ItemId), first.Cost);
            return;
        }

        Item = null;
        foreach (var block in Costs)
            block.Owner.Active = false;
    }

    private void Fill(CostLayout block)
    {
        block.Icon.Owner.Active = Item is not null;
        if (Item is null)
            return;

        block.Icon.ShowRequirementIcon(Item);
        block.Text.Text = UiUtils.GetValueString(Cost);
        block.Text.Color = GetNotEnoughItem() > 0 ? UnavailableColor : BaseColor;
    }
}
