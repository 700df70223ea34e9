namespace Korvane.Views;

/// <summary>The large card on which one reward at a time is revealed.</summary>
public sealed class RewardLayout : Behaviour
{
    public required Label Title { get; init; }
    public required Image Icon { get; init; }
    public required UiGroup CountCanvasGroup { get; init; }
    public required SceneObject Count { get; init; }
    public required Image CountIcon { get; init; }
    public required Label CountText { get; init; }
    public required UiGroup ProgressCanvasGroup { get; init; }
    public required SceneObject Progress { get; init; }
    public required Slider ProgressSlider { get; init; }
    public required Label ProgressValueText { get; init; }

    /// <summary>Has the states that <see cref="RewardView"/> names.</summary>
    public required Animator Animator { get; init; }

    public required TargetImage HelicopterRender { get; init; }

    /// <summary>Tints a helicopter that has gained experience.</summary>
    public required Color FullColor { get; init; }

    /// <summary>Tints a helicopter whose blueprints are being collected.</summary>
    public required Color LockColor { get; init; }
}
