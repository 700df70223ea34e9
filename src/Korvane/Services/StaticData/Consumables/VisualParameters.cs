/*
 * Gives a consumables group its name and the path of its look. The name is kept as a key and
 * resolved through LocalizationService on every read.
 */
namespace Korvane.Services.StaticData.Consumables;

public sealed class VisualParameters(JsonObject? json)
{
    private readonly string _nameKey = json.Reference("name");

    public string Name => LocalizationService.StringWithKey(_nameKey);

    /// <summary>The path of the <see cref="ConsumablesGroupVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    public static VisualParameters Parse(JsonObject? json) => new(json);
}
