/*
 * Registers the icon of the mastery bonus and the icon and text keys of each perk branch, all in
 * one folder.
 */
using Korvane.Content.Interface;

namespace Korvane.Content.SettingsAssets;

/// <summary>The emblems of the perk trees' branches and of mastery.</summary>
internal static class PerkAssets
{
    private const string Folder = "ScriptableObjects/Perks/";

    private static readonly string[] Branches = ["firepower", "survival", "systems"];

    public static void Register(AssetLibrary library)
    {
        library.Add(Folder + "mastery", () => new PerkTreeExtraBonusVisualSettings { Icon = Icons.Named("perks/mastery") });
        foreach (var branch in Branches)
        {
            // One id feeds the path, icon and keys: "systems" yields perks/systems,
            // branch_systems_name and branch_systems_description, so renaming a branch means
            // renaming all of these.
            library.Add(Folder + branch, () => new PerkTreeBranchVisualSettings
            {
                Icon = Icons.Named($"perks/{branch}"),
                NameKey = $"branch_{branch}_name",
                DescriptionKey = $"branch_{branch}_description",
            });
        }
    }
}
