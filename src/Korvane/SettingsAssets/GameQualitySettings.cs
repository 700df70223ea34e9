/*
 * Holds frame rates, a reference memory size and a reference resolution, with defaults that stand
 * unless set. The render texture is assigned while running and stays out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Korvane.SettingsAssets;

public sealed class GameQualitySettings : SettingsAsset
{
    public int FrameRateBase { get; init; } = 30;
    public int FrameRateMax { get; init; } = 60;
    public int RefMemorySize { get; init; } = 2048;

    public int RefResolutionWidth { get; init; } = 1920;
    public int RefResolutionHeight { get; init; } = 1080;
    public bool IsHelicopterRTTwiceResolution { get; init; } = true;
    [JsonIgnore] public RenderTarget? HelicopterRenderTexture { get; set; }
}
