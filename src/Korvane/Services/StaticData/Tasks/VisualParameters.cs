/*
 * Adds the path of a settings asset to the shared description of a task; TasksService gathers
 * these paths for preloading and unloading.
 */
namespace Korvane.Services.StaticData.Tasks;

public sealed class VisualParameters(JsonObject json) : DescribedVisualParameters(json)
{
    /// <summary>The path of the <see cref="TaskVisualSettings"/>.</summary>
    public string? VisualSettings { get; } = json.GetValue<string>("visual_settings");

    public static VisualParameters Parse(JsonObject json) => new(json);
}
