namespace Korvane.Play.Battles;

/// <summary>The server's verdict. It gives what the player had before the rewards; a reward is the difference to that.</summary>
public sealed record BattleResultParameters(
    bool IsWin,
    IReadOnlyDictionary<string, ResultHelicopterParameters> PrevHelicopters,
    IReadOnlyDictionary<string, ResultItemParameters> PrevItems,
    int Stars)
{
    /// <summary>Null when an id is repeated, since it is then unknown which amount holds.</summary>
    public static BattleResultParameters? Parse(JsonObject json) =>
        ById(json.Records("prev_helicopters", ResultHelicopterParameters.Parse), helicopter => helicopter.Id) is { } helicopters
        && ById(json.Records("prev_items", ResultItemParameters.Parse), item => item.Id) is { } items
            ? new BattleResultParameters(json.GetValue<int>("is_win") == 1, helicopters, items, json.GetValue<int>("stars"))
            : null;

    private static OrderedDictionary<string, T>? ById<T>(IEnumerable<T> entries, Func<T, string> idOf)
    {
        OrderedDictionary<string, T> byId = [];
        return entries.All(entry => byId.TryAdd(idOf(entry), entry)) ? byId : null;
    }
}

public sealed record ResultHelicopterParameters(string Id, int Experience)
{
    public static ResultHelicopterParameters Parse(JsonObject json) =>
        new(json.Reference("helicopter_id"), json.GetValue<int>("experience"));

    /// <summary>What the helicopter has gained since. All of it counts, but it is news only to a bar that was not full.</summary>
    public int GainOf(UserHelicopter helicopter) =>
        Experience < helicopter.GetStaticData().UpgradingParameters?.Experience
            ? Math.Max(0, helicopter.Parameters.Experience - Experience)
            : 0;
}

public sealed record ResultItemParameters(string Id, int Value)
{
    /// <summary>Taken as the verdict arrives: what happens to the account during the victory lap is no reward.</summary>
    public int Gain { get; } = UserItemsService.Instance.AmountOf(Id) - Value;

    public static ResultItemParameters Parse(JsonObject json) => new(json.Reference("item_id"), json.GetValue<int>("value"));
}
