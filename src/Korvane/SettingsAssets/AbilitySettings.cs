/*
 * Describes an ability's look in two matching halves, caster and target, each with a placeholder,
 * a choosing strategy and effects, plus the projectiles.
 */
namespace Korvane.SettingsAssets;

/// <summary>How an ability looks.</summary>
public sealed class AbilitySettings : SettingsAsset
{
    public Sprite? Icon { get; init; }

    [Placeholder]
    public string CasterPlaceholder { get; init; } = "";
    public ChoosingStrategyType CastType { get; init; }

    [Placeholder]
    public string TargetPlaceholder { get; init; } = "";
    public ChoosingStrategyType HitType { get; init; }

    /// <summary>
    /// Lists left unset are empty, so they can be walked without a null check.
    /// </summary>
    public IReadOnlyList<FxSimple> CasterFxs { get; init; } = [];
    public IReadOnlyList<Fx> Projectiles { get; init; } = [];
    public IReadOnlyList<FxSimple> TargetFxs { get; init; } = [];
}
