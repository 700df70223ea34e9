/*
 * Compares the keys that stand in the packaged JSON files with those that the game and the server
 * take from them. A DataKey refers to an object in the trees of _files, so both sides must be
 * expressed in these trees. For the game, the KeyRead event records the keys while a game runs,
 * and OriginalOf leads from its copies back to the trees. For the server, Bound walks the trees
 * along the types that its sources declare.
 */
using System.Collections.Concurrent;
using System.Text.Json.Serialization.Metadata;
using Korvane.Server.Data;

namespace Korvane.Tests.Content;

/// <summary>An absent key reads as 0, so a misspelt one shows only in that nobody reads it.</summary>
public sealed class UnreadKeyTests
{
    /// <summary>Its own reader refuses a key that it does not know.</summary>
    private const string StrictFile = "settings/game.json";

    /// <summary>
    /// Paths are relative with forward slashes on each platform, so that they match StrictFile and
    /// the equally converted source paths in ReadByTheServer.
    /// </summary>
    private readonly Dictionary<string, JsonNode> _files = Directory
        .EnumerateFiles(PackagedFiles.Folder, "*.json", SearchOption.AllDirectories)
        .ToDictionary(
            path => Path.GetRelativePath(PackagedFiles.Folder, path).Replace('\\', '/'),
            path => JsonNode.Parse(File.ReadAllText(path))!);

    [Fact]
    public void Every_key_in_the_data_is_read_by_the_game_or_by_the_server()
    {
        var read = ReadByTheGame().Concat(ReadByTheServer()).ToHashSet();

        var unread = string.Join('\n',
            from file in _files
            where file.Key != StrictFile
            from key in Keys(file.Value)
            where !read.Contains(key)
            select $"{file.Key}: {key.Holder.GetPath()}.{key.Name}");

        Assert.True(unread.Length == 0, $"Nobody reads:\n{unread}");
    }

    private static IEnumerable<DataKey> Keys(JsonNode? node) => node switch
    {
        JsonArray array => array.SelectMany(Keys),
        JsonObject map => map.SelectMany(entry => Keys(entry.Value).Prepend(new(map, entry.Key))),
        _ => [],
    };

    /// <summary>The keys that the server's deserialiser takes from a node for a type.</summary>
    private static IEnumerable<DataKey> Bound(JsonNode? node, Type type) => (node, Server.Json.Options.GetTypeInfo(type)) switch
    {
        (JsonArray array, { ElementType: { } element }) => array.SelectMany(item => Bound(item, element)),
        (JsonObject map, { Kind: JsonTypeInfoKind.Dictionary, ElementType: { } element }) =>
            map.SelectMany(entry => Bound(entry.Value, element).Prepend(new(map, entry.Key))),
        (JsonObject map, { Kind: JsonTypeInfoKind.Object } record) => record.Properties
            .Where(property => property.Set is not null || property.AssociatedParameter is not null)
            .SelectMany(property => Bound(map[property.Name], property.PropertyType).Prepend(new(map, property.Name))),
        _ => [],
    };

    private IEnumerable<DataKey> ReadByTheServer() => new GameData(PackagedFiles.Folder).Sources
        .SelectMany(source => Bound(_files[source.Path.Replace('\\', '/')], source.Shape));

    private IEnumerable<DataKey> ReadByTheGame()
    {
        // The event is static, so reads on other threads can arrive here too.
        ConcurrentQueue<DataKey> seen = [];
        // Subscribed before the game starts, or the reads made during its start would be missed.
        // The finally block unsubscribes even if the start fails.
        JsonUtils.KeyRead += Note;
        try
        {
            using var game = TestGame.AtBase();

            // These are read only when the player asks.
            _ = (GameSettingsService.AndroidUrl, GameSettingsService.IosUrl);
            _ = (GameSettingsService.TermsUrl, GameSettingsService.PrivacyUrl);
        }
        finally
        {
            JsonUtils.KeyRead -= Note;
        }

        // Grouping by holder runs the costly search of OriginalOf once for each object instead of
        // once for each key. Objects that lead back to no packaged file are dropped.
        return from keys in seen.GroupBy(key => key.Holder, key => key.Name)
               let original = OriginalOf(keys.Key) as JsonObject
               where original is not null
               from name in keys
               select new DataKey(original, name);

        void Note(JsonObject holder, string name) => seen.Enqueue(new(holder, name));
    }

    /// <summary>The game reads its own copy of a file, which may be a part of an answer; it is known by its content.</summary>
    private JsonNode? OriginalOf(JsonNode copy) => _files.Values.FirstOrDefault(file => JsonNode.DeepEquals(file, copy))
        ?? (copy.Parent is { } parent ? OriginalOf(parent) : null) switch
        {
            JsonArray array => array[copy.GetElementIndex()],
            JsonObject map => map[copy.GetPropertyName()],
            _ => null,
        };

    /// <summary>
    /// JsonObject compares by reference, so equal objects at two places are separate holders, and a
    /// key read in one does not count for the other.
    /// </summary>
    private readonly record struct DataKey(JsonObject Holder, string Name);
}
