/*
 * Plays the reveal of one reward and its later fade-out, both driven by one tween sequence and
 * tracked in State. Init loads the timings and InitRenderObject picks up the scene's model
 * renderer; both belong before Setup, which works out what the id stands for, fills the widgets
 * and starts the reveal. CompleteShowing finishes the running sequence at once, while Hide
 * replaces it and ends in OnHideComplete. The kind, item and helicopter are stored before anything
 * is drawn, because the picture, the model and the collect effect are looked up from them.
 */
namespace Korvane.Views;

/// <summary>
/// Setup moves the view to Showing and the end of the reveal to Showed; Hide moves it to Hiding,
/// and the end of the fade brings it back to None.
/// </summary>
public enum RewardState
{
    None,
    Showing,
    Showed,
    Hiding,
}

/// <summary>Reveals one reward: its picture or model, the amount, and how far it has filled its bar.</summary>
public sealed partial class RewardView(RewardLayout layout) : View
{
    public const string ShowRewardAnimationKey = "ShowReward";
    public const string ShowedRewardAnimationKey = "ShowedReward";
    public const string HideRewardAnimationKey = "HideReward";
    public const string CollectRewardAnimationKey = "CollectReward";

    private const string ExperienceSettingsPath = "ScriptableObjects/Items/experience";

    private static readonly int HangarParameter = Animator.Hash("hangar");

    private readonly RunningSequence _sequence = new();
    private RenderObjectLayout? _renderObject;
    private ItemType _itemType;
    private UserItem? _item;
    private UserHelicopter? _helicopter;

    public enum ItemType
    {
        Item,
        GeneratorTickets,
        Stars,
        HelicopterBlueprint,
        HelicopterXp,
    }

    /// <summary>
    /// Invoked when the fade-out has ended. Cleanup drops it, so it has to be set again before the
    /// view is reused.
    /// </summary>
    public Action? OnHideComplete { get; set; }

    public RewardState State { get; private set; }

    private static HelicoptersService Catalogue => StaticDataService.Instance.HelicoptersService;

    private float ShowingDelay { get; set; }
    private float ShowProgressDelay { get; set; }
    private float CollectDelay { get; set; }
    private float ProgressDelay { get; set; }
    private float HideDelay { get; set; }

    /// <summary>The helicopter that is shown, or that the blueprint shown is for.</summary>
    private HelicopterStaticParameters? HelicopterRecord =>
        Catalogue.Helicopters.Find(_helicopter?.Id ?? Catalogue.HelicoptersIdByBlueprint.Find(_item?.Type));

    /// <summary>
    /// Looked up afresh on each read from _helicopter or _item, so it follows the latest Setup.
    /// </summary>
    private HelicopterVisualSettings? HelicopterVisual =>
        ResourceManager.FindSettings<HelicopterVisualSettings>(HelicopterRecord?.VisualParameters?.VisualKey);

    public override void Init()
    {
        var settings = RewardScreenView.Timings;
        ShowingDelay = settings.RewardShowingDelay;
        ShowProgressDelay = settings.RewardShowProgressDelay;
        CollectDelay = settings.RewardCollectDelay;
        ProgressDelay = settings.RewardProgressDelay;
        HideDelay = settings.RewardHideDelay;
        layout.Progress.Active = false;
        layout.Count.Active = false;
    }

    public void InitRenderObject() => _renderObject = RenderObjectLayout.OfCurrentScene;

    public override void Update(float dt) { }

    public override void Cleanup()
    {
        _sequence.Kill();
        OnHideComplete = null;
    }

    /// <param name="id">An item, or one of the player's helicopters for the experience that it gained.</param>
    /// <param name="count">The gain, which the account already holds.</param>
    public void Setup(string? id, int count)
    {
        // An empty id leaves the view as it was, with no change of state and no new sequence.
        if (string.IsNullOrEmpty(id))
            return;

        _renderObject?.Init();
        _count = count;
        // An id in the helicopter catalogue means experience. Only one of _helicopter and _item is
        // looked up, and the other is cleared of the previous reward.
        var isHelicopter = Catalogue.Helicopters.ContainsKey(id);
        _helicopter = isHelicopter ? PlayerStateService.Instance.UserHelicoptersService.Helicopters.GetValueOrDefault(id) : null;
        _item = isHelicopter ? null : UserItemsService.Instance[id];
        _itemType = isHelicopter ? ItemType.HelicopterXp : KindOfItem(id);

        if (isHelicopter)
            ShowExperienceLook();
        else
            ShowItemLook();
        UpdateValues();
        ShowValues();
        ShowModel();
        layout.Icon.Owner.Active = !isHelicopter;

        layout.Animator.Play(ShowRewardAnimationKey);
        State = RewardState.Showing;
        SetAnimations(_sequence.Restart().AppendInterval(ShowingDelay));
    }

    /// <summary>
    /// Acts on whichever sequence is running, the reveal or the fade-out, whose completion callback
    /// then sets the final state.
    /// </summary>
    public void CompleteShowing() => _sequence.CompleteAndClearSequence();

    /// <summary>
    /// The fades run one after the other, so hiding takes twice HideDelay: a delay of 0.2 gives 0.4
    /// before OnHide.
    /// </summary>
    public void Hide()
    {
        State = RewardState.Hiding;
        layout.Animator.Play(HideRewardAnimationKey);
        _sequence.Restart()
            .Append(layout.CountCanvasGroup.TweenAlpha(0, HideDelay))
            .Append(layout.ProgressCanvasGroup.TweenAlpha(0, HideDelay))
            .OnComplete(OnHide);
    }

