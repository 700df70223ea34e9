namespace Korvane.Services.StaticData;

/// <summary>A slot of a block. Its place comes from the level file, its kind, look and price from the game parameters.</summary>
public sealed class SlotParameters(JsonObject json, int blockId)
{
    private string? _visualPath;

    public int Id { get; } = json.GetValue<int>("id");
    public int BlockId { get; } = blockId;
    public Vector3 Position { get; } = json.GetVector3("position");
    public Vector3 Rotation { get; } = json.GetVector3("rotation");
    public Vector2 Size { get; } = json.GetSize("size");

    /// <summary>Seconds.</summary>
    public int UnlockingTime { get; private set; }

    public SlotTypes SlotType { get; private set; }
    public SlotRequirement? SlotRequirement { get; set; }
    public CostParameters? ItemCost { get; set; }

    public SlotVisualSettings? VisualSettings => ResourceManager.FindSettings<SlotVisualSettings>(_visualPath);

    public static SlotParameters Parse(JsonObject json, int blockId) => new(json, blockId);

    /// <returns>The path of the look that the entry names.</returns>
    public string? SetRequirements(JsonObject entry)
    {
        UnlockingTime = entry.GetValue<int>("unlocking_time");
        SlotType = entry.GetEnum<SlotTypes>("type");
        _visualPath = entry.GetValue<string>("visual");
        SlotRequirement = entry.Record("requirements", SlotRequirement.Parse) ?? SlotRequirement;
        ItemCost = entry.Record("cost", CostParameters.Parse) ?? ItemCost;
        return _visualPath;
    }

    public void Clear() => ItemCost?.Clear();
}

/// <param name="UnlockSlotId">The slot that must be unlocked first; -1 for none.</param>
public sealed record SlotRequirement(int PlayerLevel, int UnlockSlotId)
{
    public static SlotRequirement Parse(JsonObject json) =>
        new(json.GetValue<int>("player_level"), json.Optional<int>("unlock_slot_id") ?? -1);
}

public enum SlotTypes : byte
{
    normal,
    extra,
}
