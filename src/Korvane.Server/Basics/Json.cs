/*
 * Reads and writes JSON with snake_case names, so CreatedAt becomes created_at, and leaves null
 * properties out. Read and Write share one set of options, while Node uses a copy that also keeps
 * read-only properties.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Korvane.Server;

/// <summary>The one JSON dialect of the data files, the save and the wire.</summary>
internal static class Json
{
    /// <summary>
    /// Computed properties such as Timed.IsDone are not written. Reading fails when a constructor
    /// parameter without a default is missing, while an optional one, like SeasonReport's Reward,
    /// takes its default.
    /// </summary>
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        IgnoreReadOnlyProperties = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter() },
    };

    // Answers are written as anonymous objects, whose properties are all read-only.
    private static readonly JsonSerializerOptions AnswerOptions = new(Options) { IgnoreReadOnlyProperties = false };

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw NullValue();

    public static T Read<T>(JsonElement element) => element.Deserialize<T>(Options) ?? throw NullValue();

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    public static JsonNode Node(object value) => JsonSerializer.SerializeToNode(value, AnswerOptions) ?? throw NullValue();

    private static JsonException NullValue() => new("The value is null.");
}
