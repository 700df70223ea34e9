/*
 * Draws a task slot in one of its states: locked, cooling down, in progress or complete.
 * RefreshView clears every status and then shows the one that fits, and it runs again on each slot
 * update. The arrival and leaving animations are laid over that look, with the cooldown status
 * placed underneath. Taps are only passed on as events, so whoever listens does the deleting and
 * collecting. Init and Cleanup must be paired, since the layout is pooled and the slot's data
 * holds a subscription.
 */
namespace Korvane.Meta.Windows.Tasks;

/// <summary>One slot of the tasks window. Its clean-up returns the layout to its pool.</summary>
public sealed class TaskSlotView(TaskSlotLayout layout, UserTaskSlotParameters userTaskSlot) : IView<TaskSlotLayout>
{
    public const string InvisibleClip = "task_in_progress_invisible";
    public const string EnterClip = "task_in_progress_enter";
    public const string TakingClip = "task_complete_taking";
    public const string IdleClip = "task_complete_idle";

    /// <summary>How far through its clip an arriving card covers the slot, and a leaving one has gone.</summary>
    private const float HandOver = 0.7f;

    private readonly UserTaskSlotParameters _userTaskSlot = userTaskSlot;
    private Readout? _timeLeft;

    public event Action<TaskSlotView>? EventCloseTask;

    public event Action<TaskSlotView>? EventCollectTask;

    public TaskSlotLayout Layout => layout;
    public string Id => _userTaskSlot.Id;

    /// <summary>
    /// Null unless the slot is both in progress and available, so the methods that draw or animate
    /// a task do nothing in other states.
    /// </summary>
    private UserTaskParameters? RunningTask =>
        _userTaskSlot.State == TaskSlotState.IN_PROGRESS && _userTaskSlot.IsAvailable() ? _userTaskSlot.UserTask : null;

    public string? GetTaskId() => _userTaskSlot.UserTask?.Id;

    public void Init()
    {
        layout.CloseButton.Clicked += OnCloseTask;
        layout.CollectButton.Clicked += OnCollectTask;
        _userTaskSlot.EventSlotUpdated += OnSlotUpdated;
        SetEnabled(true);
        RefreshView(init: true);
        SubscribeReputationTooltip(layout.TooltipButton);
    }

    /// <summary>
    /// The readout exists only during a cooldown, so otherwise this does nothing. Time that has run
    /// past the end is shown as 0.
    /// </summary>
    public void Update(float dt) => _timeLeft?.Show(Math.Max(0, (int)_userTaskSlot.GetCooldownTimeLeft()));

    public void Cleanup()
    {
        layout.CloseButton.Clicked -= OnCloseTask;
        layout.CollectButton.Clicked -= OnCollectTask;
        _userTaskSlot.EventSlotUpdated -= OnSlotUpdated;
        TooltipsService.Current?.UnsubscribeTooltips(layout.TooltipButton);
        // Clears statuses and queued clips before the release, so the next user of the layout does
        // not inherit them.
        HideStatuses();
        ResourceManager.Release(layout.Owner);
    }

    public void SetEnabled(bool value)
    {
        layout.CloseButton.Enabled = value;
        layout.CollectButton.Enabled = value;
    }

    /// <param name="init">True leaves the arrival of a new task to the window, which staggers them.</param>
    public void RefreshView(bool init)
    {
        // Must come first: the branches below only switch things on. It also cuts short any
        // animation still queued, so a refresh during a leaving animation ends it.
        HideStatuses();
        if (!_userTaskSlot.IsAvailable())
        {
            var level = _userTaskSlot.GetStaticData().Requirements?.MinPlayerLevel;
            layout.LockedStatus.Active = true;
            layout.Require.Text = LocalizationService.FormattedStringWithKey("ui_level_value", level);
        }
        else if (_userTaskSlot.State == TaskSlotState.COOLDOWN)
        {
            layout.ReloadingStatus.Active = true;
            _timeLeft = Readout.TimeLeft(layout.Time);
            // Writes the time at once, so the label does not show old text until the next frame.
            Update(0);
        }
        else if (RunningTask is { } task)
        {
            InitInProgress(task.CurrentProgress);
            if (!init)
                SetInProgressAnimation(0);
        }
    }