    /// <summary>
    /// Cases are tried from the top. The ticket id comes from the league configuration, so it needs
    /// a guard instead of a constant pattern, and an id that matches nothing is a plain Item.
    /// </summary>
    private static ItemType KindOfItem(string id) => id switch
    {
        _ when id == LeaguesService.Instance.LeagueConfigParameters.GeneratorTicketItem => ItemType.GeneratorTickets,
        StaticItems.Star => ItemType.Stars,
        _ when Catalogue.HelicoptersIdByBlueprint.ContainsKey(id) => ItemType.HelicopterBlueprint,
        _ => ItemType.Item,
    };

    private void ShowExperienceLook()
    {
        var icon = ResourceManager.FindSettings<ItemVisualSettings>(ExperienceSettingsPath)?.IconRequirement;
        layout.Icon.Sprite = HelicopterVisual?.HelicopterIcon ?? layout.Icon.Sprite;
        layout.CountIcon.Sprite = icon;
        layout.CountIcon.Owner.Active = icon is not null;
        layout.Title.Text = LocalizationService.StringWithKey("experience_name");
    }

    private void ShowItemLook()
    {
        // Without a visual the title and icons stay as they are; without icons only the title
        // changes.
        if (_item?.Visual is not { } visual)
            return;

        layout.Title.Text = visual.Name;
        if (_item.Icons is not { } icons)
            return;

        layout.Icon.Sprite = icons.IconReward;
        layout.CountIcon.Sprite = icons.IconRequirement;
        // A blueprint shows no small icon beside its count, even when it has one.
        layout.CountIcon.Owner.Active = icons.IconRequirement is not null && _itemType != ItemType.HelicopterBlueprint;
    }

    private void ShowValues()
    {
        layout.CountText.Text = (_count > 0 ? "+" : "") + UiUtils.GetValueString(_count);
        UiLayouts.RebuildNow(layout.Count);
        // The bar is set to the value its tween starts from, so it does not jump when the tween
        // begins. A count takes precedence over a percentage.
        if (_hasProgress)
            UpdateProgress(_prevCount);
        else if (_hasProgressPercent)
            UpdateProgressPercent(_prevProgress);

        // The groups are made transparent before they become active, so that the sequence can fade
        // them in.
        layout.CountCanvasGroup.Alpha = 0;
        layout.ProgressCanvasGroup.Alpha = 0;
        layout.Count.Active = true;
        layout.Progress.Active = _hasProgress || _hasProgressPercent;
    }

    private void ShowModel()
    {
        var hasModel = _itemType is ItemType.HelicopterBlueprint or ItemType.HelicopterXp;
        _renderObject?.Enabled = hasModel;
        layout.HelicopterRender.Owner.Active = hasModel;
        if (!hasModel)
            return;

        layout.HelicopterRender.Color = _itemType == ItemType.HelicopterBlueprint ? layout.LockColor : layout.FullColor;
        RefreshHelicopterModel();
    }

    private void RefreshHelicopterModel()
    {
        if (_renderObject is null || HelicopterVisual is not { } visual)
            return;

        // The object has to be shown first, because the camera settings and the animator come from
        // the HelicopterLayout found on it.
        _renderObject.ShowObject(visual.HelicopterPrefabKey);
        if (_renderObject.Object.Find<HelicopterLayout>() is not { } model)
            return;

        _renderObject.SetCameraSettings(model.GetRenderCameraSettingsForView(this));
        model.Animator.SetBool(HangarParameter, true);
    }

    /// <summary>
    /// Each step waits for the one before. With ShowingDelay 0.5, ShowProgressDelay 0.3,
    /// ProgressDelay 1 and CollectDelay 0.7, a reward with a bar and a collect step ends after 0.5
    /// + 0.3 + 0.3 + 1 + 0.7 = 2.8.
    /// </summary>
    private void SetAnimations(TweenSequence sequence)
    {
        sequence.Append(layout.CountCanvasGroup.TweenAlpha(1, ShowProgressDelay));
        if (_hasProgress || _hasProgressPercent)
        {
            sequence.Append(layout.ProgressCanvasGroup.TweenAlpha(1, ShowProgressDelay)).Append(_hasProgress
                ? Tween.To(() => _prevCount, UpdateProgress, _currentCount, ProgressDelay)
                : Tween.To(() => _prevProgress, UpdateProgressPercent, _currentProgress, ProgressDelay));
        }

        if (HasCollect)
            sequence.AppendCallback(ShowCollect).AppendInterval(CollectDelay);
        sequence.OnComplete(ShowingComplete);
    }

    /// <summary>
    /// A helicopter plays its level-up on the rendered model; other rewards use the layout's own
    /// animator.
    /// </summary>
    private void ShowCollect()
    {
        if (_helicopter is null)
            layout.Animator.Play(CollectRewardAnimationKey);
        else
            _renderObject?.PlayLevelUp(HelicopterRecord?.VisualParameters?.VisualKey);
    }

    private void ShowingComplete()
    {
        State = RewardState.Showed;
        layout.Animator.Play(ShowedRewardAnimationKey);
    }

    private void OnHide()
    {
        // Reset before the callback, so that a listener which calls Setup again does not have its
        // Showing state overwritten.
        State = RewardState.None;
        OnHideComplete?.Invoke();
    }
}
