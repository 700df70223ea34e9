namespace Korvane.Server.Rules;

/// <summary>Rolls drop trees, and keeps the rewards that wait to be collected.</summary>
internal sealed class Drops(Player player)
{
    public Bundle Roll(string treeId)
    {
        Bundle items = [];
        Roll(player.Data.DropTrees[treeId].Drop, items);
        return Useful(items);
    }

    /// <summary>How many more of an item the player has a use for.</summary>
    public int UsesFor(string itemId) =>
        !player.Data.Spares.ContainsKey(itemId) ? int.MaxValue
        : player.Data.Boosters.Find(itemId) is null ? Math.Max(0, player.Hangar.CostLeft(itemId) - player.Wallet[itemId])
        : player.Base.IsFinished ? 0
        : int.MaxValue;

    /// <summary>The items, with gems in place of those that the player has no more use for.</summary>
    public Bundle Useful(Bundle items)
    {
        Bundle useful = [];
        foreach (var (itemId, amount) in items)
        {
            var used = Math.Min(amount, UsesFor(itemId));
            useful.With(itemId, used);
            if (used < amount)
                useful.With(ItemIds.Gems, (amount - used) * player.Data.Spares[itemId]);
        }

        return useful;
    }

    /// <summary>Leaves a reward to be collected, together with one of its kind that still waits.</summary>
    public void Leave(string rewardId, Bundle items)
    {
        var waiting = player.Account.WaitingRewards.GetValueOrDefault(rewardId) ?? new(player.Now, []);
        waiting.Items.With(items);
        player.Account.WaitingRewards[rewardId] = waiting;
    }

    public Bundle Collect(string rewardId)
    {
        if (player.Account.WaitingRewards.Remove(rewardId, out var reward))
            return player.Wallet.Add(reward.Items);

        // The leagues window lets the player tap the daily reward at any time, and a refusal would restart the game.
        Refusal.Unless(rewardId == League.DailyReward, $"No reward {rewardId} is waiting.");
        return [];
    }

    private void Roll(DropNode node, Bundle items)
    {
        var dice = player.Dice;
        if (dice.Fraction() >= node.Chance)
            return;
        if (node.ItemId is { } itemId)
            items.With(itemId, dice.Between(node.Min, node.Max));

        if (node.Rolls is { } rolls)
        {
            for (var i = 0; i < rolls; i++)
                Roll(dice.Pick(node.Nodes, child => child.Weight), items);
        }
        else
        {
            foreach (var child in node.Nodes)
                Roll(child, items);
        }
    }
}
