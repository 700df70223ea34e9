/*
 * Builds the block dictionary for the player's map and keeps it current. A level update discards
 * the old blocks and creates a locked, linked chain from the static data; each blocks section of
 * the player state then updates the entries it names. The visual methods load and release assets
 * for whichever blocks the dictionary holds at that moment.
 */
namespace Korvane.Services.UserData;

/// <summary>The blocks of the player's map. They all start locked, and the player state lists those that are not.</summary>
public sealed class UserBlocksService : Service
{
    public event Action? EventBlocksSet;

    /// <summary>Raised after every section, whether or not it changed a block.</summary>
    public event Action? EventUserBlockUpdated;

    public Dictionary<int, UserBlock> UserBlocks { get; } = [];

    private static UserLevelService Level => PlayerStateService.Instance.UserLevelService;

    /// <summary>
    /// Worked out from UserBlocks at each use, so unloading must come before the dictionary is
    /// refilled for another map, or the old paths are no longer found.
    /// </summary>
    private IEnumerable<string> VisualPaths =>
        VisualAssets.Named(UserBlocks.Values.Select(block => block.GetStaticData().Visual));

    /// <summary>
    /// With unlocking blocks at 30 and 90 seconds left this gives 90, and with none it gives 0.
    /// </summary>
    public int GetMaxUnlockingTime() =>
        TimedObject.LongestTimeLeft(UserBlocks.Values.Where(block => block.State == UserBlockState.unlocking));

    public void PreloadVisualSettings()
    {
        foreach (var path in VisualPaths)
        {
            ResourceManager.Load<SettingsAsset>(path);
            if (ResourceManager.FindSettings<BlockVisualSettings>(path) is not { } settings)
                continue;

            // The pool keys below are read from the settings, so this has to come first.
            settings.PresetKeys(path);
            VisualAssets.AddPool(settings.FowMaskKey, settings.FowMask);
            VisualAssets.AddPool(settings.UnlockObjectKey, settings.UnlockObjectPrefab);
            settings.Road?.AddPools();
        }
    }

    public void UnloadVisualSettings()
    {
        foreach (var path in VisualPaths)
        {
            // Pools go before the asset, which holds their keys. The unload below also covers
            // paths without block settings, since preloading loads those too.
            if (ResourceManager.FindSettings<BlockVisualSettings>(path) is { } settings)
            {
                VisualAssets.ClearPool(settings.FowMaskKey);
                VisualAssets.ClearPool(settings.UnlockObjectKey);
                settings.Road?.ClearPools();
            }

            ResourceManager.UnloadScriptableObject(path);
        }
    }

    protected override bool InitImpl()
    {
        Level.EventUserLevelUpdated += PresetBlocks;
        return SectionHubs.Observe(PlayerStateEvents.PlayerBlocks, OnUpdateBlocks);
    }

    /// <summary>
    /// Also run by each rebuild, so it leaves the subscriptions alone; those end in TearDownImpl.
    /// </summary>
    protected override void CleanupImpl() => UserBlocks.Clear(block => block.Clear());

    protected override void TearDownImpl()
    {
        Level.EventUserLevelUpdated -= PresetBlocks;
        SectionHubs.Leave(this);
    }

    private void PresetBlocks()
    {
        CleanupImpl();
        UserBlock? previous = null;
        foreach (var record in StaticDataService.Instance.MapsService.AllBlocksForMapId(Level.MapId) ?? [])
        {
            var block = new UserBlock(record.Id, UserBlockState.locked);
            // Links both ways as it goes: for records 4, 7 and 9, block 7 gets 4 before it and 9
            // after it, while the outer ends keep NoBlock.
            block.BindPrevBlock(previous?.Id ?? UserBlock.NoBlock);
            previous?.BindNextBlock(block.Id);
            UserBlocks.Add(block.Id, block);
            previous = block;
        }

        // Raised once the chain is complete, so listeners can follow the links in both directions.
        EventBlocksSet?.Invoke();
    }

    private void OnUpdateBlocks(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonArray section)
            return;

        foreach (var entry in section.Objects())
        {
            // Entries without an id, or for a block not in the dictionary, are skipped, so a
            // section that arrives before the rebuild has no effect on blocks.
            if (entry.Optional<int>("block_id") is { } id)
                UserBlocks.GetValueOrDefault(id)?.UpdateData(entry);
        }

        EventUserBlockUpdated?.Invoke();
    }
}
