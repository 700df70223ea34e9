using System.Collections.Concurrent;
using System.Net;
using System.Runtime.CompilerServices;
using Korvane.Desktop;
using Korvane.Platform.Devices;
using Korvane.Server;
using Korvane.Server.Rules;

namespace Korvane.Testing;

public sealed class PlayException(string message) : Exception(message);

public sealed record TestOptions
{
    public (int Width, int Height) ScreenSize { get; init; } = (1280, 720);

    public int Seed { get; init; } = 1;

    public int FrameRate { get; init; } = 30;

    public bool StartInTutorial { get; init; }

    public DateTimeOffset StartTime { get; init; } = new(2030, 3, 4, 9, 0, 0, TimeSpan.Zero);

    /// <summary>A server to play against in place of the real one.</summary>
    public string? ServerUrl { get; init; }

    /// <summary>Takes the real server's address and gives the one through which the game is to reach it.</summary>
    public Func<string, string>? Detour { get; init; }

    /// <summary>A data folder that outlasts the game and holds a device id, as the program's does.</summary>
    public string? KeptFolder { get; init; }

    /// <summary>Runs after every frame, as drawing would.</summary>
    public Action<Runtime>? AfterFrame { get; init; }
}

/// <summary>
/// The real game against the real server, on a clock that moves only with the frames. A logged error that the test has
/// not declared fails it at the end of that frame.
/// </summary>
public sealed partial class TestGame : IDisposable
{
    private readonly DirectoryInfo _folder;
    private readonly ConcurrentQueue<LogEntry> _errors = [];
    private readonly List<string> _expectedErrors = [];
    private readonly TestOptions _options;
    private GameHost _host;

    // The player sits behind a company's proxy, which reaches no server on this machine.
    static TestGame() => HttpClient.DefaultProxy = new WebProxy("http://localhost:1");

    private TestGame(TestOptions options)
    {
        _options = options;
        Time = new(options.StartTime);
        _folder = options.KeptFolder is { } kept ? Directory.CreateDirectory(kept) : Directory.CreateTempSubdirectory("korvane-");
        _host = CreateHost();
        Log.Written += Record;
    }

    public FakeMachine Time { get; }

    public Runtime Runtime => _host.Runtime;

    public GameServer Server => _host.Server;

    public float FrameLength => 1f / _options.FrameRate;

    /// <summary>The messages of the declared errors that were logged.</summary>
    public List<string> LoggedErrors { get; } = [];

    public UiLayout Ui => GameApplication.Instance.UiLayout;

    public WindowView? Window => WindowsService.Instance.GetCurrentWindow();

    /// <summary>The account as the server has it now.</summary>
    internal Player OnServer => Server.Accounts.Inspect(Device.UniqueId);

    private bool IsLoading => Ui.LoaderScene.Owner.Active;

    /// <summary>A game that has not run a frame yet.</summary>
    internal static TestGame Launched(Action<Player>? seed = null, TestOptions? options = null) =>
        new TestGame(options ?? new()).Prepared(game =>
        {
            if (seed is not null)
                game.EditAccount(seed);
            game.Launch();
        });

    /// <summary>A game whose start-up loader has closed.</summary>
    internal static TestGame Started(Action<Player>? seed = null, TestOptions? options = null) =>
        Launched(seed, options).Prepared(game => game.WaitForStart());

    /// <summary>Changes the account on the server; a running game learns of it with its next answer.</summary>
    internal void EditAccount(Action<Player> change) => Server.Accounts.Edit(Device.UniqueId, change);

    /// <summary>Asks the server for the account and waits for it.</summary>
    public void Synchronise()
    {
        NetworkService.Instance.UpdateUser(null);
        WaitForAnswers();
    }