    /// <summary>Shows the card of the slot's task as if it had come that far.</summary>
    public void InitInProgress(int currentProgress)
    {
        if (RunningTask?.GetStaticData() is not { } task)
            return;

        var count = task.TaskGoalParameters?.Count ?? 0;
        // Exactly one of the two cards is shown: with a goal of 5, progress 4 gives the running
        // card and 5 the complete one.
        layout.InProgressStatus.Active = currentProgress < count;
        layout.CompleteStatus.Active = currentProgress >= count;
        // Undoes SetCompleteAnimation, which turns the button off.
        layout.CollectButton.Interactable = true;

        var settings = ResourceManager.FindSettings<TaskVisualSettings>(task.VisualParameters?.VisualSettings);
        foreach (var card in (ReadOnlySpan<TaskSlotInfoLayout>)[layout.InfoInProgress, layout.InfoComplete])
        {
            // Without settings or an icon, the card keeps the sprite it has.
            card.Icon.Sprite = settings?.Icon ?? card.Icon.Sprite;
            card.Description.Text = task.VisualParameters?.Description ?? "";
            card.SetPoints(task.ReputationAward);
        }

        layout.CurrentProgress.Text = currentProgress.ToString();
        layout.TargetProgress.Text = count.ToString();
        layout.ProgressSlider.Value = (float)currentProgress / count;
    }

    /// <summary>Lets a task that the player has not seen yet arrive, after that many seconds.</summary>
    public void SetInProgressAnimation(float delay)
    {
        // Only an untouched task arrives, and once per session: the flag set below stops later
        // refreshes from replaying it.
        if (RunningTask is not { CurrentProgress: 0, ShownInSession: false } task)
            return;

        task.ShownInSession = true;
        var card = layout.InfoInProgress;
        // Counted from now, as SetAnimation expects: a delay of 0.5 and a clip of 1 second give
        // 0.5 + 0.7 = 1.2, when the cooldown status underneath is hidden.
        var covered = delay + HandOver * card.GetAnimationTime(EnterClip);
        var sound = SoundsService.SoundsLayout.NewItemTask;
        card.SetAnimation(InvisibleClip, EnterClip, delay, sound, layout.ReloadingStatus, covered);
        layout.ReloadingStatus.Active = true;
        layout.Time.Text = LocalizationService.StringWithKey("code_ui_text_ready");
    }

    /// <summary>
    /// Call this while the slot still holds the finished task; once the slot's state has moved on,
    /// it does nothing.
    /// </summary>
    public void SetCompleteAnimation()
    {
        if (RunningTask?.IsComplete() is not true)
            return;

        var card = layout.InfoComplete;
        var taken = card.GetAnimationTime(TakingClip);
        // With a taking clip of 1 second and an idle clip of 0.5, the idle clip starts at 1 and
        // the complete status is hidden at 1 + 0.35 = 1.35.
        var gone = taken + HandOver * card.GetAnimationTime(IdleClip);
        card.SetAnimation(TakingClip, IdleClip, taken, SoundsService.SoundsLayout.CompleteItemTask, layout.CompleteStatus, gone);
        layout.ReloadingStatus.Active = true;
        layout.Time.Text = "";
        // The card stays visible while it leaves, so the button is turned off to stop a second
        // collection.
        layout.CollectButton.Interactable = false;
    }

    internal static void SubscribeReputationTooltip(Button? button) =>
        TooltipsService.Instance.SubscribeItemTooltip(button, UserItemsService.Instance.ItemForType(StaticItems.Reputation));

    // What a card had queued must not strike the look that comes next.
    private void HideStatuses()
    {
        layout.InfoInProgress.Clear();
        layout.InfoComplete.Clear();
        layout.InProgressStatus.Active = false;
        layout.CompleteStatus.Active = false;
        layout.ReloadingStatus.Active = false;
        layout.LockedStatus.Active = false;
        // Stops Update from writing the countdown over the label's next text.
        _timeLeft = null;
    }

    /// <summary>
    /// Passing false lets a new task arrive at once, without waiting for the window to stagger it.
    /// </summary>
    private void OnSlotUpdated() => RefreshView(init: false);

    private void OnCloseTask() => EventCloseTask?.Invoke(this);

    private void OnCollectTask() => EventCollectTask?.Invoke(this);
}
