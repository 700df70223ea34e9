/*
 * Plays the opening of a chest and then hands its rewards to the reward screen. The reward
 * overloads of Show turn their source into ItemInfo and go through ShowCase, which shows the
 * model, stores the items and calls OpenCase; the two perk slot overloads stop at the model. A
 * tween sequence waits for the clip, fades the chest image and ends in ShowRewards, and a tap on
 * the cover button completes it early. The window closes by the continue button or when the reward
 * screen's animation ends.
 */
namespace Korvane.Meta.Windows.Rewards;

/// <summary>
/// Opens a chest and reveals rewards that the account already holds. Its opener sets the skip type and calls one
/// <c>Show</c>, with the path of the chest's template or none.
/// </summary>
public class BonusCaseWindow : BoundWindow<BonusCaseLayout>
{
    public const string OpenedParameter = "opened";
    public const string SkipOpenTrigger = "skip_open";
    public const string OpenClip = "open";

    private List<ItemInfo> _items = [];
    private RenderObjectLayout? _renderObject;
    /// <summary>
    /// Null until a model has been shown, so its uses are null-conditional.
    /// </summary>
    private ChestLayout? _chest;
    private TweenSequence? _sequence;

    protected override (Button, Action)[] Bindings => [(Layout.OverButton, OnCancelAnimation), (Layout.ContinueButton, OnClose)];

    protected override bool HidesHud => false;

    private RewardScreenView RewardScreen => field ??= new(Layout.RewardScreenLayout);

    /// <summary>Opens the window on top of the others, ready for a <c>Show</c>.</summary>
    public static BonusCaseWindow Open(SkipType skipType)
    {
        // OnShow resets the skip type to none, so the opener's value is set after the window is
        // shown.
        var window = WindowsService.Instance.ShowWindow<BonusCaseWindow>(WindowShowType.Default);
        window.SetStatisticValues(skipType);
        return window;
    }

    public void SetStatisticValues(SkipType statisticSkipValue) => RewardScreen.SetStatisticValues(statisticSkipValue);

    public void Show(TaskCompleteResponseParameters answer, string? chestPath) => Show(answer.Rewards ?? [], chestPath);

    /// <summary>
    /// A product without rewards gives an empty list: the chest still opens, and the reward screen
    /// is shown with no items.
    /// </summary>
    public void Show(UserPurchaseProduct.RewardsParameters? rewards, string? chestPath) =>
        ShowCase(rewards?.Items.Select(item => new ItemInfo(item.Id, item.Value)) ?? [], chestPath);

    public void Show(IEnumerable<RewardItem> rewards, string? chestPath) =>
        ShowCase(rewards.Select(item => new ItemInfo(item.Id, item.Count)), chestPath);

    public void Show(CollectableRewardParameters rewards, string? chestPath) =>
        ShowCase(rewards.Items.Select(item => new ItemInfo(item.Key, item.Value)), chestPath);

    /// <summary>Only shows the chest, shut.</summary>
    public void Show(UserHelicopterPerkSlot slot, string? chestPath)
    {
        ShowChestModel(chestPath);
        if (slot.Status is UserPerkSlotStatus.Unlocked or UserPerkSlotStatus.Locked)
            Layout.ContinueButton.Owner.Active = false;
        if (slot.Status is UserPerkSlotStatus.Locked)
            Layout.OverButton.Owner.Active = false;
    }

    /// <summary>Only shows the chest, shut and greyed.</summary>
    public void Show(PerkSlotParameters slot, string? chestPath)
    {
        ShowChestModel(chestPath);
        Layout.ContinueButton.Owner.Active = false;
        Layout.OverButton.Owner.Active = false;
        Layout.ChestImage.Color = Layout.UnavailableColor;
    }

    protected override string GetPrefabPath() => ResourcesList.UiBonusCaseWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        _renderObject = RenderObjectLayout.OfCurrentScene;
        RewardScreen.Init();
        Layout.ChestImage.Owner.Active = true;
    }

    protected override void OnShow()
    {
        // Goes through the virtual OnClose, so a subclass's closing steps also run when the reward
        // screen ends by itself.
        RewardScreen.OnCompleteAnimation = OnClose;
        SetStatisticValues(SkipType.none);
        _renderObject?.Init();
        // Undoes what an earlier showing may have left on the image: the grey of a perk slot or
        // the zero alpha of the fade.
        Layout.ChestImage.Color = Color.White;
        base.OnShow();
        // OpenCase turns the cover on, so a chest that is only shown shut has no opening to skip.
        Layout.OverButton.Owner.Active = false;
    }

    protected override void OnUpdate(float dt) => RewardScreen.Update(dt);

    protected override void OnHide()
    {
        base.OnHide();
        _renderObject?.Clear();
    }

    protected override void OnCleanup()
    {
        // A sequence left running would start the reward screen in a window that is being cleaned
        // up.
        _sequence?.Kill();
        _items.Clear();
        RewardScreen.OnCompleteAnimation = null;
        RewardScreen.Cleanup();
    }

    protected virtual void OpenCase()
    {
        // A skip trigger still set from an earlier opening would cut this one short.
        _chest?.Animator.ResetTrigger(SkipOpenTrigger);
        _chest?.Animator.SetBool(OpenedParameter, true);

        _sequence?.Kill();
        // With a clip of 2 s the fade starts after 2 s; without a chest model the wait is 0 and
        // the fade starts at once.
        _sequence = new TweenSequence()
            .AppendInterval(_chest?.Animator.ClipLength(OpenClip) ?? 0)
            .Append(Layout.ChestImage.TweenAlpha(0, RewardScreenView.Timings.BonusCaseHideDelay));
        // Runs both when the time is up and when OnCancelAnimation completes the sequence, so both
        // ways end in the same reveal.
        _sequence.OnComplete(OnCompleteRewardsAnimation);
        Layout.OverButton.Owner.Active = true;
        Layout.ContinueButton.Owner.Active = true;
    }

    protected virtual void OnClose() => Close();

    private void ShowCase(IEnumerable<ItemInfo> items, string? chestPath)
    {
        ShowChestModel(chestPath);
        // The spread runs the callers' lazy Select here, so the reveal works on a fixed list even
        // if the source changes during the opening.
        _items = [.. items];
        OpenCase();
    }

    private void ShowChestModel(string? path)
    {
        if (_renderObject is null)
            return;

        if (string.IsNullOrEmpty(path))
        {
            // Or the model of the window beneath would stand in for the chest.
            _renderObject.Clear();
            return;
        }

        _renderObject.ShowModel(this, path);
        // Looked up anew for each model, as the animator belongs to the model just shown.
        _chest = _renderObject.Object.Find<ChestLayout>();
    }

    /// <summary>
    /// Moves the model and the tween on together: the trigger cuts the clip short, while Complete
    /// ends the wait and the fade.
    /// </summary>
    private void OnCancelAnimation()
    {
        _chest?.Animator.SetBool(OpenedParameter, true);
        _chest?.Animator.SetTrigger(SkipOpenTrigger);
        _sequence?.Complete();
    }

    private void OnCompleteRewardsAnimation()
    {
        // The opening is over, so further taps must not reach OnCancelAnimation.
        Layout.OverButton.Owner.Active = false;
        ShowRewards();
    }

    private void ShowRewards()
    {
        Layout.ChestImage.Owner.Active = false;
        RewardScreen.InitRenderObject();
        RewardScreen.Show([.. _items.Select(item => (item.Type, item.Value))]);
    }

    public readonly record struct ItemInfo(string Type, int Value);
}
