/*
 * Runs an opponent search as a state machine stepped by Update. ShowLoading wraps the request in a
 * Search, shows the overlay, fills the bag of faces and asks the server; the answer sets Opponent,
 * which Advance polls. After that, elapsed time ends each step: the passing faces stop, the
 * opponent is revealed and the battle begins. The overlay then waits for HideLoading, which plays
 * the closing clip. Init must run first, as it reads that clip's length, and the static entry
 * points act on the view constructed last.
 */
using Korvane.Play;
using Korvane.Play.Battles;

namespace Korvane.Views;

/// <summary>
/// A search passes through these in order; Hide and Abandon can leave the sequence from any of
/// them.
/// </summary>
public enum StateSearching
{
    None,
    Searching,
    SearchStopping,
    WaitToSend,
    WaitStartBattle,
    Hiding,
}

/// <summary>
/// The overlay between the base and a raid: it asks for an opponent, reveals them and begins the battle. It belongs to the
/// application, because the scene changes twice behind it.
/// </summary>
public sealed class LoaderOpponentSearchView : IView<LoaderOpponentSearchLayout>
{
    private static LoaderOpponentSearchView? _instance;

    private readonly AvatarBag _avatars = new();
    private Search? _search;
    /// <summary>
    /// Time spent in the current state, summed from dt and set back to zero by Enter.
    /// </summary>
    private float _phaseTime;
    /// <summary>
    /// Time left until the next face; Shuffle draws one once this is no longer positive.
    /// </summary>
    private float _swapTime;
    private float _hideTime;

    static LoaderOpponentSearchView() => Runtime.OnReset(() =>
    {
        _instance = null;
        OnStartLoading = null;
    });

    public LoaderOpponentSearchView(LoaderOpponentSearchLayout layout)
    {
        Layout = layout;
        _instance = this;
    }

    /// <summary>Runs just before the battle is begun.</summary>
    public static Action? OnStartLoading { get; set; }

    public LoaderOpponentSearchLayout Layout { get; }

    /// <summary>Null until the server has answered the running search.</summary>
    public MatchCandidateParameters? Opponent { get; set; }

    public StateSearching State { get; private set; }

    private static MetaVisualSettings Settings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    public static void ShowLoading(
        int difficulty,
        string helicopterId,
        bool exchange,
        IReadOnlyDictionary<string, string?>? consumableItemIdsBySlotId,
        IReadOnlyDictionary<string, int> cost,
        bool isLeague) =>
        _instance?.Show(new(difficulty, helicopterId, exchange, consumableItemIdsBySlotId, cost, isLeague));

    public static void HideLoading() => _instance?.Hide();

    public void Init()
    {
        State = StateSearching.None;
        _hideTime = Layout.Animator.ClipLength(LoaderOpponentSearchLayout.HideState);
    }

    public void Update(float dt)
    {
        // Advance runs before dt is added, so it judges a state by the time that earlier updates
        // gave it.
        Advance();
        if (State is StateSearching.Searching or StateSearching.SearchStopping)
            Shuffle(dt);
        _phaseTime += dt;
    }

    public void Cleanup()
    {
        Opponent = null;
        _avatars.Fill([]);
    }

    public void Hide()
    {
        // Leaving the current state also stops a search that is still running from reaching its
        // battle.
        Enter(StateSearching.Hiding);
        Layout.Animator.Play(LoaderOpponentSearchLayout.HideState);
    }

    /// <summary>Goes at once, and begins no battle: for a restart, after which no battle would hide the overlay.</summary>
    public void Abandon()
    {
        Enter(StateSearching.None);
        Visible(false);
    }

    public void Visible(bool value) => Layout.Owner.Active = value;

    public void RefreshMatchCandidate(MatchCandidateParameters opponent, bool isLeague)
    {
        Opponent = opponent;
        // The division is for display only: the battle is begun with the undivided defence.
        var defence = opponent.Defence / (isLeague ? 1 : GetDefenceDivisor());
        Layout.NickNameValue.SetText(opponent.NickName);
        Layout.LevelValue.Text = opponent.Level.ToString();
        Layout.DefenceValue.Text = Maths.FloorToInt(defence).ToString();
        Layout.Avatar.ShowAvatar(AvatarLooks.Find(opponent.Avatar));
        Log.Debug($"MatchCandidate {opponent.NickName}. Defence = {opponent.Defence}, VisualDefence = {defence}");
    }

    private static float GetDefenceDivisor()
    {
        var rules = StaticDataService.Instance.StaticParametersService;
        // The divisor is the mean of the two rates, or 1 when they add up to zero. Rates of 1 and
        // 3 give 2, so a defence of 500 is shown as 250.
        return rules.LowDefenceRate + rules.HighDefenceRate is var rates and not 0 ? rates * 0.5f : 1;
    }

