namespace Korvane.Services.StaticData;

/// <summary>A block of a map. Its place comes from the level file, the rules of unlocking it from the game parameters.</summary>
public sealed class BlockParameters(JsonObject json)
{
    public int Id { get; } = json.GetValue<int>("id");
    public Vector3 Position { get; } = json.GetVector3("position");

    /// <summary>The path of its <see cref="BlockVisualSettings"/>.</summary>
    public string? Visual { get; } = json.GetValue<string>("visual");

    public Vector3 UnlockObjectPosition { get; } = OnGround(json.GetVector2("unlock_object_position"));
    public Quaternion UnlockObjectRotation { get; } = Yaw(json.GetValue<float>("unlock_object_rotation"));
    public Vector3 RoadPosition { get; } = OnGround(json.GetVector2("road_position"));
    public Quaternion RoadRotation { get; } = Yaw(json.GetValue<float>("road_rotation"));

    /// <summary>Seconds.</summary>
    public int UnlockingTime { get; private set; }

    public BlockRequirement? BlockRequirement { get; set; }
    public CostParameters? ItemCost { get; set; }

    public static BlockParameters Parse(JsonObject json) => new(json);

    public void SetRequirements(JsonObject entry)
    {
        UnlockingTime = entry.GetValue<int>("unlocking_time");
        BlockRequirement = entry.Record("requirements", BlockRequirement.Parse) ?? BlockRequirement;
        ItemCost = entry.Record("cost", CostParameters.Parse) ?? ItemCost;
    }

    public void Clear() => ItemCost?.Clear();

    private static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);

    private static Quaternion Yaw(float degrees) => Quaternion.Euler(0, degrees, 0);
}

/// <param name="UnlockBlockId">The block that must be unlocked first; -1 for none.</param>
public sealed record BlockRequirement(int PlayerLevel, int UnlockBlockId)
{
    public static BlockRequirement Parse(JsonObject json) =>
        new(json.GetValue<int>("player_level"), json.Optional<int>("unlock_block_id") ?? -1);
}
