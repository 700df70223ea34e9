namespace Korvane.Meta.Windows.Tasks;

public sealed class TaskSlotLayout : Behaviour
{
    public required SceneObject InProgressStatus { get; init; }
    public required SceneObject CompleteStatus { get; init; }

    /// <summary>The cooldown. It also lies under a card that is arriving or leaving.</summary>
    public required SceneObject ReloadingStatus { get; init; }

    public required SceneObject LockedStatus { get; init; }
    public required TaskSlotInfoLayout InfoInProgress { get; init; }
    public required TaskSlotInfoLayout InfoComplete { get; init; }

    /// <summary>Deletes the task.</summary>
    public required Button CloseButton { get; init; }

    public Button? TooltipButton { get; init; }
    public required Label CurrentProgress { get; init; }
    public required Label TargetProgress { get; init; }
    public required Slider ProgressSlider { get; init; }

    /// <summary>It belongs inside <see cref="CompleteStatus"/>: the server refuses an unfinished task.</summary>
    public required Button CollectButton { get; init; }

    public required Label Time { get; init; }
    public required Label Require { get; init; }
}
