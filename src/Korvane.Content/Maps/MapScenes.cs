namespace Korvane.Content.Maps;

/// <summary>The scenery of each map, under the scene name that its level file gives.</summary>
public static class MapScenes
{
    internal static Dictionary<string, Island> Islands { get; } = new()
    {
        ["Atoll"] = new Atoll(),
        ["GannetSound"] = new GannetSound(),
        ["CinderKey"] = new CinderKey(),
    };

    public static void Register(AssetLibrary library)
    {
        foreach (var (name, island) in Islands)
            library.AddTemplate(name, island.Scene);

        // The home island is modelled while the game signs in. Should that fail, loading the scene throws the same error.
        _ = Task.Run(() => Islands["Atoll"].Meshes);
    }
}
