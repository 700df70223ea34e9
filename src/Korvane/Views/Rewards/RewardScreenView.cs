/*
 * Runs a reward screen as a state machine. Show fills the reward list and enters Opening or
 * NoRewards; from then on ChangeState starts each stage, and timers, the card's hide callback and
 * clicks lead to the next. All timed stages share one sequence, restarted by each, so only one is
 * pending at a time. Init must come before Show, because it hides the parts and connects the
 * callbacks that the stages rely on.
 */
using Korvane.Play.Battles;

namespace Korvane.Views;

/// <summary>
/// The usual path runs from Opening down to AnimationComplete. In ShowFullResult the cards are
/// still arriving; in ShowedFullResult they stand complete and a pause runs. NoRewards replaces
/// Opening and ends in AnimationComplete too.
/// </summary>
public enum RewardScreenState
{
    Opening,
    ShowingItems,
    ChangeToFullResult,
    ShowFullResult,
    ShowedFullResult,
    AnimationComplete,
    NoRewards,
}

/// <summary>Hands rewards over one card at a time and then lists them all. Only the player moves it from card to card.</summary>
public sealed class RewardScreenView(RewardScreenLayout layout) : IView<RewardScreenLayout>
{
    public const string OpeningAnimationKey = "Opening";
    public const string ChangeToFullResultAnimationKey = "ChangeToFullResult";
    public const string ResultAnimationKey = "Result";

    private const float ArrivingCardScale = 0.7f;

    private readonly RewardView _rewardView = new(layout.RewardLayout);
    private readonly RunningSequence _sequence = new();
    private readonly List<ItemView> _itemViews = [];
    private readonly Dictionary<string, HelicopterNormalItemView> _helicopterViews = [];
    private List<(string Id, int Count)> _rewards = [];
    private List<(UserHelicopter Helicopter, ResultHelicopterParameters Result)> _helicopters = [];
    /// <summary>
    /// Index of the first reward not yet looked at; it also moves past those that are skipped for
    /// having no count.
    /// </summary>
    private int _nextIndex;

    // "Collect" was clicked before the list had stood for a moment, and is answered then.
    private bool _isCollecting;
    private SkipType _skipType;

    /// <summary>Called when the player dismisses the finished screen.</summary>
    public Action? OnCompleteAnimation { get; set; }

    public RewardScreenLayout Layout => layout;

    public RewardScreenState State { get; private set; }

    internal static MetaVisualSettings Timings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    public void Init()
    {
        layout.Reward.Active = false;
        layout.NoRewards.Active = false;
        layout.AllRewards.Active = false;
        _rewardView.Init();
        _rewardView.OnHideComplete = OnRewardHide;

        layout.NextButton.Owner.Active = false;
        layout.NextButton.Clicked += OnContinueClick;
        // Only ShowNoReward makes this button usable; otherwise the Next button does the same
        // work.
        layout.ContinueButton.Interactable = false;
        layout.ContinueButton.Clicked += OnContinueClick;
        layout.SkipButton.Owner.Active = false;
        layout.SkipButton.Clicked += OnSkipClick;
    }

    public void InitRenderObject() => _rewardView.InitRenderObject();

    /// <summary>Names the place to report if the player skips.</summary>
    public void SetStatisticValues(SkipType statisticSkipValue) => _skipType = statisticSkipValue;

    public void Show(List<(string Id, int Count)> rewards) => Show(rewards, []);

    /// <summary>Appends to the rewards the experience that each helicopter has gained since its result's figure.</summary>
    public void Show(
        List<(string Id, int Count)> rewards, List<(UserHelicopter Helicopter, ResultHelicopterParameters Result)> helicopters)
    {
        _nextIndex = 0;
        _rewards = rewards;
        _helicopters = helicopters;
        // Taken before the helicopters are appended to the caller's own list, since the notice
        // below depends on items alone. No items and a gain of 50 experience still open the card
        // reveal, but with the notice on; no items and no gain go to NoRewards.
        var itemCount = rewards.Count;
        rewards.AddRange(helicopters.Select(flown => (flown.Helicopter.Id, flown.Result.GainOf(flown.Helicopter))));
        ShowRewards(haveReward: itemCount > 0 || rewards.Exists(reward => reward.Count > 0));
        layout.NoRewards.Active = itemCount == 0;
    }

    public void Update(float dt)
    {
        _rewardView.Update(dt);
        foreach (var view in _itemViews)
            view.Update(dt);
    }

