/*
 * Shows the progress towards an extra league ticket as an animated bar that a tap sends away. Init
 * reads the ticket item and the timings and puts the animator in its hidden state. Show takes the
 * old and new percentages from the league service and starts a tween sequence, which moves the bar
 * from one to the other. A tap plays the closing animation and then stops the sequence through
 * Cleanup, which Show also uses to clear an earlier run.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class NotificationExtraTicketsLayout : Behaviour
{
    public required Button Button { get; init; }
    public required Animator Animator { get; init; }
    public required Slider Progress { get; init; }

    /// <summary>Marks where <see cref="Progress"/> is going.</summary>
    public required Slider ProgressPredict { get; init; }

    public required VelImage ProgressPredictImage { get; init; }
}

/// <summary>Fills a bar by what the player has gathered towards an extra league ticket, and stays until it is tapped.</summary>
public sealed class NotificationExtraTicketsView(NotificationExtraTicketsLayout layout) : IView<NotificationExtraTicketsLayout>
{
    public const string HidedKey = "Hided";
    public const string ShowKey = "Show";
    public const string GetTicketKey = "GetTicket";
    public const string HideKey = "Hide";
    public const string HideEmptyKey = "HideEmpty";

    private UserItem? _generatorTicketItem;
    private float _extraTicketShowingDelay;
    private float _extraTicketShowPredictDelay;
    private float _extraTicketProgressDelay;
    private float _extraTicketPauseDelay;
    private int _maxValue;
    private float _targetProgress;
    private float _currentProgress;
    private TweenSequence? _sequence;
    private bool _hiding;

    public NotificationExtraTicketsLayout Layout => layout;

    /// <summary>
    /// Reaching the maximum is enough: with a maximum of 10, a value of 10 is earned and 9 is not.
    /// Without an item the comparison is with null and gives false.
    /// </summary>
    private bool IsTicketEarned => _generatorTicketItem?.Value >= _maxValue;

    /// <summary>
    /// The timings are copied, so a later change in the settings takes effect only after another
    /// Init.
    /// </summary>
    public void Init()
    {
        var leagues = LeaguesService.Instance.LeagueConfigParameters;
        _generatorTicketItem = UserItemsService.Instance.ItemForType(leagues.GeneratorTicketItem);

        var settings = GameApplication.Instance.GameSettings.MetaVisualSettings;
        _extraTicketShowingDelay = settings.ExtraTicketShowingDelay;
        _extraTicketShowPredictDelay = settings.ExtraTicketShowPredictDelay;
        _extraTicketProgressDelay = settings.ExtraTicketProgressDelay;
        _extraTicketPauseDelay = settings.ExtraTicketPauseDelay;
        PlayAnimation(HidedKey);
    }

    public void Update(float dt) { }

    public void Cleanup()
    {
        _sequence?.Kill();
        layout.Button.Clicked -= OnClick;
    }

    public void SetEnabled(bool value) => layout.Button.Enabled = value;

    public void Show()
    {
        // Past the last level there is no band, and any amount would count as reaching its maximum of 0.
        var league = UserLeagueService.Instance;
        if (!league.LeagueAvailable() || league.GetGeneratorTicketAmount() is not { MaxValueInLevel: > 0 } band)
            return;

        _maxValue = band.MaxValueInLevel;
        _currentProgress = band.PrevPercent;
        _targetProgress = band.CurrentPercent;
        // Ends an earlier run that was not tapped away. Otherwise two sequences would move the
        // same bar and OnClick would be bound twice.
        Cleanup();
        layout.Button.Clicked += OnClick;
        InitShowState();
    }

    private void PlayAnimation(string key) => layout.Animator.Play(key);

    private void InitShowState()
    {
        _hiding = false;
        layout.Progress.Value = _currentProgress;
        layout.ProgressPredict.Value = _targetProgress;
        layout.ProgressPredictImage.Alpha = 0;

        var bar = layout.Progress;
        var fill = Tween.To(() => bar.Value, value => bar.Value = value, _targetProgress, _extraTicketProgressDelay);
        // Runs in order: wait, fade in the predicted bar, fill the real one up to it, pause.
        // OutBack overshoots its target before settling; an earned ticket uses OutQuad, which does
        // not run past the end.
        _sequence = new TweenSequence()
            .AppendInterval(_extraTicketShowingDelay)
            .Append(layout.ProgressPredictImage.TweenAlpha(1, _extraTicketShowPredictDelay).Eased(Ease.InOutQuad))
            .Append(fill.Eased(IsTicketEarned ? Ease.OutQuad : Ease.OutBack))
            .AppendInterval(_extraTicketPauseDelay);
        // Plays after the closing pause, and not at all if a tap kills the sequence first.
        if (IsTicketEarned)
            _sequence.OnComplete(() => PlayAnimation(GetTicketKey));
        PlayAnimation(ShowKey);
    }

    private void OnClick()
    {
        // Comes before Cleanup, which then stops the sequence so that the ticket animation cannot
        // start over the closing one.
        InitHideState();
        Cleanup();
    }

    private void InitHideState()
    {
        // Lets the closing animation start once for each Show, which resets the flag.
        if (_hiding)
            return;

        PlayAnimation(IsTicketEarned ? HideEmptyKey : HideKey);
        _hiding = true;
    }
}
