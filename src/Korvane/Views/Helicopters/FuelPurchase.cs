namespace Korvane.Views;

/// <summary>Buying the fuel that a flight lacks. Nothing is sent from here: the flight's own request buys it.</summary>
public static class FuelPurchase
{
    /// <summary>One unit of the price buys <paramref name="rate"/> of fuel, and a remainder below that is free.</summary>
    public static int PriceOf(int lacking, int rate) => Maths.FloorToInt((float)lacking / Math.Max(1, rate));

    /// <summary>Asks the player, and sends them to the offers if they cannot pay.</summary>
    /// <param name="cost">Filled with what the flight will take, by item.</param>
    /// <param name="onAgreed">Runs once the player has agreed to a price that they can pay.</param>
    public static void Offer(UserHelicopter helicopter, Dictionary<string, int> cost, Action onAgreed)
    {
        var fuel = UserItemsService.Instance[StaticItems.Fuel];
        if (StaticDataService.Instance.ExchangesRateService.ExchangeItemParametersForItemId(fuel.Type) is not { } exchange)
        {
            Requirements.ShowResourceMessage(fuel, Lacking());
            return;
        }

        var currency = UserItemsService.Instance[exchange.PriceParameters.ItemId];
        currency.AskToPay("ui_text_code_not_enough_fuel_message", Price, () =>
        {
            cost.Clear();
            if (fuel.Value > 0)
                cost[fuel.Type] = Math.Min(fuel.Value, helicopter.Parameters.Fuel);
            if (Lacking() > 0)
                cost[currency.Type] = Price();
            onAgreed();
        });

        int Lacking() => Math.Max(0, helicopter.Parameters.Fuel - fuel.Value);

        int Price() => PriceOf(Lacking(), exchange.PriceParameters.Amount);
    }
}
