/*
 * Supplies a dwelling's model to the base class, which derives the pool key from it.
 */
namespace Korvane.Services.StaticData;

public sealed class DwellingVisualSettings : StructureVisualSettings
{
    public required Template DwellingPrefab { get; init; }

    public string DwellingPrefabKey => PrefabKey;
    public override Template Prefab => DwellingPrefab;
}
