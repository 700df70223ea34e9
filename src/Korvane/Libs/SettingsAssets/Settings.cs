namespace Korvane.Libs;

/// <summary>The combined settings of older builds; <see cref="GameSettings"/> replaces them.</summary>
public sealed class Settings : SettingsAsset
{
    public int AppVersion { get; init; }
    public string ServerUrl { get; init; } = "";
    public string EventsUrl { get; init; } = "";
    public int StatisticDefaultPeriod { get; init; }
    public int StatisticResendPeriod { get; init; }
    public int StatisticResendNumber { get; init; }
    public Vector2 BaseResolution { get; init; } = new(1920, 1080);
}
