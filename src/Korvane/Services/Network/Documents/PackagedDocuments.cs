using System.Text.Json;

namespace Korvane.Services.Network;

/// <summary>The packaged copies of the server's two documents, put together from the files that the server reads too.</summary>
internal static class PackagedDocuments
{
    public const string StaticConfig = "Data/static_config";

    private const string TextsPrefix = "Data/lng/localization_";

    /// <summary>Null when nothing is packaged under the path.</summary>
    public static JsonObject? Load(string path) => path switch
    {
        StaticConfig => Parameters(),
        _ when path.StartsWith(TextsPrefix, StringComparison.Ordinal) => Texts(path[TextsPrefix.Length..]),
        _ => null,
    };

    // Each file is one section, and is named after its key.
    private static JsonObject Parameters() => new(
        PackagedFiles.List("parameters", "*.json")
            .Select(file => KeyValuePair.Create(Path.GetFileNameWithoutExtension(file), Read(file))));

    private static JsonObject? Texts(string language)
    {
        var files = PackagedFiles.List($"texts/{language}", "*.json");
        var table = new JsonObject();
        foreach (var (key, text) in files.Select(Read).OfType<JsonObject>().SelectMany(texts => texts))
            table[key] = text?.DeepClone();

        return files.Count == 0 ? null : new JsonObject { ["localization"] = table };
    }

    private static JsonNode? Read(string file)
    {
        try
        {
            return JsonNode.Parse(PackagedFiles.ReadText(file) ?? "", null, new() { AllowDuplicateProperties = false });
        }
        catch (JsonException exception)
        {
            Log.Error($"{file} is not JSON: {exception.Message}");
            return null;
        }
    }
}
