namespace Korvane.Services.UserData;

/// <summary>The rewards that wait for the player, at most one of each kind.</summary>
public sealed class UserCollectableRewardsService : Service<UserCollectableRewardsService>
{
    private readonly Dictionary<string, UserCollectableReward> _rewards = [];

    /// <param name="removeRewards">Every id that the section removed, whether or not it was waiting.</param>
    /// <param name="addRewards">The ids that were not waiting before.</param>
    public delegate void CollectableRewardsUpdated(List<string> removeRewards, List<string> addRewards);

    public event CollectableRewardsUpdated? EventCollectableRewardsUpdated;

    public bool HasCollectableReward(string id) => _rewards.ContainsKey(id);

    public void RemoveReward(string rewardId)
    {
        if (_rewards.Remove(rewardId, out var reward))
            reward.Clear();
    }

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.CollectableRewards, Update);

    protected override void CleanupImpl() => _rewards.Clear(reward => reward.Clear());

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void Update(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        var removed = section.Removed<string>();
        removed.ForEach(RemoveReward);

        var added = new List<string>();
        foreach (var reward in section.Upserted().Select(UserCollectableReward.Parse))
        {
            if (_rewards.TryAdd(reward.Id, reward))
                added.Add(reward.Id);
        }

        if (removed.Count > 0 || added.Count > 0)
            EventCollectableRewardsUpdated?.Invoke(removed, added);
    }
}