    public void Cleanup()
    {
        layout.NextButton.Clicked -= OnContinueClick;
        layout.SkipButton.Clicked -= OnSkipClick;
        layout.ContinueButton.Clicked -= OnContinueClick;
        _itemViews.ClearRewardCards();
        _helicopterViews.Clear(view => view.Cleanup());
        _rewardView.Cleanup();
        _sequence.Kill();
    }

    private void ShowRewards(bool haveReward)
    {
        layout.SkipButton.Owner.Active = true;
        layout.NextButton.Owner.Active = true;
        layout.NextButtonText.Text = LocalizationService.StringWithKey("ui_text_next");
        ChangeState(haveReward ? RewardScreenState.Opening : RewardScreenState.NoRewards);
    }

    private void ChangeState(RewardScreenState state)
    {
        // Skip, Next and Collect share one place, and a click there now means something else.
        UiPointer.IgnoreSecondClick();
        // Set before the stage starts, because a stage may itself change the state: ShowNextItem
        // does so when no card is left. AnimationComplete has no stage to start and only alters
        // what a click does.
        State = state;
        switch (state)
        {
            case RewardScreenState.Opening:
                ShowOpening();
                break;
            case RewardScreenState.ShowingItems:
                ShowNextItem();
                break;
            case RewardScreenState.ChangeToFullResult:
                ChangeToFullResult();
                break;
            case RewardScreenState.ShowFullResult:
                ShowingFullResult();
                break;
            case RewardScreenState.ShowedFullResult:
                ShowFullResult();
                break;
            // The list is built here as well, so helicopters that gained nothing still get their
            // cards.
            case RewardScreenState.NoRewards:
                ShowNoReward();
                ShowingFullResult();
                break;
        }
    }

    private void ShowNoReward()
    {
        layout.NoRewards.Active = true;
        layout.AllRewards.Active = true;
        layout.ContinueButton.Interactable = true;
    }

    /// <summary>
    /// Waits for the shorter of the configured delay and the clip: 2 seconds against a clip of 1.5
    /// gives 1.5.
    /// </summary>
    private void ShowOpening()
    {
        // Where something else has led up to the rewards, the opening is over sooner.
        var pause = MathF.Min(Timings.RewardScreedOpeningDelay, layout.Animator.ClipLength(OpeningAnimationKey));
        layout.Animator.Play(OpeningAnimationKey);
        _sequence.Restart().AppendInterval(pause)
            .OnComplete(() => ChangeState(RewardScreenState.ShowingItems));
    }

    private void ShowNextItem()
    {
        // For counts of 2, 0 and 1 the first call shows the first reward, the second passes over
        // the empty one and shows the third, and the next call finds the list used up and moves on
        // to the full result.
        while (_nextIndex < _rewards.Count)
        {
            var (id, count) = _rewards[_nextIndex++];
            if (count <= 0)
                continue;

            layout.Reward.Active = true;
            _rewardView.Setup(id, count);
            return;
        }

        layout.Reward.Active = false;
        ChangeState(RewardScreenState.ChangeToFullResult);
    }

    // A card that was still fading out when the player skipped must not take the reveal up again.
    private void OnRewardHide()
    {
        if (State == RewardScreenState.ShowingItems)
            ShowNextItem();
    }

    private void ChangeToFullResult()
    {
        layout.AllRewards.Active = true;
        layout.Animator.Play(ChangeToFullResultAnimationKey);
        _sequence.Restart().AppendInterval(Timings.RewardScreedChangeToFullRewardDelay)
            .OnComplete(() => ChangeState(RewardScreenState.ShowFullResult));
    }

    /// <summary>
    /// Creates the cards and lets them arrive one after another: three cards at 0.2 seconds each
    /// take 0.6. Unlike the reveal, it does not leave out rewards with a count of zero.
    /// </summary>
    private void ShowingFullResult()
    {
        // Skip would come back here through JumpToFullResult and add every card a second time, so
        // it has to go once the cards are being made.
        layout.SkipButton.Owner.Active = false;
        layout.NextButtonText.Text = LocalizationService.StringWithKey("ui_text_finish");
        var sequence = _sequence.Restart();
        var seconds = Timings.RewardScreedShowingFullRewardDelay;
        foreach (var (id, count) in _rewards)
        {
            // An id in the static helicopter table is a helicopter and anything else an item. A
            // helicopter that the player does not own gets no card.
            if (!StaticDataService.Instance.HelicoptersService.Helicopters.ContainsKey(id))
            {
                var card = AddItemCard(id, count);
                // Append waits for the card before, while Join scales this card during its own
                // fade.
                sequence.Append(card.CanvasGroup.TweenAlpha(1, seconds)).Join(card.Owner.TweenScale(Vector3.One, seconds));
            }
            else if (PlayerStateService.Instance.UserHelicoptersService.Helicopters.GetValueOrDefault(id) is { } helicopter)
            {
                sequence.Append(AddHelicopterCard(helicopter).CanvasGroup.TweenAlpha(1, seconds));
            }
        }

        sequence.OnComplete(ShowFullResult);
    }

