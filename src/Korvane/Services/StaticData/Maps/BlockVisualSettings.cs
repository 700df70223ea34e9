namespace Korvane.Services.StaticData;

public sealed class BlockVisualSettings : SettingsAsset
{
    /// <summary>Laid over the block to mark its area in the fog of war.</summary>
    public required Template FowMask { get; init; }

    public float FowMaskWidth { get; init; } = 1;
    public float FowMaskHeight { get; init; } = 1;

    /// <summary>How wide the fog parts over the unlock object.</summary>
    public float FowGapWidth { get; init; }

    public Template? UnlockObjectPrefab { get; init; }
    public RoadVisualSettings? Road { get; init; }

    public string FowMaskKey { get; private set; } = "";
    public string? UnlockObjectKey { get; private set; }

    public void PresetKeys(string path)
    {
        FowMaskKey = VisualAssets.PoolKey(path, FowMask);
        UnlockObjectKey = UnlockObjectPrefab is null ? null : VisualAssets.PoolKey(path, UnlockObjectPrefab);
    }
}
