namespace Korvane.Services.UserData;

/// <summary>Reads the partial updates that the player state arrives in. Whatever has the wrong shape is passed over.</summary>
internal static class PartialUpdates
{
    public static IEnumerable<JsonObject> Objects(this JsonNode? array) => (array as JsonArray)?.OfType<JsonObject>() ?? [];

    /// <summary>The ids that a section takes out of its collection.</summary>
    public static List<T> Removed<T>(this JsonObject section) => section["remove"].PlainValues<T>();

    /// <summary>The entries that a section inserts or updates. The key is spelled so on the wire.</summary>
    public static IEnumerable<JsonObject> Upserted(this JsonObject section) => section["upset"].Objects();

    public static T? OptionalEnum<T>(this JsonObject entry, string key) where T : struct, Enum =>
        entry.TryGetEnum(key, out T value) ? value : null;
}
