namespace Korvane.Services.StaticData;

/// <summary>Reads nested records. A value of the wrong shape counts as absent; an element of one is skipped.</summary>
public static class JsonRecords
{
    /// <summary>The records of a section that is an array, parsed one by one as they are enumerated.</summary>
    public static IEnumerable<T> Records<T>(this Notification<ConfigEvents> section, Func<JsonObject, T> parse) =>
        (section.Data as JsonArray).Records(parse);

    public static IEnumerable<T> Records<T>(this JsonArray? array, Func<JsonObject, T> parse) =>
        array?.OfType<JsonObject>().Select(parse) ?? [];

    public static IEnumerable<T> Records<T>(this JsonObject? json, string key, Func<JsonObject, T> parse) =>
        (json.Member(key) as JsonArray).Records(parse);

    public static T? Record<T>(this JsonObject? json, string key, Func<JsonObject, T> parse)
        where T : class => json.Member(key) is JsonObject nested ? parse(nested) : null;

    public static T? ArrayRecord<T>(this JsonObject? json, string key, Func<JsonArray, T> parse)
        where T : class => json.Member(key) is JsonArray nested ? parse(nested) : null;

    /// <summary>The plain values of an array, converted; objects, arrays and nulls are left out.</summary>
    public static List<T> PlainValues<T>(this JsonNode? node) =>
        node is JsonArray array ? [.. array.OfType<JsonValue>().Select(value => value.To<T>()).OfType<T>()] : [];

    public static T? Optional<T>(this JsonObject? json, string key)
        where T : struct => json.TryGetValue(key, out T value) ? value : null;

    /// <summary>The id of a record in another catalogue. An absent one is empty, and so names nothing.</summary>
    internal static string Reference(this JsonObject? json, string key) => json.GetValue<string>(key) ?? "";

    /// <summary>The id under which a record is filed.</summary>
    internal static string Identifier(this JsonObject json, string key) =>
        json.GetValue<string>(key) ?? throw new InvalidDataException($"The record at {json.GetPath()} has no \"{key}\".");
}
