namespace Korvane.Services.StaticData;

/// <summary>What the looks of towers, buildings and dwellings have in common.</summary>
public abstract class StructureVisualSettings : ModelVisualSettings
{
    /// <summary>Started when the structure is badly damaged.</summary>
    public FxSimple? DamageFxSettings { get; init; }

    /// <summary>The moment of destruction.</summary>
    public FxSimple? DeathFxSettings { get; init; }

    public string? DeadFxPlaceholder { get; init; }

    /// <summary>Kept on the wreck.</summary>
    public FxSimple? DeadFx { get; init; }

    public float HealthBarOffsetY { get; init; } = 20;
}
