using Microsoft.Extensions.Time.Testing;

namespace Korvane.Tests.Network;

/// <summary>
/// The real game against a scripted server. Its start-up hangs at the platform's sign-in, so every service is running
/// and every request is the test's own. A logged error that the test did not take fails it.
/// </summary>
public abstract class ConnectionTest : IDisposable
{
    private readonly List<LogEntry> _log = [];
    private readonly TestGame _game;

    protected ConnectionTest()
    {
        Log.Written += _log.Add;
        Device.SignIn = Platform;
        _game = TestGame.Launched(options: new() { ServerUrl = Server.Url, FrameRate = 8 });
        _game.ExpectError("");
        Settings.NetworkSettings.CdnUrl = "";
        Settle();
    }

    protected ScriptedServer Server { get; } = new();
    protected FakeSignIn Platform { get; } = new();
    protected FakeTimeProvider Time => _game.Time;
    protected Runtime Runtime => _game.Runtime;
    protected UiLayout Overlays => _game.Ui;
    protected static NetworkService Network => NetworkService.Instance;
    protected static GameSettings Settings => GameApplication.Instance.GameSettings;

    protected (string Title, string Text)? ShownError =>
        IsShown(Overlays.ErrorLayout) ? (Overlays.ErrorLayout.TitleText.Text, Overlays.ErrorLayout.ErrorText.Text) : null;

    protected IEnumerable<string> Warnings =>
        _log.Where(entry => entry.Severity == Severity.Warning).Select(entry => entry.Message);

    public void Dispose()
    {
        var errors = TakeErrors();
        _game.Dispose();
        Log.Written -= _log.Add;
        Server.Dispose();
        GC.SuppressFinalize(this);
        Assert.Empty(errors);
    }

    /// <summary>The order of the keys counts.</summary>
    protected static void AssertJson(string expected, JsonObject actual) =>
        Assert.Equal(JsonOf(expected).ToJsonString(), actual.ToJsonString());

    protected static bool IsShown(Behaviour overlay) => overlay.Owner.IsActiveInHierarchy;

    protected static ResultCallback Record(List<ErrorType> outcomes, bool claim = false) => response =>
    {
        outcomes.Add(response.Error);
        return claim ? NetworkRequestErrorProcessingTypes.ErrorProcessed : NetworkRequestErrorProcessingTypes.ErrorMissed;
    };

    /// <summary>Runs frames until nothing is in flight. The clock stands still meanwhile.</summary>
    protected void Settle()
    {
        for (var quiet = 0; quiet < 3; quiet = HttpTraffic.IsBusy ? 0 : quiet + 1)
            Runtime.Step(0);
    }

    protected void Play(float seconds) => _game.Wait(seconds);

    protected void Press(Button button)
    {
        _game.Tap(button);
        Settle();
    }

    protected void WaitForReconnection()
    {
        Assert.True(IsShown(Overlays.ConnectionErrorLoaderLayout));
        var sent = Server.Requests.Count;
        _game.WaitUntil(() => Server.Requests.Count > sent, Overlays.ConnectionErrorLoaderLayout.reconnectionDelaySec + 1);
        Settle();
    }

    /// <summary>Lets the server answer a request with this envelope, written with single quotes.</summary>
    protected void Receive(string envelope)
    {
        Server.Answer(200, JsonOf(envelope).ToJsonString());
        Network.Sync(null);
        Settle();
    }

    /// <summary>Gives the game the packaged parameters, with some sections replaced, and then a player's state.</summary>
    protected void ReceiveAccount(string state, string sections = "{}")
    {
        var parameters = PackagedDocuments.Load(PackagedDocuments.StaticConfig) ?? [];
        foreach (var (key, section) in JsonOf(sections))
            parameters[key] = section?.DeepClone();

        StaticDataService.Instance.MapsService.OnMapsDataInit();
        ConfigService.Instance.ProcessingConfigData(parameters);
        Receive($"{{'player_state': {state}}}");
    }

    protected string[] TakeErrors()
    {
        string[] messages = [.. _log.Where(entry => entry.Severity == Severity.Error).Select(entry => entry.Message)];
        _log.RemoveAll(entry => entry.Severity == Severity.Error);
        return messages;
    }

    protected void AssertNowhereWritten(string secret)
    {
        Preferences.Finish();
        var files = Directory.GetFiles(DataFolder.Location, "*", SearchOption.AllDirectories).Select(File.ReadAllText);
        Assert.DoesNotContain(files.Concat(_log.Select(entry => $"{entry}")), text => text.Contains(secret));
    }
}
