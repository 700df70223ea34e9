using Korvane.Services.StaticData.Items;

namespace Korvane.Services.StaticData;

/// <summary>Anything that the player holds in an amount.</summary>
public sealed class ItemParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public List<ItemValue> Values { get; } = json.Records("params", ItemValue.Parse).SortedByLevel();

    // These two keys count by being there, whatever their value.
    public bool IsCurrency { get; } = json.Has("is_currency");
    public bool ExceedLimit { get; } = !json.Has("cannot_exceed_limit");

    public static ItemParameters Parse(JsonObject json) => new(json);

    /// <summary>The cap at that level. An item without values has no cap.</summary>
    public ItemValue GetValueForPlayerLevel(int level) => Values.ForLevel(level) ?? ItemValue.Unlimited;

    public void Clear() => VisualParameters?.Cleanup();
}

public sealed record ItemValue(int MaxCount, PlayerLevelRequirements? Requirements) : IPlayerLevelValue
{
    internal static ItemValue Unlimited { get; } = new(int.MaxValue, null);

    public static ItemValue Parse(JsonObject json) =>
        new(json.GetValue<int>("max_count"), json.Record("requirements", PlayerLevelRequirements.Parse));
}
