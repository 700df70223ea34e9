/*
 * Reads and writes whole JSON files and checks objects against a schema. Two openers turn a path
 * into a reader, one for the package and one for the disk, and the generic readers hand it to
 * Read, which parses and closes it. A missing file or another kind of top level gives false, but
 * malformed JSON throws from the parser.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Json.Schema;

namespace Korvane.Utilities;

public static partial class JsonUtils
{
    /// <summary>Reads a packaged file; false when it is missing or its top level is not a <typeparamref name="T"/>.</summary>
    public static bool JsonFromStreamingAssets<T>(string path, [NotNullWhen(true)] out T? node) where T : JsonNode
    {
        node = JsonFromStreamingAssetsAndroid(path, out var reader) ? Read<T>(reader) : null;
        return node is not null;
    }

    /// <summary>Opens a file of the package by its name there.</summary>
    public static bool JsonFromStreamingAssetsAndroid(string path, [NotNullWhen(true)] out TextReader? reader)
    {
        reader = PackagedFiles.ReadText(path) is { } text ? new StringReader(text) : null;
        return reader is not null;
    }

    /// <summary>Opens an ordinary file.</summary>
    public static bool JsonFromStreamingAssetsIos(string path, [NotNullWhen(true)] out TextReader? reader)
    {
        // The caller owns the open reader and must dispose of it, or the file stays open.
        reader = File.Exists(path) ? File.OpenText(path) : null;
        return reader is not null;
    }

    public static bool JsonFromFile<T>(string path, [NotNullWhen(true)] out T? node) where T : JsonNode
    {
        // A relative path is resolved against the current directory.
        node = JsonFromStreamingAssetsIos(Path.GetFullPath(path), out var reader) ? Read<T>(reader) : null;
        return node is not null;
    }

    /// <summary>False for a path without a folder.</summary>
    public static bool SaveForFile<T>(T node, string path) where T : JsonNode
    {
        // "save.json" has an empty folder part and is refused; "data/save.json" gives "data".
        if (Path.GetDirectoryName(path) is not { Length: > 0 } folder)
            return false;

        // Does nothing when the folder exists; without it, writing into a missing folder would
        // throw.
        Directory.CreateDirectory(folder);
        // Replaces any existing file. An object or array is written as indented JSON.
        File.WriteAllText(path, node + Environment.NewLine);
        return true;
    }

    public static bool SchemaFromFile(string path, [NotNullWhen(true)] out JsonSchema? schema)
    {
        // A registry of its own lets the same file be read more than once.
        schema = File.Exists(path) ? JsonSchema.FromText(File.ReadAllText(path), new() { SchemaRegistry = new() }) : null;
        return schema is not null;
    }

    /// <summary>
    /// The list is null when the object or schema is missing and nothing was checked, empty when
    /// the object is valid, and filled when it is not.
    /// </summary>
    public static bool JsonValidation(JsonObject? json, JsonSchema? schema, out List<string>? errors)
    {
        errors = null;
        if (json is null || schema is null)
            return false;

        // The list format flattens nested results into Details; the root result is put before them
        // below so that its own messages are reported too.
        var results = schema.Evaluate(JsonSerializer.SerializeToElement(json), new() { OutputFormat = OutputFormat.List });
        errors = results.IsValid
            ? []
            :
            [
                .. from result in (results.Details ?? []).Prepend(results)
                   from message in result.Errors?.Values.AsEnumerable() ?? []
                   select $"{result.InstanceLocation}: {message}",
            ];
        return results.IsValid;
    }

    /// <summary>
    /// Takes over the reader and closes it even when parsing throws. A file holding [1] read as a
    /// JsonObject gives null, as does the literal null.
    /// </summary>
    private static T? Read<T>(TextReader reader) where T : JsonNode
    {
        using (reader)
            return JsonNode.Parse(reader.ReadToEnd()) as T;
    }
}
