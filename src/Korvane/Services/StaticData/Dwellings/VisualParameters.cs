namespace Korvane.Services.StaticData.Dwellings;

/// <param name="VisualKey">The path of the <see cref="DwellingVisualSettings"/>.</param>
public sealed record VisualParameters(string? VisualKey)
{
    public static VisualParameters Parse(JsonObject json) => new(json.GetValue<string>("visual_settings"));
}
