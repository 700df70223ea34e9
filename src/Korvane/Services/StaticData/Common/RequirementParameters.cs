/*
 * Describes what must be reached before something is available: a player level and a list of
 * buildings, each with a level. TechnologyRequirement is a separate pair that
 * RequirementParameters does not hold.
 */
namespace Korvane.Services.StaticData;

public class RequirementParameters(JsonObject json)
{
    public int PlayerLevel { get; } = json.GetValue<int>("player_level");
    public List<BuildingRequirement> BuildingRequirements { get; } = [.. json.Records("buildings", BuildingRequirement.Parse)];

    public static RequirementParameters Parse(JsonObject json) => new(json);

    /// <summary>
    /// Virtual so that a subclass with further lists can empty them too; the player level is left
    /// as it is.
    /// </summary>
    public virtual void Clear() => BuildingRequirements.Clear();
}

public sealed record BuildingRequirement(string Type, int Level)
{
    public static BuildingRequirement Parse(JsonObject json) => new(json.Reference("type"), json.GetValue<int>("level"));
}

public sealed record TechnologyRequirement(string Id, int Level)
{
    public static TechnologyRequirement Parse(JsonObject json) => new(json.Reference("id"), json.GetValue<int>("level"));
}
