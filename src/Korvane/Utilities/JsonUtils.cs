using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;

namespace Korvane.Utilities;

/// <summary>
/// Reads the values of a JSON object. An absent object or key gives the type's default. A present value is converted as far
/// as it can be ("5" is a number, 2.5 rounds to 2, 1 is true) and throws when it cannot.
/// </summary>
public static partial class JsonUtils
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>
    /// Raised for every key that is looked up here and found. The content checks fault the keys for which it never is, so
    /// data files are read through this class and not through the indexer.
    /// </summary>
    internal static event Action<JsonObject, string>? KeyRead;

    public static bool Has(this JsonObject? json, string key) => TryGetNode(json, key, out _);

    public static JsonNode? Member(this JsonObject? json, string key) => TryGetNode(json, key, out var node) ? node : null;

    /// <summary>Null for a member that is absent or no object.</summary>
    public static JsonObject? Nested(this JsonObject? json, string key) => json.Member(key) as JsonObject;

    public static T? GetValue<T>(this JsonObject? json, string? key) =>
        TryGetNode(json, key, out var node) ? node.To<T>() : default;

    /// <summary>True for any present key: a JSON null read as a text or a node gives true and null.</summary>
    public static bool TryGetValue<T>(this JsonObject? json, string? key, out T? value)
    {
        var found = TryGetNode(json, key, out var node);
        value = found ? node.To<T>() : default;
        return found;
    }

    /// <summary>Converts a node, an array's element for instance, as <see cref="GetValue"/> does.</summary>
    public static T? To<T>(this JsonNode? node) => node switch
    {
        null when default(T) is null => default,
        T same => same,
        JsonValue scalar when !typeof(T).IsAssignableTo(typeof(JsonNode)) =>
            (T)Convert.ChangeType(Unwrap(scalar), Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T), Invariant),
        _ => throw new InvalidCastException($"A JSON {node?.GetValueKind() ?? JsonValueKind.Null} is no {typeof(T).Name}."),
    };

    public static T GetEnum<T>(this JsonObject? json, string? key) where T : struct, Enum =>
        json.TryGetEnum(key, out T value) ? value : default;

    /// <summary>Reads a member's exact name, or any integer whether or not a member has that value.</summary>
    public static bool TryGetEnum<T>(this JsonObject? json, string? key, out T value) where T : struct, Enum
    {
        value = default;
        if (!TryGetNode(json, key, out var node) || node is not JsonValue scalar)
            return false;

        switch (Unwrap(scalar))
        {
            case long number:
                value = (T)Enum.ToObject(typeof(T), checked((int)number));
                return true;
            case string name:
                return Enum.TryParse(name, out value);
            default:
                return false;
        }
    }

    public static Vector3 GetVector3(this JsonObject json, string key) =>
        json.TryGetVector(key, out Vector3 value) ? value : default;

    public static Vector2 GetVector2(this JsonObject json, string key) =>
        json.TryGetVector(key, out Vector2 value) ? value : default;

    public static Vector2 GetSize(this JsonObject json, string key) => json.TryGetSize(key, out var value) ? value : default;

    public static bool TryGetVector(this JsonObject json, string key, out Vector3 value)
    {
        var z = 0f;
        var found = json.TryGetVector(key, out Vector2 xy) && json.Nested(key).TryGetValue("z", out z);
        value = found ? new(xy, z) : default;
        return found;
    }

    public static bool TryGetVector(this JsonObject json, string key, out Vector2 value) =>
        TryGetPair(json.Nested(key), "x", "y", out value);

    public static bool TryGetSize(this JsonObject json, string key, out Vector2 value) =>
        TryGetPair(json.Nested(key), "width", "height", out value);

    private static bool TryGetPair(JsonObject? pair, string first, string second, out Vector2 value)
    {
        value = default;
        if (!pair.TryGetValue(first, out float x) || !pair.TryGetValue(second, out float y))
            return false;

        value = new(x, y);
        return true;
    }

    private static bool TryGetNode([NotNullWhen(true)] JsonObject? json, string? key, out JsonNode? node)
    {
        node = null;
        if (json is null || key is null || !json.TryGetPropertyValue(key, out node))
            return false;

        KeyRead?.Invoke(json, key);
        return true;
    }

    // A number goes through its text, so that parsed nodes and nodes built in code read alike.
    private static object Unwrap(JsonValue scalar) => scalar.GetValueKind() switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => ParseNumber(scalar.ToJsonString()),
        _ => scalar.ToString(),
    };

    private static object ParseNumber(string text) =>
        long.TryParse(text, Invariant, out var whole) ? whole : (object)double.Parse(text, Invariant);
}
