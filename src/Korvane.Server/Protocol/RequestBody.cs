/*
 * Wraps the JSON of a request or of one batch step. Parse reads the bytes, RequireAbsentOr checks
 * the outermost kind, and As converts the value to a request type; each throws a malformed refusal
 * instead of a JSON exception.
 */
using System.Text.Json;

namespace Korvane.Server.Protocol;

/// <summary>A request's JSON. Whatever is wrong with it comes out as a refusal.</summary>
internal readonly struct RequestBody(JsonElement json)
{
    /// <summary>
    /// An empty body becomes the default value, whose kind is Undefined. The other methods
    /// recognise a missing body by that kind.
    /// </summary>
    public static RequestBody Parse(ReadOnlySpan<byte> bytes)
    {
        try
        {
            return bytes.IsEmpty ? default : new(JsonElement.Parse(bytes));
        }
        catch (JsonException error)
        {
            throw Refusal.Malformed($"The body is not JSON: {error.Message}");
        }
    }

    /// <summary>
    /// A missing body passes, since many operations need none. One that does need it is refused
    /// later, in As.
    /// </summary>
    public void RequireAbsentOr(JsonValueKind kind)
    {
        if (json.ValueKind != JsonValueKind.Undefined && json.ValueKind != kind)
            throw Refusal.Malformed($"The body must be a JSON {kind.ToString().ToLowerInvariant()}.");
    }

    public T As<T>()
    {
        // Nulls in lists are looked for at any depth before conversion, so handlers can use list
        // elements without checking them.
        if (json.ValueKind == JsonValueKind.Undefined || HasNullElement(json))
            throw Refusal.Malformed("The body is missing or has a null in a list.");

        try
        {
            return Json.Read<T>(json);
        }
        catch (JsonException error)
        {
            throw Refusal.Malformed($"The body lacks a value or has one of the wrong kind at {error.Path ?? "$"}.");
        }
    }

    // The serializer enforces nullability for properties, but not for the elements of lists.
    private static bool HasNullElement(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Array => value.EnumerateArray().Any(item => item.ValueKind == JsonValueKind.Null || HasNullElement(item)),
        JsonValueKind.Object => value.EnumerateObject().Any(property => HasNullElement(property.Value)),
        _ => false,
    };
}
