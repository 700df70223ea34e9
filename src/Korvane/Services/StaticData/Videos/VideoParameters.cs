namespace Korvane.Services.StaticData;

public sealed class VideoParameters(JsonObject json)
{
    private readonly string _titleKey = json.Reference("title");

    public string Id { get; } = json.Identifier("id");
    public VideoType Type { get; } = json.GetEnum<VideoType>("type");

    /// <summary>The path of a clip for a video, of a template for an animation.</summary>
    public string? Path { get; } = json.GetValue<string>("path");

    public string Title => LocalizationService.StringWithKey(_titleKey);

    public static VideoParameters Parse(JsonObject json) => new(json);
}

public enum VideoType
{
    Animation,
    Video,
}
