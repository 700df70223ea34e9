namespace Korvane.Services.StaticData.Common;

/// <summary>The ability ids of a tower or building.</summary>
public sealed class AbilityParameters(JsonArray json)
{
    public List<string> Abilities { get; } = json.PlainValues<string>();

    public static AbilityParameters Parse(JsonArray json) => new(json);

    public void Clear() => Abilities.Clear();
}
