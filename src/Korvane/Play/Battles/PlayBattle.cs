/*
 * Runs a raid through two server requests. Begin asks for the battle, and the reply leads through
 * Start to the loaded scene. SendPlayResult reports the outcome, and its reply leads to Finish,
 * which keeps the verdict. The verdict and the call to ShowPlayResult can come in either order,
 * and whichever is second opens the result window. Derived classes replace the requests and the
 * window but keep this sequence.
 */
using Korvane.Play.Windows;

namespace Korvane.Play.Battles;

/// <summary>The ordinary raid. The server starts it and judges its result; the client plays it.</summary>
public class PlayBattle(
    string? enemyId,
    int enemyDefence,
    string? selectedHelicopterId,
    bool exchange,
    int difficulty,
    IReadOnlyDictionary<string, int> cost,
    IReadOnlyDictionary<string, string?>? consumableItemIdsBySlotId,
    BattleType battleType = BattleType.Simple) : IPlayBattle
{
    private readonly string? _enemyId = enemyId;
    private readonly int _enemyDefence = enemyDefence;
    private readonly BattleType _battleType = battleType;
    private readonly bool _exchange = exchange;
    private readonly int _difficulty = difficulty;
    private readonly IReadOnlyDictionary<string, int> _cost = cost;
    private readonly IReadOnlyDictionary<string, string?>? _consumableItemIdsBySlotId = consumableItemIdsBySlotId;
    private PlayScene? _playScene;
    /// <summary>
    /// Set by the first SendPlayResult and not cleared again, so an instance serves one battle.
    /// </summary>
    private bool _isResultSend;
    /// <summary>
    /// True once the player is waiting for the verdict; tells Finish whether to open the window
    /// itself.
    /// </summary>
    private bool _isResultAwaited;
    /// <summary>
    /// The number of helicopters lost, taken when the result is sent and kept for the statistics
    /// event in Finish.
    /// </summary>
    private int _switchHelicopterCount;
    private string _lastSelectedHelicopter = "";

    public BattleParameters? BattleParameters { get; private set; }

    public BattleResultParameters? BattleResultParameters { get; private set; }

    public string? EnemyId => _enemyId;

    public int EnemyDefence => _enemyDefence;

    public int Difficulty => _difficulty;

    public string? SelectedHelicopterId { get; } = selectedHelicopterId;

    public BattleType BattleType => _battleType;

    /// <summary>
    /// Returns true before the server has answered, so BattleParameters is still null when the
    /// battle becomes the current one.
    /// </summary>
    public bool Begin()
    {
        LoaderScene.Show();
        LoaderScene.ShowRandomHints();
        SendBattlesStart();
        return true;
    }

    /// <summary>
    /// The scene is known only after its load callback; until then there is nothing to leave.
    /// </summary>
    public void GameEnd() => _playScene?.OnGameEnd();

    public void SendPlayResult(bool hasEnemyBaseDestroyed)
    {
        if (_isResultSend)
            return;

        // Set before anything is read or sent, so that a second call cannot report the battle
        // twice.
        _isResultSend = true;

        var flown = BattleReport.FlownHelicopters();
        _switchHelicopterCount = flown.Count(helicopter => helicopter.IsLost);
        // Takes the first helicopter still intact in the group's order: with A at 0 and B at 40,
        // the count is 1 and this is B. It is empty when all are lost.
        _lastSelectedHelicopter = flown.FirstOrDefault(helicopter => !helicopter.IsLost)?.Id ?? "";

        var body = BattleReport.Build(BattleReport.GetEfficiency(Difficulty), hasEnemyBaseDestroyed, flown);
        Log.Debug($"BattlesEnd: {body.ToJsonString()}");
        SendBattlesEnd(body);
    }

    public void ShowPlayResult()
    {
        // Set before the check, so a verdict that arrives later finds it and opens the window.
        _isResultAwaited = true;
        // The request loader stays up until OnPlayResultCallback hides it.
        if (BattleResultParameters is null)
            LoaderRequest.Show();
        else
            ShowResultWindow();
    }

    protected virtual void SendBattlesStart() =>
        NetworkService.Instance.BattlesStart(
            EnemyId, SelectedHelicopterId, _exchange, _consumableItemIdsBySlotId, OnBeginPlayCallback);

    protected virtual void SendBattlesEnd(JsonObject body) =>
        NetworkService.Instance.BattlesEnd(BattleParameters?.BattleId, body, OnPlayResultCallback);

    protected virtual void ShowResultWindow() => WindowsService.Instance.ShowWindow<ResultsWindow>(WindowShowType.Default);

    protected virtual NetworkRequestErrorProcessingTypes OnBeginPlayCallback(INetworkResponse response)
    {
        // An Ok reply without a "battle_data" object becomes null, which Start reports as an
        // error. With any other error Start is not called.
        if (response.Error == ErrorType.Ok)
            Start(response.DataAsJson["battle_data"] is JsonObject data ? BattleParameters.Parse(data) : null);

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    }

    protected NetworkRequestErrorProcessingTypes OnPlayResultCallback(INetworkResponse response)
    {
        // Hidden before the error check, so the loader goes away after a failed request as well.
        LoaderRequest.Hide();
        if (response.Error == ErrorType.Ok)
        {
            Log.Debug($"Results {response.DataAsText}");
            Finish(response.DataAsJson["battle_result"] is JsonObject result ? BattleResultParameters.Parse(result) : null);
        }

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    }

    private void Start(BattleParameters? data)
    {
        if (data is null)
        {
            BattleErrors.Show("The server sent no playable battle.");
            return;
        }

        // Stored before the scene starts to load, so that the battle's data is there by the time
        // the scene is.
        BattleParameters = data;
        var fuelSupply = UserItemsService.Instance.ItemForType(StaticItems.Fuel)?.Value ?? 0;
        GameApplication.LoadScene(new PlayScene(), OnPlaySceneLoadCallback);
        StatisticEvents.BattleStarted(data, EnemyId, EnemyDefence, Difficulty, BattleType, _cost, fuelSupply);
    }

    /// <summary>
    /// A scene of another type leaves the field null, and GameEnd then does nothing.
    /// </summary>
    private void OnPlaySceneLoadCallback(IScene scene) => _playScene = scene as PlayScene;

    private void Finish(BattleResultParameters? result)
    {
        // The start data is needed as well, since the statistics event reports it with the
        // verdict.
        if (result is null || BattleParameters is not { } data)
        {
            BattleErrors.Show("The server sent no usable battle result.");
            return;
        }

        BattleResultParameters = result;
        // The efficiency is worked out from World again, so the battle's entities must still exist
        // when the reply arrives.
        StatisticEvents.BattleEnded(
            data, EnemyId, BattleReport.GetEfficiency(Difficulty), result, Difficulty, BattleType,
            _switchHelicopterCount, _lastSelectedHelicopter);
        // If the flight is still going on, the window is left to ShowPlayResult, which then finds
        // the verdict stored.
        if (_isResultAwaited)
            ShowResultWindow();
    }
}
