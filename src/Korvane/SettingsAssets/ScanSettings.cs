/*
 * Holds the scan's colour, times and power limits. The curve is left out of the JSON and is
 * constantly 0 unless an object initializer sets it.
 */
using System.Text.Json.Serialization;

namespace Korvane.SettingsAssets;

public sealed class ScanSettings : SettingsAsset
{
    public Color ScanColor { get; init; }
    public float ScaningTime { get; init; }
    public float ScanEffectTime { get; init; }
    public float MinPower { get; init; }
    public float MaxPower { get; init; }
    [JsonIgnore] public Curve ScanCurve { get; init; } = Curve.Constant(0);
}
