namespace Korvane.Services;

/// <summary>Each counter has a pair: icons have set off towards it, and one of them has landed.</summary>
public enum UiEvents
{
    [EnumValues("predict_xp")] PredictXp,
    [EnumValues("predict_xp_progress")] PredictXpProgress,
    [EnumValues("predict_soft")] PredictSoft,
    [EnumValues("predict_soft_progress")] PredictSoftProgress,
    [EnumValues("predict_reputation")] PredictReputation,
    [EnumValues("predict_reputation_progress")] PredictReputationProgress,
}

/// <param name="Delta">What all the icons together are worth.</param>
/// <param name="Count">The number of icons.</param>
/// <param name="Time">The most seconds that their flight can take.</param>
public sealed record UiPredictData(float Delta, int Count, float Time);

/// <param name="Value">What the icon that landed is worth.</param>
public sealed record UiPredictProgressData(float Value);

public sealed class UiNotificationService : Service<UiNotificationService>
{
    public NotificationCenter<UiEvents> NotificationCenter { get; } = new();

    protected override void TearDownImpl() => NotificationCenter.Empty();
}
