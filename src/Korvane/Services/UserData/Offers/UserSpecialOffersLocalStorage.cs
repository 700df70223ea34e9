namespace Korvane.Services.UserData;

/// <summary>Keeps between runs, for each active offer, the visit to the base from which it is next shown by itself.</summary>
public sealed class UserSpecialOffersLocalStorage
{
    /// <summary>The index of an offer that is not in the schedule: no count of visits reaches it.</summary>
    public const uint Never = uint.MaxValue;

    private const string FileName = "l/usols/storage.local";

    private static UserSpecialOffersLocalStorage? _instance;

    // None when the file holds some other JSON value, and after quit: nothing is scheduled or stored then.
    private JsonObject? _document = Load();

    static UserSpecialOffersLocalStorage() => Runtime.OnReset(() => _instance = null);

    private UserSpecialOffersLocalStorage() { }

    public static UserSpecialOffersLocalStorage Instance => _instance ??= new();

    public bool Init => _document is not null;

    public bool HasOfferForId(string key) => _document?.ContainsKey(key) ?? false;

    public uint NextShowIndexForOfferId(string key) =>
        _document?[key] is JsonValue stored && stored.TryGetValue(out uint index) ? index : Never;

    public void SetNextShowIndexForOfferId(string key, uint index) => _document?[key] = index;

    public void RemoveOfferForId(string key) => _document?.Remove(key);

    /// <summary>Keeps only those keys. Without any, it keeps everything.</summary>
    public void RemoveUnusedOffers(IReadOnlyCollection<string>? activeKeys)
    {
        if (_document is null || activeKeys is not { Count: > 0 })
            return;

        _document.Select(entry => entry.Key).Except(activeKeys).ToList().ForEach(RemoveOfferForId);
    }

    public void Save()
    {
        if (_document is null)
            return;

        try
        {
            DataFolder.Write(FileName, Utils.EncryptStringToBytes(_document.ToJsonString()));
        }
        catch (Exception)
        {
            // The schedule goes on in memory. At worst an offer is shown a few visits late after a restart.
        }
    }

    public void Cleanup() => _document = null;

    private static JsonObject? Load()
    {
        try
        {
            var text = Utils.DecryptStringFromBytes(DataFolder.Read(FileName));
            return JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (Exception)
        {
            // A file that is missing, empty or damaged starts a new schedule.
            return [];
        }
    }
}
