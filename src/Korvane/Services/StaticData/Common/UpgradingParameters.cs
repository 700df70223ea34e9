namespace Korvane.Services.StaticData;

/// <summary>The step to the next level. It belongs to the record of the level it starts from.</summary>
public sealed class UpgradingParameters(JsonObject json)
{
    public string To { get; } = json.Reference("to");

    /// <summary>Seconds.</summary>
    public int Time { get; } = json.GetValue<int>("time");

    public int Experience { get; } = json.GetValue<int>("experience");
    public CostParameters CostParameters { get; } = CostParameters.Parse(json.Nested("cost"));

    public static UpgradingParameters Parse(JsonObject json) => new(json);

    public void Clear() => CostParameters.Clear();
}
