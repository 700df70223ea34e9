/*
 * Registers the leagues' settings, deriving everything from the id: "gold" gives the path
 * ScriptableObjects/Leagues/gold, the title key league_gold and the crest leagues/gold.
 */
namespace Korvane.Content.SettingsAssets;

/// <summary>The crests of content/pictures/leagues.</summary>
public static class LeagueAssets
{
    private static readonly string[] Ids = ["bronze", "silver", "gold", "platinum", "diamond"];

    public static void Register(AssetLibrary library)
    {
        foreach (var id in Ids)
        {
            library.Add($"ScriptableObjects/Leagues/{id}",
                () => new LeagueVisualSettings { TitleKey = $"league_{id}", Icon = Sprite.Svg($"leagues/{id}") });
        }
    }
}
