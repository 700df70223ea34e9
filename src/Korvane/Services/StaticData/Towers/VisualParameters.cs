/*
 * Adds a display position and an asset path to the shared description of a tower.
 */
namespace Korvane.Services.StaticData.Towers;

public sealed class VisualParameters(JsonObject json) : DescribedVisualParameters(json)
{
    /// <summary>
    /// TowersService sorts ConstructionSequence by this, lowest first; equal values keep their
    /// order in the dictionary.
    /// </summary>
    public int UiOrder { get; } = json.GetValue<int>("ui_order");

    /// <summary>The path of the <see cref="TowerVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    public static VisualParameters Parse(JsonObject json) => new(json);
}
