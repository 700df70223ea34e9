namespace Korvane.SettingsAssets;

public sealed class AppSettings : SettingsAsset
{
    /// <summary>The build's number, by which servers know the game.</summary>
    public int AppVersion { get; set; }

    public Vector2 BaseResolution { get; init; } = new(1920, 1080);
    public float BaseScreenDiagonalInch { get; init; } = 5.8f;

    /// <summary>After a pause this long, coming back counts as opening the game anew.</summary>
    public float ReloadTimeOutSec { get; init; } = 4500;
}
