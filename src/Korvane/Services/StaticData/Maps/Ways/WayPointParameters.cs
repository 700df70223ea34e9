/*
 * Parses one point of a way, its links to a block and to the next point, and the modifiers that
 * fire there; a missing link becomes -1.
 */
namespace Korvane.Services.StaticData;

/// <summary>A point as the level file gives it, linked to the next by id.</summary>
public sealed class WayPointParameters
{
    private WayPointParameters(JsonObject json)
    {
        Id = json.GetValue<int>("id");
        FinishPoint = json.GetValue<int>("finish_point") == 1;
        StartPoint = json.GetValue<int>("start_point") == 1;
        BlockId = json.Optional<int>("block_id") ?? -1;
        NextPointId = json.Optional<int>("next_point_id") ?? -1;
        Position = json.GetVector3("position");
        if (json.Member("modifiers") is JsonArray modifiers)
            AddModifiers(modifiers);
    }

    public int Id { get; }
    public bool FinishPoint { get; }
    public bool StartPoint { get; }
    public int BlockId { get; }
    public int NextPointId { get; }
    public Vector3 Position { get; }
    public List<Modifier> Modifiers { get; } = [];

    public static WayPointParameters Parse(JsonObject json) => new(json);

    /// <summary>
    /// Replaces the earlier modifiers instead of adding to them. An entry that is not an object,
    /// has no readable type or yields no modifier is skipped, and the others keep their order.
    /// </summary>
    public void AddModifiers(JsonArray modifiers)
    {
        Clear();
        foreach (var json in modifiers.OfType<JsonObject>())
        {
            if (json.TryGetEnum("type", out ModifierType type) && ModifierFactory.Create(type, json) is { } modifier)
                Modifiers.Add(modifier);
        }
    }

    /// <summary>
    /// Empties the list in place, so the measured way points that were given this same list lose
    /// their modifiers too.
    /// </summary>
    public void Clear() => Modifiers.Clear();
}
