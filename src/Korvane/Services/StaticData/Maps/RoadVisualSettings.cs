namespace Korvane.Services.StaticData;

public sealed class RoadVisualSettings : SettingsAsset
{
    public Template? CompleteRoadPrefab { get; init; }

    /// <summary>The road as it is shown while it rises into place.</summary>
    public Template? RoadPrefab { get; init; }

    public Curve? RoadInCurve { get; init; }
    public float RoadInDuration { get; init; }
    public float RoadMaxYOffset { get; init; } = 30;

    public string? RoadPrefabKey { get; private set; }
    public string? CompleteRoadPrefabKey { get; private set; }

    public void PresetKeys(string path)
    {
        RoadPrefabKey = RoadPrefab is null ? null : VisualAssets.PoolKey(path, RoadPrefab);
        CompleteRoadPrefabKey = CompleteRoadPrefab is null ? null : VisualAssets.PoolKey(path, CompleteRoadPrefab);
    }

    /// <summary>Pools both templates under the asset's own name, so that the blocks that share a road share its pools.</summary>
    public void AddPools()
    {
        PresetKeys(Name);
        VisualAssets.AddPool(RoadPrefabKey, RoadPrefab);
        VisualAssets.AddPool(CompleteRoadPrefabKey, CompleteRoadPrefab);
    }

    public void ClearPools()
    {
        VisualAssets.ClearPool(RoadPrefabKey);
        VisualAssets.ClearPool(CompleteRoadPrefabKey);
    }
}