    /// <summary>Quits, and starts again on the same data folder.</summary>
    /// <param name="clockStep">How far the clock moves in between, either way.</param>
    /// <param name="isKilled">Whether the game ends without a goodbye, so that only what lies on the disk by now is left.</param>
    public void Relaunch(TimeSpan clockStep = default, bool isKilled = false)
    {
        // Between two frames the server rests, but the preferences may still be on their way to the disk.
        Preferences.Writing.Wait();
        var files = isKilled ? _folder.GetFiles().Where(file => file.Extension != ".lock") : [];
        var remains = files.Select(file => (Path: file.FullName, Bytes: File.ReadAllBytes(file.FullName))).ToList();
        _host.Dispose();
        remains.ForEach(file => File.WriteAllBytes(file.Path, file.Bytes));
        _lastTap = default;
        MoveClock(clockStep);
        _host = CreateHost();
        Launch();
        WaitForStart();
    }

    /// <summary>Declares that errors containing this text may be logged from now on.</summary>
    public void ExpectError(string text) => _expectedErrors.Add(text);

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Time.Advance(TimeSpan.FromSeconds(FrameLength));
            Runtime.Step(FrameLength);
            _options.AfterFrame?.Invoke(Runtime);
            FailOnErrors();
        }
    }

    public void Wait(float seconds) => Step(Maths.CeilToInt(seconds * _options.FrameRate));

    /// <summary>Sets the machine's clock forward or back.</summary>
    public void MoveClock(TimeSpan span) => Time.MoveClock(span);

    /// <summary>Jumps the clock of both sides, then runs a frame.</summary>
    public void Skip(TimeSpan span)
    {
        MoveClock(span);
        Step();
    }

    public void WaitUntil(
        Func<bool> condition, float seconds = 30, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var deadline = Frame.Time + seconds; !condition(); Step())
        {
            if (Frame.Time > deadline)
                throw new PlayException($"Waited {seconds} s in vain for {what}. {Describe()}");
        }
    }

    public T WaitForWindow<T>(float seconds = 30) where T : WindowView
    {
        WaitUntil(() => Window is T, seconds, typeof(T).Name);
        return (T)Window!;
    }

    /// <summary>Waits until the request queue has stayed empty for a few frames.</summary>
    public void WaitForAnswers()
    {
        var quiet = 0;
        WaitUntil(() => (quiet = HttpTraffic.IsBusy ? 0 : quiet + 1) > 3, what: "the server's answers");
    }

    public void Dispose()
    {
        Close();
        FailOnErrors();
    }

    private void Launch() => _host.Launch(_options.Detour?.Invoke(Server.Url));

    private void WaitForStart()
    {
        Step();
        WaitUntil(() => !IsLoading);
    }

    // A game that fails on its way to the test must not keep the one engine from the tests that follow.
    internal TestGame Prepared(Action<TestGame> prepare)
    {
        try
        {
            prepare(this);
            return this;
        }
        catch
        {
            Close();
            throw;
        }
    }

    private GameHost CreateHost()
    {
        if (_options.KeptFolder is { } folder)
            Device.UniqueId = DeviceIdFile.ReadOrCreate(folder, GameServer.HasSave(folder));

        var host = new GameHost(new(_folder.FullName)
        {
            Time = new(Time),
            Seed = _options.Seed,
            ScreenSize = _options.ScreenSize,
            StartInTutorial = _options.StartInTutorial,
            ServerUrl = _options.ServerUrl,
        });
        HttpTraffic.Lockstep = Loading.Lockstep = true;
        HttpTraffic.Started += RecordEvents;
        return host;
    }

    private void Close()
    {
        _host.Dispose();
        Log.Written -= Record;
        if (_options.KeptFolder is null && Directory.Exists(_folder.FullName))
            _folder.Delete(recursive: true);
    }

    private void Record(LogEntry entry)
    {
        if (entry.Severity == Severity.Error)
            _errors.Enqueue(entry);
    }

    private void FailOnErrors()
    {
        if (_errors.IsEmpty)
            return;

        List<string> undeclared = [];
        while (_errors.TryDequeue(out var error))
        {
            if (_expectedErrors.Exists(error.Message.Contains))
                LoggedErrors.Add(error.Message);
            else
                undeclared.Add(error.Exception?.ToString() ?? error.Message);
        }

        if (undeclared.Count > 0)
            throw new PlayException($"The game logged:\n{string.Join('\n', undeclared.Distinct())}");
    }

    private string Describe() => $"Window: {Window?.GetType().Name ?? "none"}. On screen: {string.Join(" | ", Texts.Take(40))}";
}
