/*
 * Describes one difficulty: its number, its look, the figures that adjust rewards and efficiency,
 * and the rewards to expect. DifficultyService indexes these records by the Difficulty number.
 */
namespace Korvane.Services.StaticData;

public sealed class DifficultyParameters(JsonObject json)
{
    public int Difficulty { get; } = json.GetValue<int>("difficulty");

    /// <summary>The path of its <see cref="DifficultyVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    public float WinRewardCoefficient { get; } = json.GetValue<float>("win_reward_coefficient");

    /// <summary>Added to the efficiency that a battle reports.</summary>
    public int EfficiencyPenalty { get; } = json.GetValue<int>("efficiency_penalty");

    public int LeagueGeneratorAmount { get; } = json.GetValue<int>("league_generator_amount");

    public List<ExpectedRewardParameters> ExpectedRewards { get; } =
        [.. json.Records("expected_rewards", ExpectedRewardParameters.Parse)];

    public static DifficultyParameters Parse(JsonObject json) => new(json);

    /// <summary>
    /// Empties only the reward list; the numbers and the visual key stay readable on a record that
    /// someone still holds.
    /// </summary>
    public void Clear() => ExpectedRewards.Clear();
}

/// <summary>
/// An item with the bounds of its amount; nothing here checks that Min is not above Max.
/// </summary>
public sealed record ExpectedRewardParameters(string ItemId, int Min, int Max)
{
    public static ExpectedRewardParameters Parse(JsonObject json) =>
        new(json.Reference("item_id"), json.GetValue<int>("min"), json.GetValue<int>("max"));
}
