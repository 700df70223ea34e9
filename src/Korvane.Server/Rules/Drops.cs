namespace Korvane.Server.Rules;

/// <summary>Rolls drop trees, and keeps the rewards that wait to be collected.</summary>
internal sealed class Drops(Player player)
{
    public Bundle Roll(string treeId)
    {
        Bundle items = [];
        Roll(player.Data.DropTrees[treeId].Drop, items);
        return items;
    }

    public bool HasUseFor(string itemId) =>
        !player.Data.Spares.ContainsKey(itemId)
        || (player.Data.Boosters.Find(itemId) is null
            ? player.Wallet[itemId] < player.Hangar.CostLeft(itemId)
            : !player.Base.IsFinished);

    /// <summary>The items, or gems in their place if the player has no more use for them.</summary>
    public ItemAmount Useful(string itemId, int amount) =>
        HasUseFor(itemId) ? new(itemId, amount) : new(ItemIds.Gems, amount * player.Data.Spares[itemId]);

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
        {
            var (usefulId, amount) = Useful(itemId, dice.Between(node.Min, node.Max));
            items.With(usefulId, amount);
        }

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
