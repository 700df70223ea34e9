using System.Runtime.CompilerServices;
using Korvane.Play.Battles;

namespace Korvane.Services.UserData;

/// <summary>
/// Where the player is in the tutorial. What a step shows and waits for is up to the tutorial's windows, views and battle
/// systems, which call <see cref="NextStep"/> when it is done.
/// </summary>
public sealed class TutorialService : Service<TutorialService>
{
    private const int NoCompletedAct = -1;

    private TutorialAct _tutorialAct;
    private int _tutorialStep = -1;

    public event Action? EventTutorialUpdated;

    public bool IsTutorial { get; set; }

    public TutorialAct TutorialAct
    {
        get => _tutorialAct;
        set
        {
            if (_tutorialAct == value)
                return;

            _tutorialAct = value;
            SendTutorialActStatistic();
        }
    }

    /// <summary>A member of the current act's enumeration in <see cref="Acts"/>.</summary>
    public int Step
    {
        get => _tutorialStep;
        set
        {
            if (_tutorialStep == value)
                return;

            _tutorialStep = value;
            SendTutorialStepStatistic();
        }
    }

    /// <summary>The step as its member of <see cref="Acts"/>, to switch on; null outside the acts.</summary>
    public Enum? CurrentStep => Script is { } script ? (Enum)Enum.ToObject(script.Steps, Step) : null;

    private TutorialScript? Script => TutorialScript.Of(TutorialAct);

    public static void SendTutorialStepStatistic(string eventName) => StatisticEvents.TutorialStepPassed(eventName);

    /// <summary>Whether the tutorial is in that step's act, at that step.</summary>
    public bool IsAt<TStep>(TStep step) where TStep : struct, Enum =>
        Script?.Steps == typeof(TStep) && Step == Unsafe.BitCast<TStep, int>(step);

    public bool IsFinishActRequestState() => Step == Script?.RequestStep;

    public bool IsFinishActState() => Step == Script?.FinishStep;

    public bool IsFinishTutorialState() => IsAt(Acts.EnterName.FinishTutorial);

    public bool IsLastActState() => IsAt(Acts.EnterName.LastFinishAct);

    public TutorialParameters? GetCurrentParameters() => TutorialStaticService.Instance.GetParameters(TutorialAct);

    public void SetStep(int step)
    {
        Step = step;
        EventTutorialUpdated?.Invoke();
    }

    /// <summary>Goes on by a step. One that reports to the server is passed by the answer, and nobody else hears of it.</summary>
    public void NextStep()
    {
        Step++;
        if (IsFinishActRequestState())
        {
            NetworkService.Instance.TutorialNextActRequest(Answers.BlockUntilAnswer(_ => OnActReported()));
            return;
        }

        if (IsFinishTutorialState())
            NetworkService.Instance.CompleteTutorialRequest(Answers.BlockUntilAnswer(_ => OnTutorialCompleted()));

        if (IsFinishActState())
            FinishAct();

        if (IsLastActState())
        {
            IsTutorial = false;
            GameApplication.Instance.ReInit();
            return;
        }

        EventTutorialUpdated?.Invoke();
    }

    public void ResetCurrentAct() => Step = 0;

    public void ClearAct()
    {
        TutorialAct = TutorialAct.None;
        Step = 0;
    }

    public void FinishAct()
    {
        TutorialAct++;
        Step = 0;
    }

    /// <summary>Finishes an act that ended in a battle, now that the player is back at the base.</summary>
    public void MetaSceneLoaded()
    {
        if (!IsFinishActState())
            return;

        FinishAct();
        EventTutorialUpdated?.Invoke();
    }

    /// <returns>False unless the tutorial is at its very start, which is a battle and not the base.</returns>
    public bool StartFirstTutorialAct()
    {
        if (!IsAt(Acts.FirstFlight.Battle))
            return false;

        StatisticEvents.TutorialStarted();
        BattleImmediately(GetCurrentParameters()?.Battle ?? throw new InvalidDataException("The first act names no battle."));
        return true;
    }

    /// <summary>Starts a free battle against the act's bot, with no search and no choice of helicopter.</summary>
    public void BattleImmediately(TutorialBattleParameters parameters) =>
        NetworkService.Instance.TutorialMatchmaking(parameters.HelicopterId, parameters.BotId, response =>
        {
            if (response.Error == ErrorType.Ok)
            {
                var enemy = MatchmakerParameters.Parse(response.DataAsJson).MatchCandidateParameters;
                var noCost = new Dictionary<string, int>();
                BattlesService.Instance.Begin(new PlayBattleTutorial(
                    enemy.Id, enemy.Defence, parameters.HelicopterId, exchange: false, difficulty: 0, noCost));
            }

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });

    public void ShowDialogue(WindowShowType type) =>
        WindowsService.Instance.ShowWindow<DialogueTutorialWindow>(type, GetDialogue());

    public DialogueParameters? GetDialogue() =>
        DialoguesStaticService.Instance.GetParameters($"tutorial_{TutorialAct}_{GetDialogueIndex()}".ToLowerInvariant());

    /// <summary>Which of the act's dialogues belongs to this step; the first for a step that has none of its own.</summary>
    public int GetDialogueIndex() => Script is { } script ? Array.IndexOf(script.LaterDialogues, Step) + 1 : 0;

    public void SendTutorialActStatistic()
    {
        if (IsTutorial)
            StatisticEvents.TutorialStepPassed(EnumUtils.GetValueFromEnumValue(TutorialAct));
    }

    public void SendTutorialStepStatistic()
    {
        if (IsTutorial && Script?.NameOf(Step) is { } name)
            SendTutorialStepStatistic(name);
    }

    protected override bool InitImpl() =>
        SectionHubs.Observe(PlayerStateEvents.CompletedTutorialAct, CompletedTutorialActUpdated);

    protected override void CleanupImpl()
    {
        Step = 0;
        IsTutorial = false;
        TutorialAct = TutorialAct.None;
    }

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void OnActReported()
    {
        NextStep();
        EventTutorialUpdated?.Invoke();
    }

    private void OnTutorialCompleted()
    {
        StatisticEvents.TutorialEnded();
        NextStep();
    }

    // Only a start takes its act from the server: a running act has steps left after the server has heard that it is done.
    private void CompletedTutorialActUpdated(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonValue value)
            return;

        var completed = value.To<int>();
        if (completed >= (int)TutorialAct.EnterName)
            return;

        IsTutorial = true;
        if (TutorialAct != TutorialAct.None)
            return;

        if (completed != NoCompletedAct)
            TutorialAct = (TutorialAct)(completed + 1);
        Step = 0;
    }
}
