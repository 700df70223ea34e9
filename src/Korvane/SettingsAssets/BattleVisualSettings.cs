namespace Korvane.SettingsAssets;

/// <summary>Seconds that the battle HUD's structure bar waits, and then takes, to catch up with a hit.</summary>
public sealed class BattleVisualSettings : SettingsAsset
{
    public float StructureWaitDelay { get; init; }
    public float StructureChangeDelay { get; init; }
}
