/*
 * Turns the five state templates of a slot's look into object pools and remembers the key of each.
 * Load derives a key from the path and the template, pools the template under it and stores the
 * key in the matching property. Unload clears pools by those stored keys, so it works on whatever
 * the latest Load recorded.
 */
namespace Korvane.Services.StaticData;

/// <summary>A template for each state of a slot, and, once loaded, the key of its pool.</summary>
public sealed class SlotVisualSettings : SettingsAsset
{
    public string MapSlotLocked { get; private set; } = "";
    public string MapSlotUnlocked { get; private set; } = "";
    public string MapSlotUnlocking { get; private set; } = "";
    public string MapSlotConstructing { get; private set; } = "";
    public string MapSlotConstruct { get; private set; } = "";

    public required Template mapSlotLocked { get; init; }
    public required Template mapSlotUnlocked { get; init; }
    public required Template mapSlotUnlocking { get; init; }
    public required Template mapSlotConstructing { get; init; }
    public required Template mapSlotConstruct { get; init; }

    /// <summary>Rises when one model takes another one's place.</summary>
    public FxSimple? Dust { get; init; }

    public static void AddPool(string key, Template template) => VisualAssets.AddPool(key, template);

    /// <summary>
    /// The path is part of each key, so a second call with another path overwrites the stored keys,
    /// and Unload then no longer reaches the earlier pools.
    /// </summary>
    public void Load(string path)
    {
        MapSlotLocked = Pooled(mapSlotLocked);
        MapSlotUnlocked = Pooled(mapSlotUnlocked);
        MapSlotUnlocking = Pooled(mapSlotUnlocking);
        MapSlotConstructing = Pooled(mapSlotConstructing);
        MapSlotConstruct = Pooled(mapSlotConstruct);

        string Pooled(Template template)
        {
            var key = VisualAssets.PoolKey(path, template);
            AddPool(key, template);
            return key;
        }
    }

    public void Unload()
    {
        // The properties keep their keys after this, although the pools behind them have been
        // cleared.
        foreach (var key in (string[])[MapSlotLocked, MapSlotUnlocked, MapSlotUnlocking, MapSlotConstructing, MapSlotConstruct])
            VisualAssets.ClearPool(key);
    }
}
