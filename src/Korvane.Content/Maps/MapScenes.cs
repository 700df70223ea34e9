namespace Korvane.Content.Maps;

/// <summary>The scenery of each map, under the scene name that its level file gives.</summary>
public static class MapScenes
{
    /// <summary>Where a new player's base stands.</summary>
    public const string Home = "Atoll";

    internal static Dictionary<string, Island> Islands { get; } = new()
    {
        [Home] = new Atoll(),
        ["GannetSound"] = new GannetSound(),
        ["CinderKey"] = new CinderKey(),
    };

    public static void Register(AssetLibrary library)
    {
        foreach (var (name, island) in Islands)
        {
            library.AddTemplate(name, island.Scene);
            library.AddPreparation(name, () => _ = island.Meshes);
        }
    }
}
