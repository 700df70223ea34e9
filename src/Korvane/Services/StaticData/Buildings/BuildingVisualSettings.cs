namespace Korvane.Services.StaticData;

public sealed class BuildingVisualSettings : StructureVisualSettings
{
    public Sprite? BuildingIcon { get; init; }
    public required Template BuildingPrefab { get; init; }

    /// <summary>Takes the place of <see cref="ModelVisualSettings.DeathFxSettings"/> when the whole base falls with it.</summary>
    public required FxSimple FallFxSettings { get; init; }

    public string BuildingPrefabKey => PrefabKey;
    public override Template Prefab => BuildingPrefab;
}
