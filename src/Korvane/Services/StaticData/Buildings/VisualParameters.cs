namespace Korvane.Services.StaticData.Buildings;

public sealed class VisualParameters(JsonObject json) : DescribedVisualParameters(json)
{
    /// <summary>The path of the <see cref="BuildingVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    public static VisualParameters Parse(JsonObject json) => new(json);
}
