/*
 * Sells purchases and hands out recurring gifts, paying through the player's Wallet. Contents of
 * gifts and offers are rolled ahead and stored in the account, so a later CollectGift or Buy pays
 * out from what was stored, while a plain purchase is rolled as it is bought. CatchUp has to run
 * first, since it creates the gift entries that CollectGift reads and starts the offers that are
 * due.
 */
namespace Korvane.Server.Rules;

/// <summary>Purchases, gifts and special offers. An offer is sold as the purchase of the same id.</summary>
internal sealed class Shop(Player player)
{
    /// <summary>
    /// Read afresh on each use, because Tutorial.ResetAct replaces the player's account object.
    /// </summary>
    private Account Account => player.Account;

    private GameData Data => player.Data;

    /// <summary>As they would be handed over now.</summary>
    public IEnumerable<(string Id, Offer Offer)> ActiveOffers =>
        from offer in Account.Offers
        where IsActive(offer.Value)
        select (offer.Key, offer.Value with { Rewards = player.Drops.Useful(offer.Value.Rewards) });

    public void CatchUp()
    {
        foreach (var gift in Data.Gifts.Where(gift => !Account.Gifts.ContainsKey(gift.Id)))
        {
            // The client knows only the last collection, so the first delay is dressed up as one.
            var collectedAt = Account.CreatedAt.Plus(gift.DelayInitialSec - gift.DelayAfterConsumeSec - 1);
            // With delays of 60 and 300 seconds this gives creation minus 241, so CollectGift's
            // strict comparison first passes 60 seconds after creation.
            Account.Gifts[gift.Id] = new(collectedAt, player.Drops.Roll(gift.DropId));
        }

        foreach (var schedule in Data.Offers.Where(IsDue))
            MakeOffer(schedule.Id, schedule.DurationSec);
    }

    /// <summary>
    /// Replaces any earlier offer of the same id, with its end counted from now.
    /// </summary>
    public void MakeOffer(string id, int seconds) =>
        Account.Offers[id] = new(player.Now, player.Now.Plus(seconds), ContentsOf(Data.Purchases[id]));

    public Bundle Buy(string id)
    {
        var purchase = Data.Purchases.Requested(id);
        var contents = Data.OfferIds.Contains(id) ? TakeOffer(id) : ContentsOf(purchase);
        player.Wallet.Pay(purchase.Cost.Id, purchase.Cost.Cost);
        return player.Wallet.Add(contents);
    }

    public Bundle CollectGift(string id)
    {
        var record = Data.Gifts.Requested(id);
        var gift = Account.Gifts[id];
        Refusal.Unless(player.Now > gift.CollectedAt.Plus(record.DelayAfterConsumeSec), "The gift is not ready.");
        // The next gift is rolled now, while the one read above is paid out.
        Account.Gifts[id] = new(player.Now, player.Drops.Roll(record.DropId));
        return player.Wallet.Add(gift.Items);
    }

    /// <summary>An offer ends early when the player has come by what it is for.</summary>
    private bool IsActive(Offer offer) => !offer.Bought && player.Now <= offer.EndsAt && AreUseful(offer.Rewards.Keys);

    /// <summary>
    /// The pause runs from the offer's end even if it was bought earlier; one never made has no
    /// pause to wait for.
    /// </summary>
    private bool IsDue(OfferSchedule schedule) =>
        !player.Tutorial.IsRunning
        && player.Level >= schedule.PlayerLevel
        && (Account.Offers.GetValueOrDefault(schedule.Id) is not { } last || player.Now > last.EndsAt.Plus(schedule.PauseSec))
        && AreUseful(Data.Purchases[schedule.Id].Rewards.Items.Select(item => item.Id));

    /// <summary>
    /// An empty list passes.
    /// </summary>
    private bool AreUseful(IEnumerable<string> itemIds) => itemIds.All(itemId => player.Drops.UsesFor(itemId) > 0);

    private Bundle TakeOffer(string id)
    {
        var offer = Account.Offers.GetValueOrDefault(id);
        Refusal.Unless(offer is not null && IsActive(offer), "The offer is not running.");
        Account.Offers[id] = offer with { Bought = true };
        return player.Drops.Useful(offer.Rewards);
    }

    private Bundle ContentsOf(PurchaseRecord purchase) => purchase.Rewards.Type == PurchaseRewardKind.Drop
        ? player.Drops.Roll(purchase.Rewards.DropId)
        : Bundle.Of(purchase.Rewards.Items);
}
