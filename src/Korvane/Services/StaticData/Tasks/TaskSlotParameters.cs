/*
 * Reads one task slot from JSON at construction and keeps it unchanged. TasksService stores these
 * in the order of the section. The two generation values and the drop tree id are carried as
 * given, and Requirements may be null.
 */
namespace Korvane.Services.StaticData;

public sealed class TaskSlotParameters(JsonObject json)
{
    public string Id { get; } = json.Reference("id");

    // How the server refills the slot.
    public int GenerationTimeMin { get; } = json.GetValue<int>("generation_time_min");
    public int GenerationIncrementMin { get; } = json.GetValue<int>("generation_increment_min");
    public string? TaskDropTreeId { get; } = json.GetValue<string>("task_drop_tree_id");

    public PlayerLevelRequirements? Requirements { get; } = json.Record("requirements", PlayerLevelRequirements.Parse);

    public static TaskSlotParameters Parse(JsonObject json) => new(json);
}
