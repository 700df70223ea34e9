namespace Korvane.Services.StaticData.Avatars;

/// <param name="Icon">The path of the avatar's sprite.</param>
public sealed record VisualParameters(string? Icon)
{
    public static VisualParameters Parse(JsonObject json) => new(json.GetValue<string>("icon"));
}