    private ItemLayout AddItemCard(string id, int count)
    {
        var card = _itemViews.AddRewardCard(id, count, layout.AllRewardsContainer).Layout;
        card.CanvasGroup.Alpha = 0;
        card.Owner.LocalScale = new(ArrivingCardScale);
        return card;
    }

    private HelicopterNormalItemLayout AddHelicopterCard(UserHelicopter helicopter)
    {
        var view = new HelicopterNormalItemView(layout.HelicoptersContainer);
        view.EventHelicopterClick += OnHelicopterClick;
        // Matched by id. A helicopter that came as a reward and not from a result has no match,
        // and Find then gives a default result.
        view.RefreshBattleResultView(helicopter, _helicopters.Find(flown => flown.Helicopter.Id == helicopter.Id).Result);
        view.Init();
        view.Layout.CanvasGroup.Alpha = 0;
        _helicopterViews[helicopter.Type] = view;
        return view.Layout;
    }

    /// <summary>
    /// Reached when the last card has arrived, or early through ChangeState when a click cuts the
    /// arrival short. Both ways must end with the same picture, so everything is set to its final
    /// value here. After NoRewards the state is kept, and a click can still close the screen during
    /// the pause.
    /// </summary>
    private void ShowFullResult()
    {
        // The cards have arrived by themselves, so there is nothing left for a click to hurry.
        if (State == RewardScreenState.ShowFullResult)
            State = RewardScreenState.ShowedFullResult;

        // Restarted before the cards get their final values, so that the arrival tweens do not go
        // on changing them.
        var closingPause = _sequence.Restart();
        layout.Animator.Play(ResultAnimationKey);
        layout.Reward.Active = false;
        layout.AllRewards.Active = true;
        foreach (var view in _helicopterViews.Values)
            view.Layout.CanvasGroup.Alpha = 1;
        foreach (var view in _itemViews)
        {
            view.Layout.CanvasGroup.Alpha = 1;
            view.Layout.Owner.LocalScale = Vector3.One;
        }

        closingPause.AppendInterval(Timings.RewardScreedPauseToClose).OnComplete(ActivateCloseButton);
    }

    private void ActivateCloseButton()
    {
        ChangeState(RewardScreenState.AnimationComplete);
        // Answers the click that came too early, which closes the screen without another one.
        if (_isCollecting)
            OnContinueClick();
    }

    /// <summary>
    /// A tap on a helicopter's card counts as a click on Next.
    /// </summary>
    private void OnHelicopterClick(IHelicopterItem card) => OnContinueClick();

    private void OnContinueClick()
    {
        // Finishing the opening runs its callback, which moves on to ShowingItems. The switch
        // reads the state afresh, so the same click can also hurry the first card.
        if (State == RewardScreenState.Opening)
            _sequence.CompleteAndClearSequence();

        switch (State)
        {
            // A card takes two clicks if the player is quick: one completes its appearance, the
            // next hides it, and OnRewardHide then brings up the following card. In other states
            // of the card a click does nothing.
            case RewardScreenState.ShowingItems when _rewardView.State == RewardState.Showed:
                _rewardView.Hide();
                break;
            case RewardScreenState.ShowingItems when _rewardView.State == RewardState.Showing:
                _rewardView.CompleteShowing();
                break;
            case RewardScreenState.ChangeToFullResult:
                JumpToFullResult();
                break;
            case RewardScreenState.ShowFullResult:
                _isCollecting = true;
                // The cards already exist in this state, so it goes straight to the finished list
                // and not through JumpToFullResult, which would build them again.
                ChangeState(RewardScreenState.ShowedFullResult);
                break;
            case RewardScreenState.ShowedFullResult:
                _isCollecting = true;
                break;
            case RewardScreenState.AnimationComplete or RewardScreenState.NoRewards:
                OnCompleteAnimation?.Invoke();
                break;
        }
    }

    private void OnSkipClick()
    {
        JumpToFullResult();
        // The place is reported only if SetStatisticValues has named one.
        if (_skipType != SkipType.none)
            StatisticEvents.RewardSkipped(_skipType.ToString());
    }

    private void JumpToFullResult()
    {
        // The cards must be made first, because the state change only completes those that exist.
        // Their arrival is cut off at once by the restart in ShowFullResult.
        ShowingFullResult();
        ChangeState(RewardScreenState.ShowedFullResult);
    }
}
