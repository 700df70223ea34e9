/*
 * Runs a screen on which collected tasks earn reputation and enough reputation opens a chest.
 * OnShow sets up the value updater, the chest model and a view for each slot, and OnHide takes
 * them down again. Collecting or deleting a task goes to the server, and the answer drives the
 * rest: after a collected task the reputation effect plays, the counter follows through
 * OnUpdateValue, and OnEffectComplete reloads the slots. OnClose, OnTaskCollected, OnOpenChest and
 * OnEffectComplete are the points where a subclass steps in.
 */
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Meta.Windows.Tasks;

/// <summary>The task slots, and the chest that their reputation pays for.</summary>
public class TasksWindow : BoundWindow<TasksLayout>
{
    /// <summary>Seconds between the arrivals of neighbouring cards.</summary>
    private const float AppearStagger = 0.2f;

    /// <summary>
    /// Sits between the real reputation and the labels: RefreshResources feeds it, OnUpdate
    /// advances it, and OnUpdateValue receives the number to show.
    /// </summary>
    private readonly PredictValueUpdater _predictValueUpdater =
        new(UiEvents.PredictReputation, UiEvents.PredictReputationProgress);

    /// <summary>By slot id, from the left.</summary>
    public OrderedDictionary<string, TaskSlotView> Slots { get; } = [];

    /// <summary>
    /// OnClose is virtual, so the back button runs a subclass's override where there is one.
    /// </summary>
    protected override (Button, Action)[] Bindings => [(Layout.BackButton, OnClose), (Layout.CollectButton, OnCollect)];

    protected override bool HidesHud => false;

    protected override bool CoversBase => true;

    private static int Reputation => UserItemsService.Instance.AmountOf(StaticItems.Reputation);

    private RenderObjectLayout? RenderObject { get; } = RenderObjectLayout.OfCurrentScene;

    protected override string GetPrefabPath() => ResourcesList.UiTasksWindow;

    protected override void OnShow()
    {
        // The callbacks must be in place before RefreshResources, further down, hands over the
        // first real value.
        _predictValueUpdater.Init();
        _predictValueUpdater.OnUpdateValue = OnUpdateValue;
        _predictValueUpdater.OnComplete = OnEffectComplete;
        ShowChestModel(ResourcesList.SmallChestTaskPrefab);
        InitTaskSlots();
        base.OnShow();

        // Hiding ends the flight of a reward, whose landing would have switched them on again.
        EnableButtons(true);
        ShowStartAnimation();
        RefreshResources();
        TaskSlotView.SubscribeReputationTooltip(Layout.ReputationTooltipButton);
    }

    protected override void OnUpdate(float dt)
    {
        foreach (var (_, slot) in Slots)
            slot.Update(dt);

        _predictValueUpdater.Update(dt);
    }

    protected override void OnHide()
    {
        RenderObject?.Clear();
        base.OnHide();
        ClearTaskSlots();
        UserTasksService.Current?.RefreshNotification();
        _predictValueUpdater.Cleanup();
        TooltipsService.Current?.UnsubscribeTooltips(Layout.ReputationTooltipButton);
    }

    protected virtual void OnClose() => Close();

    protected virtual void OnTaskCollected() { }

    protected virtual void OnOpenChest(TaskCompleteResponseParameters data) =>
        Reveal(data, BonusCaseWindow.Open(SkipType.chest_task), ResourcesList.SmallChestTaskPrefab);

    /// <summary>The reputation of a collected task has landed.</summary>
    protected virtual void OnEffectComplete()
    {
        EnableButtons(true);
        OnUpdateSlots(showLoader: true);
    }

    /// <summary>Opens the chest in a window that borrows the model stage, and afterwards shows the next chest.</summary>
    protected void Reveal(TaskCompleteResponseParameters data, BonusCaseWindow window, string nextChestPath)
    {
        window.Show(data, ResourcesList.SmallChestPrefab);
        window.OnHideEvent += _ =>
        {
            // When NeedUpdate is false as the reward window hides, both the model and the reload
            // of the slots are skipped.
            if (!NeedUpdate)
                return;

            ShowChestModel(nextChestPath);
            OnUpdateSlots(showLoader: true);
        };
        StatisticEvents.ChestOpened(data.Rewards, data.DropId, nameof(ChestType.task));
    }

