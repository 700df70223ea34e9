/*
 * Describes the countdown bubble's three states, in progress, free to finish and done, of which
 * TimingView shows one at a time.
 */
namespace Korvane.Meta.Views;

public sealed class TimingLayout : BubbleLayout
{
    public required TimingStateLayout ProgressStateLayout { get; init; }
    public required TimingStateLayout FreeStateLayout { get; init; }
    public required TimingStateLayout DoneStateLayout { get; init; }
}

public sealed class TimingStateLayout : Behaviour
{
    /// <summary>
    /// Null in a state that shows no time.
    /// </summary>
    public Label? TimeText { get; init; }

    public required Button Button { get; init; }

    /// <summary>Has the closing clip, <see cref="TimingView.ClickAnimationKey"/>.</summary>
    public required Animator Animator { get; init; }
}
