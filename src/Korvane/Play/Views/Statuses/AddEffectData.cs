using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <param name="IsHelicopter">Whether the icon goes into the HUD rather than on a health bar.</param>
/// <param name="HealthBarViewId">-1 for none.</param>
public sealed record AddEffectData(
    string EffectId, int TargetViewId, bool IsHelicopter, int HealthBarViewId, TickNotifier TickNotifier)
{
    /// <summary>Filled in by the service.</summary>
    public EffectParameters? Params { get; internal set; }

    /// <inheritdoc cref="Params"/>
    public EffectSettings? VisualSettings { get; internal set; }
}

public sealed record RemoveEffectData(string EffectId, int TargetViewId);
