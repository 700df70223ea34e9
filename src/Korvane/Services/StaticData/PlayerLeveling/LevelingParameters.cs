namespace Korvane.Services.StaticData.PlayerLeveling;

/// <summary>One level of the player.</summary>
public sealed class LevelingParameters(JsonObject json)
{
    public int Level { get; } = json.GetValue<int>("level");

    /// <summary>The total experience at which the level begins.</summary>
    public int Experience { get; } = json.GetValue<int>("experience");

    public List<RewardItemParameters> Rewards { get; } =
        [.. json.Nested("rewards").Records("items", RewardItemParameters.Parse)];

    public static LevelingParameters Parse(JsonObject json) => new(json);

    public void Clear() => Rewards.Clear();
}
