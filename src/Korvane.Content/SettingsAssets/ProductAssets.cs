/*
 * Registers the shop's products and the settings of special offers. The local function Add wraps a
 * product's name, type, picture and optional chest path in a factory, and derives the size from
 * the type. Pictures arrive as delegates and are read when the factory runs. An offer has two
 * entries, one among the products and one in the offers' folder.
 */
using Korvane.Content.Interface;
using Korvane.Content.Models;
using static Korvane.Content.SettingsAssets.ProductPictures;

namespace Korvane.Content.SettingsAssets;

/// <summary>The looks of the shop's products and of the special offers.</summary>
public static class ProductAssets
{
    private const string OfferFolder = "ScriptableObjects/Offers/";

    public static void Register(AssetLibrary library)
    {
        Add("gift_supplies", ProductVisualType.Gift, () => SupplyDrop);
        Add("gift_gems", ProductVisualType.Gift, () => GemGift);
        // The model path is the constant under which ChestAssets registers the template, so the
        // product and its model stay linked if the path changes.
        Add("pilot_chest", ProductVisualType.Chest, () => ChestDesigns.Small.Picture, ResourcesList.SmallChestPrefab);
        Add("commander_chest", ProductVisualType.Chest, () => ChestDesigns.Big.Picture, ResourcesList.BigChestPrefab);
        // A Drop also has a chest model, but its type makes it Small, whereas the Chest type above
        // makes a product Big.
        Add("schematics_case", ProductVisualType.Drop, () => SchematicsCase, ResourcesList.CaseChestPrefab);
        Add("field_kit", ProductVisualType.Drop, () => FieldKit, ChestAssets.FieldKitPath);
        Add("crew_kit", ProductVisualType.Drop, () => CrewKit, ChestAssets.CrewKitPath);
        // Without a chest argument ChestModelPath stays null, as it does for all products that
        // have no model to open.
        Add("coins_pouch", ProductVisualType.Soft, () => CoinPouch);
        Add("coins_sack", ProductVisualType.Soft, () => CoinSack);
        Add("coins_crate", ProductVisualType.Soft, () => CoinCrate);
        Add("coins_vault", ProductVisualType.Soft, () => CoinVault);
        Add("gems_handful", ProductVisualType.Hard, () => GemHandful);
        Add("gems_casket", ProductVisualType.Hard, () => GemCasket);
        Add("fuel_can", ProductVisualType.Fuel, () => FuelCan);
        Add("fuel_drum", ProductVisualType.Fuel, () => FuelDrum);
        Add("offer_mantis", ProductVisualType.Offer, () => Mantis.Design.Icon);
        Add("offer_builder", ProductVisualType.Offer, () => BuilderBundle);

        // The poster is drawn without a picture here, because the settings carry the helicopter
        // itself as a prefab.
        library.Add(OfferFolder + "offer_mantis", () => new SpecialOfferHelicopterVisualSettings
        {
            BackgroundWindow = Poster(Color.Hex(0x0F7FA8)),
            MetaHudButton = Mantis.Design.Icon,
            HelicopterPrefab = new("helicopter", Mantis.Design.Build),
        });
        // This offer has no prefab, so the bundle's picture is drawn onto the poster and serves as
        // the button too.
        library.Add(OfferFolder + "offer_builder", () => new SpecialOfferItemsVisualSettings
        {
            BackgroundWindow = Poster(Palette.Attack, BuilderBundle),
            MetaHudButton = BuilderBundle,
        });

        // The templates of chests and offers fill a column; all others fill half of one.
        void Add(string name, ProductVisualType type, Func<Sprite> picture, string? chest = null) =>
            library.Add($"ScriptableObjects/Products/{name}", () => new ProductVisualSettings
            {
                VisualType = type,
                SizeType = type is ProductVisualType.Chest or ProductVisualType.Offer
                    ? ProductSizeType.Big
                    : ProductSizeType.Small,
                Icon = picture(),
                ChestModelPath = chest,
            });
    }
}
