namespace Korvane.Services.StaticData;

public sealed class BuildingVisualSettings : StructureVisualSettings
{
    public Sprite? BuildingIcon { get; init; }
    public required Template BuildingPrefab { get; init; }

    public string BuildingPrefabKey => PrefabKey;
    public override Template Prefab => BuildingPrefab;
}