    private void InitTaskSlots()
    {
        // Slots.Add throws on an id that is already there, so views left from an earlier show have
        // to go first.
        ClearTaskSlots();
        foreach (var slot in UserTasksService.Instance.TaskSlotsSequence)
        {
            var layout = ResourceManager.PoolOf(ResourcesList.UiTaskSlotItem).Take<TaskSlotLayout>(Layout.TasksContainer);
            var view = new TaskSlotView(layout, slot);
            view.Init();
            view.EventCloseTask += OnCloseTask;
            view.EventCollectTask += OnCollectTask;
            Slots.Add(slot.Id, view);
        }
    }

    private void ClearTaskSlots()
    {
        foreach (var view in Slots.Values)
            view.Cleanup();

        Slots.Clear();
    }

    private void ShowStartAnimation()
    {
        // The delay grows with the position: the first card starts at 0 s, the second at 0.2 s,
        // the third at 0.4 s.
        foreach (var (index, view) in Slots.Values.Index())
            view.SetInProgressAnimation(index * AppearStagger);
    }

    /// <summary>
    /// Without a render object in the scene both calls are skipped, and the window works on with no
    /// chest model.
    /// </summary>
    private void ShowChestModel(string path)
    {
        RenderObject?.Init();
        RenderObject?.ShowModel(this, path);
    }

    private void OnUpdateSlots(bool showLoader)
    {
        if (showLoader)
            LoaderRequest.Show();

        // The answer may come after the window has closed. Its layout is then left alone, but the
        // loader is still hidden, as it would otherwise stay on screen.
        UserTasksService.Instance.UpdateTasks(_ =>
        {
            if (IsOpen)
                RefreshResources();

            LoaderRequest.Hide();
        });
    }

    private void RefreshResources()
    {
        _predictValueUpdater.UpdateRealValue(Reputation);
        // The chest can be opened from the moment the reputation equals the cost, not only above
        // it.
        Layout.CollectButton.Interactable = Reputation >= StaticDataService.Instance.StaticParametersService.TaskChestCost;
    }

    /// <summary>
    /// The updater gives fractions on the way to the real value; the labels show whole numbers, so
    /// 12.6 appears as 13.
    /// </summary>
    private void OnUpdateValue(float value) => UpdateReputation(Maths.RoundToInt(value));

    private void UpdateReputation(int value)
    {
        var chestCost = StaticDataService.Instance.TasksService.ChestCost;
        Layout.CurrentPoints.Text = UiUtils.GetValueString(value);
        Layout.MaxPoints.Text = UiUtils.GetValueString(chestCost);
        // The cast keeps the fraction: 30 of 120 gives 0.25, where a division of integers would
        // give 0.
        Layout.PointsSlider.Value = (float)value / chestCost;
    }

    private void OnCollectTask(TaskSlotView view)
    {
        // Task id, reputation and award are read before the request, because the callback runs
        // later, when the slot and the balance may have changed. The award is 0 if the slot or its
        // task is missing.
        var taskId = view.GetTaskId();
        var before = Reputation;
        var award = UserTasksService.Instance.TaskSlots.Find(view.Id)?.UserTask?.GetStaticData().ReputationAward ?? 0;
        NetworkService.Instance.TaskSlotComplete(view.Id, Answers.BlockUntilAnswer(_ =>
        {
            StatisticEvents.TaskDone(taskId, award, before);
            view.SetCompleteAnimation();
            UiEffectsService.Instance.ReputationCollectComplete(
                view.Layout.CollectButton.Element.ScreenRect.Center.WithZ(), Layout.CurrentPoints.Owner.Position, award);
            RefreshResources();
            // The buttons stay off while the effect plays; OnEffectComplete switches them on
            // again.
            EnableButtons(false);
            OnTaskCollected();
        }));
    }

    private void OnCloseTask(TaskSlotView view) =>
        ConfirmWindow.Ask("code_ui_text_delete_task").EventConfirmed += () => DeleteTask(view);

    private void DeleteTask(TaskSlotView view)
    {
        var taskId = view.GetTaskId();
        var reputation = Reputation;
        // The card is not removed here. The slots are reloaded only once the server has answered.
        NetworkService.Instance.TaskSlotDelete(view.Id, Answers.BlockUntilAnswer(_ =>
        {
            StatisticEvents.TaskDeleted(taskId, reputation);
            OnUpdateSlots(showLoader: true);
        }));
    }

    /// <summary>
    /// The answer's JSON carries the rewards; OnOpenChest decides which window reveals them.
    /// </summary>
    private void OnCollect() => NetworkService.Instance.CollectReputationChest(
        Answers.BlockUntilAnswer(response => OnOpenChest(TaskCompleteResponseParameters.Parse(response.DataAsJson))));
}
