/*
 * Registers the visual settings of currencies and goods under one folder. Both kinds take their
 * sprite from Picture, which the shop's collages also use, and only goods are marked for the
 * inventory.
 */
using Korvane.Content.Interface;

namespace Korvane.Content.SettingsAssets;

/// <summary>The pictures of items. They are vectors, so one serves every size.</summary>
public static class ItemAssets
{
    private const string SettingsFolder = "ScriptableObjects/Items/";

    /// <summary>Counted on plates and HUDs, with the interface's common icon.</summary>
    private static readonly Dictionary<string, string> Currencies = new()
    {
        ["currency_hard"] = "gem",
        ["currency_soft"] = "coin",
        ["fuel"] = "fuel",
        ["experience"] = "experience",
        ["reputation"] = "reputation",
        ["star"] = "star",
        ["league_ticket"] = "ticket",
    };

    /// <summary>Each has its file in content/pictures/items.</summary>
    private static readonly string[] Goods =
    [
        "blueprint_goliath", "blueprint_salamander", "blueprint_mantis", "blueprint_wasp",
        "blueprint_equip_01", "blueprint_equip_02", "blueprint_equip_03",
        "booster_5m", "booster_15m", "booster_1h",
        "piercing_rounds", "targeting_chip", "ablative_coat", "repair_drone", "power_cell", "turbo_dynamo",
        "league_pass", "ticket_stub",
    ];

    /// <summary>
    /// Currencies are looked up first, so "currency_hard" becomes the icon "gem"; other ids become
    /// a path, as "booster_5m" becomes items/booster_5m. An id is not checked against Goods, so a
    /// misspelt one still asks for a picture of that name.
    /// </summary>
    public static Sprite Picture(string itemId) =>
        Currencies.TryGetValue(itemId, out var icon) ? Icons.Named(icon) : Sprite.Svg($"items/{itemId}");

    public static void Register(AssetLibrary library)
    {
        // Keep the two collections free of shared ids, since a shared one would be registered
        // twice under the same path.
        foreach (var id in Currencies.Keys.Concat(Goods))
            library.Add(SettingsFolder + id, () => Settings(Picture(id), inInventory: Goods.Contains(id)));
    }

    private static ItemVisualSettings Settings(Sprite picture, bool inInventory) => new()
    {
        IconReward = picture,
        IconRequirement = picture,
        IconGenerator = picture,
        IconGiftReward = picture,
        IconStoreReward = picture,
        ShowInInventory = inInventory,
    };
}
