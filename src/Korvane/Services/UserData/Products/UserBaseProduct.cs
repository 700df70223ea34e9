/*
 * Holds what the shop's products have in common: an id, the flags for listing and payment, and the
 * texts and looks to show. Constructing a product preloads the settings of its visual part and of
 * the info part, if it has one. Only the paths are kept, and the assets are looked up at each
 * read. Cleanup passes from the product to both parts and unloads them, so an override has to call
 * the base method.
 */
namespace Korvane.Services.UserData;

public enum UserProductTypes
{
    Unknown = 0,

    /// <summary>Bought with an item of the game.</summary>
    VirtualPurchase = 2,

    Gift = 3,
}

/// <summary>Something that the shop sells or gives away. It holds its looks loaded until it is cleaned up.</summary>
public abstract class UserBaseProduct(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");

    public VisualParameters Visual { get; } = new(json.Nested("visual"));

    /// <summary>The shop leaves a disabled product out.</summary>
    public bool Disabled { get; protected set; }

    /// <summary>
    /// False until a subclass sets it. While it is false, a special offer with the same id does not
    /// open its window by itself.
    /// </summary>
    public bool ReadyToPay { get; protected set; }

    public abstract UserProductTypes GetProductType();

    /// <summary>
    /// Callers cannot undo this; only a subclass can clear the flag.
    /// </summary>
    public void Disable() => Disabled = true;

    public virtual void Cleanup() => Visual.Cleanup();

    /// <summary>
    /// Called from field initializers, so preloading is requested as the part is constructed. The
    /// returned path serves both the later look-ups and the unload.
    /// </summary>
    private static string? LoadSettings(JsonObject? json)
    {
        var path = json.GetValue<string>("visual_settings");
        VisualAssets.Preload([path]);
        return path;
    }

    public sealed class VisualParameters(JsonObject? json)
    {
        private readonly string? _settingsPath = LoadSettings(json);

        /// <summary>
        /// Resolved once, so the text does not follow a later change of language.
        /// </summary>
        public string Name { get; } = LocalizationService.StringWithKey(json.Reference("name"));

        public string Description { get; } = LocalizationService.StringWithKey(json.Reference("description"));

        /// <summary>Shown as it stands; it is no text key.</summary>
        public string? RawSaleLabel { get; } = json.GetValue<string>("sale_label");

        public VisualInfo? VisualInfo { get; } = json.Record("info", info => new VisualInfo(info));

        public ProductVisualSettings? Visual => ResourceManager.FindSettings<ProductVisualSettings>(_settingsPath);

        public void Cleanup()
        {
            VisualInfo?.Cleanup();
            VisualAssets.Unload([_settingsPath]);
        }
    }

    /// <summary>What a chest-like product may contain.</summary>
    public sealed class VisualInfo(JsonObject json)
    {
        private readonly string? _settingsPath = LoadSettings(json);

        public enum InfoTypes
        {
            Chest,
        }

        public InfoTypes InfoType { get; } = json.GetEnum<InfoTypes>("type");

        /// <summary>Has no item id when nothing is guaranteed.</summary>
        public VisualInfoDropItem GuaranteedDropItem { get; } = VisualInfoDropItem.Parse(json.Nested("guaranteed_drop"));

        public List<VisualInfoDropItem> PossibleDropItems { get; } =
            [.. json.Records("possible_drops", VisualInfoDropItem.Parse)];

        public BaseProductInfoSettings? VisualSettings => ResourceManager.FindSettings<BaseProductInfoSettings>(_settingsPath);

        public void Cleanup()
        {
            // Empties the list itself, so a window that still holds it sees no drops from now on.
            PossibleDropItems.Clear();
            VisualAssets.Unload([_settingsPath]);
        }

        public sealed record VisualInfoDropItem(string? ItemId, int MinCount)
        {
            public static VisualInfoDropItem Parse(JsonObject? json) =>
                new(json.GetValue<string>("item_id"), json.GetValue<int>("min_count"));
        }
    }
}
