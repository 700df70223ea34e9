/*
 * Joins the two sources of an offer: its definition, read by Configure, and the player's own
 * state, read by UpdateUserParameters. They arrive separately, so each method writes only its own
 * fields. UserSpecialOffersService holds the instances and polls IsActive, because nothing here
 * reports that an offer has run out. The look is preloaded along with the definition and is
 * released by Cleanup.
 */
namespace Korvane.Services.UserData;

/// <summary>A bundle that the player state switches on for a time. It is sold as the product of the same id.</summary>
public sealed class UserSpecialOfferParameters
{
    /// <summary>
    /// The value stored under this key is the visit at which the offer is due next, not the last
    /// one. An offer with the id "starter" gets "special_offer_last_show_starter".
    /// </summary>
    private const string OfferKeyShow = "special_offer_last_show_{0}";

    private string _titleKey = "";
    private string _descriptionKey = "";
    private string? _settingsPath;
    private bool _isSwitchedOn;

    private UserSpecialOfferParameters(JsonObject json)
    {
        OfferId = json.Identifier("id");
        Key = string.Format(OfferKeyShow, OfferId);
        Configure(json);
    }

    public string OfferId { get; }

    /// <summary>Its key in the stored schedule.</summary>
    public string Key { get; }

    public int ShowPriority { get; private set; }

    public bool ShowInStore { get; private set; }

    public string? StoreGroup { get; private set; }

    public int StoreSlot { get; private set; }

    /// <summary>How many visits to the base pass between two automatic showings.</summary>
    public int FrequencyOfImpressions { get; private set; }

    public List<RewardItem> Rewards { get; private set; } = [];

    public long CreatedAt { get; private set; } = -1;

    public long EndedAt { get; private set; } = -1;

    public bool IsNew { get; private set; }

    /// <summary>
    /// Worked out at each read, so it turns false by itself as time passes. The end is inclusive:
    /// with EndedAt at 1000 the offer is active at server time 1000 and no longer at 1001.
    /// </summary>
    public bool IsActive => _isSwitchedOn && EndedAt >= NetworkService.Instance.ServerTime;

    /// <summary>
    /// Reaches 0 at the very end, while the offer is still active. It ignores the switch, so an
    /// offer withdrawn early can still have time left.
    /// </summary>
    public long TimeToEnd => Math.Max(0, EndedAt - NetworkService.Instance.ServerTime);

    public string Title => LocalizationService.StringWithKey(_titleKey);

    public string Description => LocalizationService.StringWithKey(_descriptionKey);

    public SpecialOfferBaseVisualSettings? VisualSettings =>
        ResourceManager.FindSettings<SpecialOfferBaseVisualSettings>(_settingsPath);

    public static UserSpecialOfferParameters Parse(JsonObject json) => new(json);

    /// <summary>Reads the offer's definition, and leaves alone what the player state has said.</summary>
    public void Configure(JsonObject json)
    {
        var visual = json.Nested("visual");
        var store = visual.Nested("show_in_store");
        _titleKey = visual.Reference("title");
        _descriptionKey = visual.Reference("description");
        ShowPriority = visual.GetValue<int>("show_priority");
        // The object counts by being there, even when it has no group or slot.
        ShowInStore = store is not null;
        StoreGroup = store.GetValue<string>("group");
        StoreSlot = store.GetValue<int>("slot");
        FrequencyOfImpressions = visual.GetValue<int>("frequency_of_impressions");
        PreloadVisualSettings(visual.GetValue<string>("visual_settings"));
    }

    public void UpdateUserParameters(JsonObject? entry)
    {
        // Switching off first means that an entry that is null or names another offer leaves this
        // one inactive, with its other fields as they were.
        SwitchOff();
        if (entry is null || entry.GetValue<string>("id") != OfferId)
            return;

        // The key counts by being there, whatever its value.
        IsNew = entry.ContainsKey("new");
        // A null result keeps the earlier list, so an update does not have to repeat the rewards.
        Rewards = entry.Record("rewards", RewardItem.ParseRewards) ?? Rewards;
        CreatedAt = entry.GetValue<long>("created_at");
        EndedAt = entry.GetValue<long>("ended_at");
        _isSwitchedOn = true;
    }

    public void SwitchOff() => _isSwitchedOn = false;

    public void PreloadVisualSettings(string? path)
    {
        _settingsPath = path;
        VisualAssets.Preload([path]);
        if (path is not null && VisualSettings is SpecialOfferHelicopterVisualSettings settings)
        {
            // PresetKeys sets the key that AddPool reads on the next line, so the order matters.
            settings.PresetKeys(path);
            VisualAssets.AddPool(settings.HelicopterPrefabKey, settings.HelicopterPrefab);
        }
    }

    public void UnloadVisualSettings()
    {
        // The pool goes first, because its key is read from the settings asset that is unloaded
        // next.
        VisualAssets.ClearPool((VisualSettings as SpecialOfferHelicopterVisualSettings)?.HelicopterPrefabKey);
        VisualAssets.Unload([_settingsPath]);
    }

    public void Cleanup() => UnloadVisualSettings();
}
