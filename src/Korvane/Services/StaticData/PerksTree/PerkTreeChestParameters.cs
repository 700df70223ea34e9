/*
 * Reads one chest of a perk tree, with the helicopter level that it requires and the names of its
 * look and its drop; PerkTreeParameters indexes the chests by ChestId, so that id must be unique
 * within a tree.
 */
namespace Korvane.Services.StaticData;

public sealed class PerkTreeChestParameters(JsonObject json)
{
    public int ChestId { get; } = json.GetValue<int>("chest_id");

    public PerkTreeChestRequirementsParameters Requirements { get; } =
        PerkTreeChestRequirementsParameters.Parse(json.Nested("requirements"));

    public string? Visual { get; } = json.GetValue<string>("visual");
    public string? DropId { get; } = json.GetValue<string>("drop_id");

    public static PerkTreeChestParameters Parse(JsonObject json) => new(json);
}

public sealed record PerkTreeChestRequirementsParameters(int HelicopterLevel)
{
    public static PerkTreeChestRequirementsParameters Parse(JsonObject? json) => new(json.GetValue<int>("helicopter_level"));
}
