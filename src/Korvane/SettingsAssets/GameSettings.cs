/*
 * Gathers the settings groups under one root. A group starts as a new instance with its own
 * defaults, so one that is left out reads as those defaults and not as null.
 */
using System.Text.Json.Serialization;

namespace Korvane.SettingsAssets;

/// <summary>The root of the settings that the client is built with.</summary>
public sealed class GameSettings : SettingsAsset
{
    public AppSettings AppSettings { get; init; } = new();
    public NetworkSettings NetworkSettings { get; init; } = new();
    /// <summary>
    /// Kept out of the JSON and null until code assigns it, so a reader must allow for null.
    /// </summary>
    [JsonIgnore] public FxSurface? FxSurface { get; set; }
    [JsonIgnore] public FxSurface? SelectFxSurface { get; set; }
    public HitIndicatorSettings HitIndicatorSettings { get; init; } = new();
    public ScanSettings ScanSettings { get; init; } = new();
    public ShotSettings ShotSettings { get; init; } = new();
    public TutorialSettings TutorialSettings { get; init; } = new();
    public MetaVisualSettings MetaVisualSettings { get; init; } = new();
    public BattleVisualSettings BattleVisualSettings { get; init; } = new();
    public GameQualitySettings QualitySettings { get; init; } = new();
}
