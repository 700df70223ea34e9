namespace Korvane.Content.SettingsAssets;

/// <summary>The faces of content/pictures/avatars, under the catalogue's paths and those of an account's profile.</summary>
public static class AvatarAssets
{
    private const string CatalogueFolder = "UITextures/Avatars/";

    private static readonly string[] Ids =
        ["rookie", "ace", "veteran", "mechanic", "navigator", "commodore", "scout", "daredevil", AvatarService.BotKey];

    /// <summary>What a template shows until the game knows better.</summary>
    public static Sprite Default => Face(Ids[0]);

    public static Sprite Face(string id) => Sprite.Svg($"avatars/{id}");

    public static void Register(AssetLibrary library)
    {
        foreach (var id in Ids)
        {
            library.Add(CatalogueFolder + id, () => Face(id));
            library.Add(HaveTwoAccountsUserInfoLayout.AvatarFolder + id, () => Face(id));
        }
    }
}
