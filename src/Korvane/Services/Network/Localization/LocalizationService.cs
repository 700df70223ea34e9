/*
 * Finds the text for a key in one JSON table, which comes from an encrypted cache file or from the
 * packaged files. InitImpl picks the source, subscribes to the server's localization updates and
 * then raises OnChangeLanguage, on which the binders redraw their labels. Later answers go through
 * OnUpdateLocalization, which replaces the table and the cache together. The static lookups work
 * on the Current instance and fall back to the key itself when it has no usable table.
 */
using System.Globalization;

namespace Korvane.Services.Network;

/// <summary>The texts of the device's language: the server's latest, or the packaged ones until it has sent any.</summary>
public sealed class LocalizationService : Service<LocalizationService>
{
    public const string LocalizationFile = "Data/lng/localization_{0}";
    public const string LocalizationPattern = "{0}/l/l/loc.{1}";

    private string? _hash;
    private JsonObject? _localization;
    /// <summary>
    /// Read from the settings once, in InitImpl. While it is true, neither the cache nor the
    /// server's texts are used.
    /// </summary>
    private bool _localizationFromResources;

    /// <summary>Raised when the first table is loaded. A later one from the server does not refresh what is on screen.</summary>
    public event Action? OnChangeLanguage;

    /// <summary>Null while the texts are the packaged ones.</summary>
    public string? Hash => _hash;

    public bool IsAccessible => _localization is { Count: > 0 };

    /// <summary>The text of a key; the key itself when there is none.</summary>
    public static string StringWithKey(string? key) => Find(key) ?? key ?? "";

    public static string FormattedStringWithKey(string? key, params object?[] args)
    {
        // A missing text gives back the bare key, and the arguments are dropped.
        if (Find(key) is not { } text)
            return key ?? "";

        // A text that asks for more arguments than it gets throws here: "{0} of {1}" with one
        // argument is logged and shown with its placeholders. Surplus arguments do no harm.
        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException)
        {
            Log.Error($"Localization key \"{key}\" can't be formatted with {args.Length} argument(s)!");
            return text;
        }
    }

    /// <summary>
    /// Does nothing when there is no Current service, so a caller in that state is not registered
    /// for later.
    /// </summary>
    public static void AddOnChangeLanguageDelegate(Action callback) => Current?.OnChangeLanguage += callback;

    public static void RemoveOnChangeLanguageDelegate(Action callback) => Current?.OnChangeLanguage -= callback;

    /// <summary>The packaged table of the device's language.</summary>
    public static JsonObject GetLocalization() => PackagedTable(SystemLanguageToIsoCode.ToCodeActual());

    public static List<string> GetLocalizationKeys() => [.. GetLocalization().Select(entry => entry.Key)];

    public void LoadLocalization(string lngCode)
    {
        // A missing or damaged cache gives null, and the packaged table then comes with a null
        // hash.
        if (HashedDocument.ReadCache(CachePath(lngCode)) is { } cached)
            (_hash, _localization) = cached;
        else
            LoadLocalizationFromResources(lngCode);
    }

    public void LoadLocalizationFromResources(string lngCode) => (_hash, _localization) = (null, PackagedTable(lngCode));

    /// <summary>Takes an answer's "localization" part.</summary>
    public void OnUpdateLocalization(JsonObject data)
    {
        if (HashedDocument.From(data) is not { } document)
            return;

        // The hash is taken over even when the local switch keeps the packaged table in use.
        _hash = document.Hash;
        if (_localizationFromResources)
            return;

        _localization = document.Data;
        // Writes the whole part, because ReadCache expects the same "hash" and "data" pair at the
        // next start.
        HashedDocument.WriteCache(CachePath(SystemLanguageToIsoCode.ToCodeActual()), data);
    }

    protected override bool InitImpl()
    {
        _localizationFromResources = GameApplication.Instance.GameSettings.NetworkSettings.LocalLocalizations;
        var code = SystemLanguageToIsoCode.ToCodeActual();
        if (_localizationFromResources)
            LoadLocalizationFromResources(code);
        else
            LoadLocalization(code);

        NetworkService.Instance.OnUpdateLocalizationEvent += OnUpdateLocalization;
        OnChangeLanguage?.Invoke();
        return true;
    }

    protected override void TearDownImpl()
    {
        NetworkService.Instance.OnUpdateLocalizationEvent -= OnUpdateLocalization;
        (_hash, _localization) = (null, []);
    }

    private static string? Find(string? key)
    {
        // With no service or an empty table the lookup fails without logging, so early lookups do
        // not fill the log.
        if (key is null || Current is not { IsAccessible: true, _localization: { } table })
            return null;

        // An object, an array or a JSON null under the key counts as missing, just like an absent
        // key.
        if (table[key] is JsonValue text)
            return text.To<string>();

        Log.Error($"Localization key \"{key}\" doesn't exist!");
        return null;
    }

    private static string CachePath(string lngCode) =>
        string.Format(CultureInfo.InvariantCulture, LocalizationPattern, DataFolder.Location, lngCode);

    private static JsonObject PackagedTable(string lngCode)
    {
        // English stands in for a language without packaged files. If that is missing too, the
        // table is empty, not null.
        var document = Packaged(lngCode) ?? Packaged(SystemLanguageToIsoCode.English);
        return document?["localization"] as JsonObject ?? [];

        static JsonObject? Packaged(string code) =>
            PackagedDocuments.Load(string.Format(CultureInfo.InvariantCulture, LocalizationFile, code));
    }
}
