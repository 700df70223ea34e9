namespace Korvane.Services.StaticData;

/// <summary>What the looks of towers, buildings and dwellings have in common.</summary>
public abstract class StructureVisualSettings : ModelVisualSettings
{
    public string? DeadFxPlaceholder { get; init; }

    /// <summary>Kept on the wreck.</summary>
    public FxSimple? DeadFx { get; init; }

    public float HealthBarOffsetY { get; init; } = 20;
}
