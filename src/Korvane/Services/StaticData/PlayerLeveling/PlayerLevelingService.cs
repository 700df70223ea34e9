namespace Korvane.Services.StaticData;

public sealed class PlayerLevelingService : CatalogueService
{
    private readonly List<PlayerLeveling.LevelingParameters> _leveling = [];

    /// <summary>Goes by position: the section lists the levels from 1 up, without gaps.</summary>
    public PlayerLeveling.LevelingParameters? GetDataForLevel(int level) =>
        level >= 1 && level <= _leveling.Count ? _leveling[level - 1] : null;

    /// <summary>The first level whose rewards hold the item, or 0.</summary>
    public int GetLevelThatGives(string? itemId) =>
        _leveling.Find(level => level.Rewards.Exists(reward => reward.ItemId == itemId))?.Level ?? 0;

    protected override bool InitImpl() => Observe(ConfigEvents.PlayerLeveling, OnLevelingData);

    protected override void CleanupImpl() => CleanupLevelingData();

    private void OnLevelingData(Notification<ConfigEvents> notification)
    {
        CleanupLevelingData();
        _leveling.AddRange(notification.Records(PlayerLeveling.LevelingParameters.Parse));
    }

    private void CleanupLevelingData()
    {
        _leveling.ForEach(level => level.Clear());
        _leveling.Clear();
    }
}
