namespace Korvane.Server.Rules;

/// <summary>The consumables that the player takes into the next raid.</summary>
internal sealed class Loadout(Player player)
{
    private Dictionary<string, string> Chosen => player.Account.Consumables;

    public IEnumerable<string> OpenSlots =>
        player.Data.ConsumableSlots.Where(slot => player.Level >= slot.Requirements.PlayerLevel).Select(slot => slot.SlotId);

    public void Choose(IEnumerable<ConsumableChoice> choices)
    {
        foreach (var (slotId, itemId) in choices)
        {
            var slot = player.Data.ConsumableSlots.Requested(slotId);
            Refusal.Unless(OpenSlots.Contains(slot.SlotId), "That place on board is locked.");
            Chosen.Remove(slotId);

            // An item that has run out empties the slot: the client may still show it there.
            if (!string.IsNullOrWhiteSpace(itemId) && player.Wallet[player.Data.Consumables.Requested(itemId).ItemId] > 0)
                Chosen[slotId] = itemId;
        }

        var groups = Chosen.Values.DistinctBy(itemId => player.Data.Consumables[itemId].GroupId).Count();
        Refusal.Unless(groups == Chosen.Count, "Only one from each group of supplies can be on board.");
    }

    /// <summary>Uses up one of each chosen item and returns them. A slot stays filled while its item lasts.</summary>
    public List<string> Spend()
    {
        List<string> spent = [];
        foreach (var slotId in OpenSlots)
        {
            if (!Chosen.TryGetValue(slotId, out var itemId))
                continue;
            if (player.Wallet[itemId] > 0)
            {
                player.Wallet.Pay(itemId, 1);
                spent.Add(itemId);
            }

            if (player.Wallet[itemId] == 0)
                Chosen.Remove(slotId);
        }

        return spent;
    }
}

internal sealed record ConsumableChoice(string SlotId, string? ItemId = null);
