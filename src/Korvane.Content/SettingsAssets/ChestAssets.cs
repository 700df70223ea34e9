using Korvane.Content.Models;

namespace Korvane.Content.SettingsAssets;

public static class ChestAssets
{
    public static void Register(AssetLibrary library)
    {
        Add(library, ResourcesList.SmallChestPrefab, () => ChestDesigns.Small);
        Add(library, ResourcesList.BigChestPrefab, () => ChestDesigns.Big);
        Add(library, ResourcesList.CaseChestPrefab, () => ChestDesigns.Case);
        library.AddTemplate(ResourcesList.SmallChestTaskPrefab, () => ChestDesigns.Small.Build(onDisplay: true));
    }

    private static void Add(AssetLibrary library, string path, Func<Chest> design)
    {
        library.AddTemplate(path, () => design().Build());
        library.Add($"ScriptableObjects/Products/Info/{Path.GetFileName(path)}", () =>
            new ChestProductInfoSettings { chestIcon = design().Picture, ChestModelPath = path });
    }
}
