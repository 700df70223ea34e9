namespace Korvane.Views;

public sealed class RewardScreenLayout : Behaviour
{
    /// <summary>The stage of the single card.</summary>
    public required SceneObject Reward { get; init; }

    public required RewardLayout RewardLayout { get; init; }
    public required SceneObject AllRewards { get; init; }
    public required SceneObject NoRewards { get; init; }
    public required SceneObject AllRewardsContainer { get; init; }
    public required SceneObject HelicoptersContainer { get; init; }

    /// <summary>Dismisses a screen without rewards.</summary>
    public required Button ContinueButton { get; init; }

    public required Button NextButton { get; init; }
    public required Label NextButtonText { get; init; }
    public required Button SkipButton { get; init; }

    /// <summary>Has the states that <see cref="RewardScreenView"/> names.</summary>
    public required Animator Animator { get; init; }
}
