/*
 * Turns one task record into read-only values when it is constructed: its award, its display data
 * and the event to be counted as its goal. The using directive selects the task version of
 * VisualParameters, since towers have a type of the same name. Visual and goal data may be null.
 */
using Korvane.Services.StaticData.Tasks;

namespace Korvane.Services.StaticData;

public sealed class TaskParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");
    public int ReputationAward { get; } = json.GetValue<int>("reputation_award");
    public VisualParameters? VisualParameters { get; } = json.Record("visual", VisualParameters.Parse);
    public TaskGoalParameters? TaskGoalParameters { get; } = json.Record("goal", TaskGoalParameters.Parse);

    public static TaskParameters Parse(JsonObject json) => new(json);
}

public sealed record TaskGoalParameters(TaskEventType EventType, int Count)
{
    public static TaskGoalParameters Parse(JsonObject json) =>
        new(json.GetEnum<TaskEventType>("event_type"), json.GetValue<int>("count"));
}

public enum TaskEventType
{
    BattleStart,
    HelicopterUse,
    AbilityUse,
}
