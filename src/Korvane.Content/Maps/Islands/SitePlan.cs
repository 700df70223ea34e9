namespace Korvane.Content.Maps;

/// <summary>What a level file puts on its island, and so what the land and the scenery must leave room for.</summary>
internal sealed class SitePlan
{
    private SitePlan(JsonObject level)
    {
        Blocks = [.. Objects(level, "blocks").Select(BlockParameters.Parse)];
    }

    public IReadOnlyList<BlockParameters> Blocks { get; }

    public static SitePlan Read(string levelFile) =>
        JsonNode.Parse(PackagedFiles.ReadText($"Levels/{levelFile}") ?? "null")?["level"] is JsonObject level
            ? new(level)
            : throw new InvalidDataException($"There is no level in {levelFile}.");

    private static IEnumerable<JsonObject> Objects(JsonObject json, string key) => (json[key] as JsonArray ?? []).OfType<JsonObject>();
}
