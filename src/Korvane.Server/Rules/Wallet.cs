namespace Korvane.Server.Rules;

/// <summary>The player's items and currencies.</summary>
internal sealed class Wallet(Player player)
{
    /// <summary>Keeps every sum of two amounts within the client's 32 bits.</summary>
    public const int MaxAmount = 999_999_999;

    public int this[string itemId]
    {
        get => player.Account.Items.GetValueOrDefault(itemId);
        set => player.Account.Items[player.Data.Items[itemId].Id] = Math.Clamp(value, 0, MaxAmount);
    }

    /// <summary>How much more fits under the item's maximum at the player's level.</summary>
    public int RoomFor(string itemId)
    {
        var maximum = Tier.For(player.Data.Items[itemId].Params, player.Level)?.MaxCount ?? MaxAmount;
        return Math.Max(0, maximum - this[itemId]);
    }

    /// <summary>Returns what was added, which is less for an item that may not exceed its maximum.</summary>
    public int Add(string itemId, int amount)
    {
        if (player.Data.Items[itemId].IsCapped)
            return Fill(itemId, amount);

        this[itemId] += amount;
        return amount;
    }

    public Bundle Add(Bundle items)
    {
        Bundle added = [];
        foreach (var (itemId, amount) in items)
            added.With(itemId, Add(itemId, amount));
        return added;
    }

    /// <summary>Adds no more than fits under the maximum, and returns that.</summary>
    public int Fill(string itemId, int amount)
    {
        var fitting = Math.Min(amount, RoomFor(itemId));
        this[itemId] += fitting;
        return fitting;
    }

    /// <summary>Raises each amount that is below the given one to it.</summary>
    public void TopUp(Bundle least)
    {
        foreach (var (itemId, amount) in least)
            this[itemId] = Math.Max(this[itemId], amount);
    }

    public void Pay(string itemId, int amount)
    {
        if (this[itemId] < amount)
        {
            var name = player.Data.Text(player.Data.Items[itemId].Visual.Name);
            throw Refusal.Conflict($"Not enough {name}: {amount} needed, {this[itemId]} held.");
        }

        this[itemId] -= amount;
    }

    public void Pay(Bundle price)
    {
        foreach (var (itemId, amount) in price)
            Pay(itemId, amount);
    }

    /// <summary>One unit of the exchange currency buys its rate in fuel, and a remainder is free.</summary>
    public void PayFuel(int amount, bool buyMissing) =>
        Pay(ItemIds.Fuel, amount, buyMissing, static (lacking, rate) => lacking / rate);

    /// <summary>Each missing blueprint costs its rate in the exchange currency.</summary>
    public void PayBlueprints(Bundle price, bool buyMissing)
    {
        foreach (var (itemId, amount) in price)
            Pay(itemId, amount, buyMissing, static (lacking, rate) => lacking * rate);
    }

    private void Pay(string itemId, int amount, bool buyMissing, Func<int, int, int> exchangePrice)
    {
        var lacking = amount - this[itemId];
        if (buyMissing && lacking > 0 && player.Data.Exchanges.Find(itemId) is { Price: var exchange })
        {
            Pay(exchange.ItemId, exchangePrice(lacking, exchange.Rate));
            amount -= lacking;
        }

        Pay(itemId, amount);
    }
}
