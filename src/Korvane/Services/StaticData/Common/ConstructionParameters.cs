namespace Korvane.Services.StaticData;

/// <summary>The first build of a tower.</summary>
public sealed class ConstructionParameters(JsonObject json)
{
    public int BuildLimit { get; } = json.Optional<int>("build_limit") ?? 99;
    public int Experience { get; } = json.GetValue<int>("experience");

    /// <summary>Seconds.</summary>
    public int Time { get; } = json.GetValue<int>("time");

    public CostParameters? CostParameters { get; } = json.Record("cost", CostParameters.Parse);

    public static ConstructionParameters Parse(JsonObject json) => new(json);

    public void Clear() => CostParameters?.Clear();
}
