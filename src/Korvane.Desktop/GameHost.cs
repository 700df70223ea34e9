using Korvane.Content;
using Korvane.Engine;
using Korvane.Engine.Networking;
using Korvane.Platform;
using Korvane.Server;
using Korvane.Utilities;

namespace Korvane.Desktop;

public sealed record HostOptions(string DataDirectory)
{
    /// <summary>Without one, the host starts a server of its own on the same data folder.</summary>
    public string? ServerUrl { get; init; }

    /// <summary>The game and its own server share it, so they agree on every step of the machine's clock.</summary>
    public SteadyClock Time { get; init; } = new(TimeProvider.System);

    public int? Seed { get; init; }

    /// <summary>Without one, the window takes a size that suits the display.</summary>
    public (int Width, int Height)? ScreenSize { get; init; }

    public bool StartInTutorial { get; init; } = true;
}

/// <summary>Wires the engine, the content and the server into a game. Whoever holds it runs the frames.</summary>
public sealed class GameHost : IDisposable
{
    private readonly HostOptions _options;
    private readonly Task<GameServer>? _server;

    /// <summary>The server starts in the background, so that the caller can open its window meanwhile.</summary>
    public GameHost(HostOptions options)
    {
        _options = options;
        _server = options.ServerUrl is not null ? null : GameServer.StartAsync(new()
        {
            DataDirectory = options.DataDirectory,
            DeviceId = Utils.GetDeviceId(),
            Time = options.Time,
            Seed = options.Seed,
            StartInTutorial = options.StartInTutorial,
            OnError = Log.Exception,
        });
        Runtime = new(new(options.DataDirectory)
        {
            Assets = GameContent.CreateLibrary(),
            Time = options.Time,
            Seed = options.Seed,
            ScreenSize = options.ScreenSize ?? DesktopWindow.DefaultSize,
        });
    }

    public Runtime Runtime { get; }

    /// <summary>The host's own server, once it is up.</summary>
    public GameServer Server =>
        (_server ?? throw new InvalidOperationException("The server is elsewhere.")).GetAwaiter().GetResult();

    /// <summary>Creates the game, which begins with the next frame.</summary>
    /// <param name="proxyUrl">An address that leads to the server, to use in place of its own.</param>
    public void Launch(string? proxyUrl = null)
    {
        // Not sooner: the window takes far longer to open while every core is loading code.
        GameContent.PrepareBase(Assets.Library);
        StartScene.Template(proxyUrl ?? _options.ServerUrl ?? Server.Url).Instantiate();
    }

    public void Dispose()
    {
        // Pausing sends the last analytics, which get a moment to leave.
        Runtime.SetPaused(true);
        HttpTraffic.WaitUntilIdle(TimeSpan.FromSeconds(2));
        Runtime.Dispose();

        if (_server is not null && Task.WaitAny(_server) == 0 && _server.IsCompletedSuccessfully)
            _server.Result.DisposeAsync().AsTask().Wait();
    }
}
