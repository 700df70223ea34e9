namespace Korvane.SettingsAssets;

/// <summary>Hosts, periods and the base resolution in one asset. The game reads <see cref="GameSettings"/> instead.</summary>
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
