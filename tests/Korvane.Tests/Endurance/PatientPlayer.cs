using Korvane.Meta;

namespace Korvane.Tests.Endurance;

/// <summary>
/// Plays through a <see cref="FaultyProxy"/>. Every spoilt exchange must bring up its overlay and no other, and the player
/// does what that overlay asks.
/// </summary>
internal sealed class PatientPlayer(TestGame game, FaultyProxy proxy)
{
    private const float LongestWait = 70;
    private const int AutomaticResends = 5;

    private int _failuresInARow;
    private bool _hasRestarted;

    /// <summary>The exchanges of the last <see cref="Endure"/>.</summary>
    public List<Passage> Passages { get; } = [];

    /// <summary>The notice that came up meanwhile. It may have gone by itself.</summary>
    public string? Notice { get; private set; }

    /// <summary>The overlays that came up, by their titles.</summary>
    public List<string> Seen { get; } = [];

    private bool IsAtBase => GameApplication.Instance.CurrentScene is MetaScene && !game.Ui.LoaderScene.Owner.Active;

    private bool ShowsReconnection => game.Ui.ConnectionErrorLoaderLayout.Owner.Active;

    private bool ShowsDisconnection => game.Ui.ConnectionLostErrorLayout.Owner.Active;

    private bool ShowsError => game.Ui.ErrorLayout.Owner.Active;

    public static bool IsHarmless(Fault fault) => fault is Fault.None or Fault.Delay;

    /// <summary>Acts, and sits out the faults until nothing is on its way and the goal is reached.</summary>
    /// <returns>False if the game had to be restarted instead; it is at the base then.</returns>
    public bool Endure(Func<string, Fault> faults, Action act, Func<bool>? goal = null)
    {
        Passages.Clear();
        (proxy.Choose, Notice, _hasRestarted) = (faults, null, false);
        act();

        while (NextPassage(() => _hasRestarted ? IsAtBase : goal?.Invoke() ?? true) is { } passage)
        {
            Passages.Add(passage);
            Face(passage);
        }

        proxy.Choose = _ => Fault.None;
        Assert.False(ShowsDisconnection || ShowsError || game.Ui.RequestLoader.Active, "An overlay is left.");
        return !_hasRestarted;
    }

    private static bool IsBesideTheQueue(string operation) => operation.Contains("/messages") || operation.EndsWith("/events");

    /// <summary>Whether the sender takes a failure on itself.</summary>
    private static bool IsClaimed(string operation) =>
        operation.Contains("/routing/") || operation.Contains("/purchases/") || operation == "GET /sync";

    private Passage? NextPassage(Func<bool> goal)
    {
        var (quiet, passage) = (0, (Passage?)null);
        game.WaitUntil(HasNewsOrRests, LongestWait, $"play to go on after {Passages.LastOrDefault()}");
        return passage;

        bool HasNewsOrRests()
        {
            Notice ??= (game.Window as WarningWindow)?.Layout.WarningText.Text;
            quiet = HttpTraffic.IsBusy || ShowsReconnection || !goal() ? 0 : quiet + 1;
            return proxy.Passages.TryDequeue(out passage) || quiet > 5;
        }
    }

    private void Face(Passage passage)
    {
        var (operation, fault, status) = passage;
        Assert.True(status is null or 200 || IsBesideTheQueue(operation), $"The server refused: {passage}");
        if (IsBesideTheQueue(operation) || IsClaimed(operation))
            return;

        var isLost = fault is Fault.DropRequest or Fault.DropAnswer or Fault.CutAnswer or Fault.DelayPastTimeOut;
        if (!isLost && operation != "POST /tokens")
            _failuresInARow = 0;

        if (isLost)
            SitOutLostConnection(passage);
        else if (fault == Fault.Unauthorized)
            AnswerError(passage, "Ошибка авторизации");
        else if (!IsHarmless(fault))
            Restart(passage);
    }

    private void SitOutLostConnection(Passage passage)
    {
        if (++_failuresInARow <= AutomaticResends)
        {
            game.WaitUntil(() => ShowsReconnection, LongestWait, $"the reconnection loader after {passage}");
            Seen.Add("Reconnecting");
            return;
        }

        game.WaitUntil(() => ShowsDisconnection, LongestWait, $"the disconnection overlay after {passage}");
        Seen.Add(game.Ui.ConnectionLostErrorLayout.ErrorText.Text);
        _failuresInARow = 0;
        game.Tap(game.Ui.ConnectionLostErrorLayout.RestartButton);
    }

    private void Restart(Passage passage)
    {
        AnswerError(passage, passage.Fault switch { Fault.Busy => "503", Fault.ServerError => "500", _ => "200" });
        _hasRestarted = true;
        _failuresInARow = 0;
    }

    private void AnswerError(Passage passage, string title)
    {
        var overlay = game.Ui.ErrorLayout;
        game.WaitUntil(() => ShowsError, LongestWait, $"the error overlay after {passage}");
        Assert.Equal(title, overlay.TitleText.Text);
        Assert.False(overlay.ErrorText.Overflows, $"The message after {passage} does not fit.");
        Seen.Add(title);
        game.Tap(overlay.RestartButton);
    }
}