    private void Show(Search search)
    {
        Visible(true);
        _search = search;
        Layout.Loader.Active = false;
        Layout.Animator.Play(LoaderOpponentSearchLayout.ShowState);
        // This must come before the request, because it clears Opponent and would otherwise wipe
        // out an answer that arrived at once.
        ShowFinding();
        AskForOpponent(search);
        Assets.Library.Prepare(PlayScene.SceneName);
        Layout.HintText.Text = LoaderScene.GetRandomHints();
    }

    private void ShowFinding()
    {
        Layout.FindSound.Active = true;
        Enter(StateSearching.Searching);
        Opponent = null;
        _swapTime = 0;
        // Avatars whose sprite is not found are dropped, so the bag may hold fewer faces than the
        // service knows, or none.
        _avatars.Fill(AvatarService.Instance.Avatars.Values
            .Select(avatar => ResourceManager.Sprites.Find(avatar.VisualParameters?.Icon))
            .OfType<Sprite>());
    }

    private void AskForOpponent(Search search)
    {
        var network = NetworkService.Instance;
        var tutorial = TutorialService.Instance;
        var onAnswer = Answers.OnSuccess(response =>
            RefreshMatchCandidate(MatchmakerParameters.Parse(response.DataAsJson).MatchCandidateParameters, search.IsLeague));

        // The league is tested before the tutorial, as in BattleAgainst; the two must agree, or
        // the battle would not match the kind of opponent asked for.
        if (search.IsLeague)
            network.MatchmakingLeague(search.HelicopterId, onAnswer);
        else if (tutorial.IsTutorial)
            network.TutorialMatchmaking(search.HelicopterId, tutorial.GetCurrentParameters()?.Battle?.BotId, onAnswer);
        else
            network.Matchmaking(search.HelicopterId, search.Difficulty, onAnswer);
    }

    private void Enter(StateSearching state)
    {
        State = state;
        _phaseTime = 0;
    }

    private void Advance()
    {
        // At most one step is taken per update. WaitStartBattle has no case, because only a call
        // from outside ends it.
        switch (State)
        {
            // Both conditions must hold. With a minimum of 3, an answer after 1 still waits until
            // 3, and one after 5 is taken up at the next update.
            case StateSearching.Searching when Opponent is not null && _phaseTime >= Settings.MinSearchingDelayOpponent:
                Enter(StateSearching.SearchStopping);
                break;
            case StateSearching.SearchStopping when _phaseTime >= Settings.DelayStoppingOpponent:
                Enter(StateSearching.WaitToSend);
                Layout.Animator.Play(LoaderOpponentSearchLayout.FoundState);
                Layout.FindSound.Active = false;
                SoundsService.PlaySound(SoundsService.SoundsLayout.FoundOpponent);
                break;
            case StateSearching.WaitToSend when _phaseTime >= Settings.DelayToStartBattle:
                // Entered before the battle begins, so that a Hide called from within BeginBattle
                // is not overwritten.
                Enter(StateSearching.WaitStartBattle);
                Layout.Loader.Active = true;
                BeginBattle();
                break;
            case StateSearching.Hiding when _phaseTime >= _hideTime:
                Visible(false);
                break;
        }
    }

    private void Shuffle(float dt)
    {
        if (_swapTime > 0)
        {
            _swapTime -= dt;
            return;
        }

        _swapTime = Settings.DelayBetweenOpponent;
        // While stopping, the curve scales the pause by the share of the phase that has passed.
        // With a pause of 0.1 and a phase of 2, time 1 reads the curve at 0.5; a result of 3 there
        // makes the pause 0.3.
        if (State == StateSearching.SearchStopping)
            _swapTime *= Settings.CurveStoppingOpponent.Evaluate(_phaseTime / Settings.DelayStoppingOpponent);
        if (_avatars.Draw() is { } avatar)
            Layout.AvatarChanged.Sprite = avatar;
    }

    private void BeginBattle()
    {
        OnStartLoading?.Invoke();
        // Opponent can have been cleared since the search ended; then no battle begins.
        if (_search is not null && Opponent is not null)
            BattlesService.Instance.Begin(_search.BattleAgainst(Opponent));
    }

    /// <summary>
    /// Keeps what ShowLoading was given until the battle begins, so that the request and the battle
    /// use the same helicopter and difficulty.
    /// </summary>
    private sealed record Search(
        int Difficulty,
        string HelicopterId,
        bool Exchange,
        IReadOnlyDictionary<string, string?>? Consumables,
        IReadOnlyDictionary<string, int> Cost,
        bool IsLeague)
    {
        public PlayBattle BattleAgainst(MatchCandidateParameters enemy)
        {
            // Of the three kinds of battle, only the plain one receives the consumables.
            if (IsLeague)
                return new PlayBattleLeague(enemy.Id, enemy.Defence, HelicopterId, Exchange, Difficulty, Cost);

            return TutorialService.Instance.IsTutorial
                ? new PlayBattleTutorial(enemy.Id, enemy.Defence, HelicopterId, Exchange, Difficulty, Cost)
                : new PlayBattle(enemy.Id, enemy.Defence, HelicopterId, Exchange, Difficulty, Cost, Consumables);
        }
    }
}
