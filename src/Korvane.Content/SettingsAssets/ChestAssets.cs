/*
 * Registers chest models as templates, along with the product info that pairs a chest's picture
 * with its model's path. Add derives both entries from one path and one design delegate, so they
 * cannot point to different chests.
 */
using Korvane.Content.Models;

namespace Korvane.Content.SettingsAssets;

public static class ChestAssets
{
    internal const string FieldKitPath = "Prefabs/Chests/field_kit";
    internal const string CrewKitPath = "Prefabs/Chests/crew_kit";

    public static void Register(AssetLibrary library)
    {
        Add(library, ResourcesList.SmallChestPrefab, () => ChestDesigns.Small);
        Add(library, ResourcesList.BigChestPrefab, () => ChestDesigns.Big);
        Add(library, ResourcesList.CaseChestPrefab, () => ChestDesigns.SchematicsCase);
        Add(library, FieldKitPath, () => ChestDesigns.FieldKit);
        Add(library, CrewKitPath, () => ChestDesigns.CrewKit);
        library.AddTemplate(ResourcesList.SmallChestTaskPrefab, () => ChestDesigns.Small.Build(onDisplay: true));
    }

    private static void Add(AssetLibrary library, string path, Func<Chest> design)
    {
        library.AddTemplate(path, () => design().Build());
        // Only the last part of the path is kept: Prefabs/Chests/field_kit gives
        // ScriptableObjects/Products/Info/field_kit.
        library.Add($"ScriptableObjects/Products/Info/{Path.GetFileName(path)}", () =>
            new ChestProductInfoSettings { chestIcon = design().Picture, ChestModelPath = path });
    }
}
