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
        var children = node.Rolls is { } rolls
            ? Enumerable.Range(0, rolls).Select(_ => dice.Pick(node.Nodes, child => child.Weight))
            : node.Nodes;
        foreach (var child in children)
            Roll(child, items);
    }
}
