using System.Net;
using Korvane.Server.Http;
using Korvane.Server.Storage;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Korvane.Server;

/// <summary>The game server, listening on loopback until it is disposed.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private const int LargestBody = 8 * 1024 * 1024;

    private static readonly TimeSpan ShutdownGrace = TimeSpan.FromSeconds(2);

    private readonly KestrelServer _kestrel;
    private readonly SaveFile _file;
    private readonly HttpApplication _application;
    private bool _isDisposed;

    private GameServer(ServerOptions options)
    {
        // The slowest part of a start, so the rest is done meanwhile.
        var data = Task.Factory.StartNew(() => new GameData(options.ContentDirectory), TaskCreationOptions.LongRunning);
        _file = new(options.DataDirectory);

        // Kestrel without the generic host, which is slow to start and would take over the signals of the game's process.
        var settings = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestBody } };
        settings.Listen(IPAddress.Loopback, options.Port);
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _kestrel = new(Options.Create(settings), transport, NullLoggerFactory.Instance);
        try
        {
            Data = data.GetAwaiter().GetResult();
        }
        catch
        {
            Close();
            throw;
        }

        Accounts = new(_file, Data, options);
        _application = new(new(_file, Accounts, Data, options.DeviceId), options);
    }

    /// <summary>The base address without a trailing slash. It is the content host and the analytics host too.</summary>
    public string Url => _kestrel.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First();

    internal GameData Data { get; }

    internal AccountStore Accounts { get; }

    public static bool HasSave(string dataDirectory) => File.Exists(Path.Combine(dataDirectory, SaveFile.Name));

    /// <exception cref="SaveFileException">The save in the data directory cannot be used.</exception>
    public static Task<GameServer> StartAsync(ServerOptions options) => Task.Run(async () =>
    {
        var server = new GameServer(options);
        try
        {
            server.Accounts.Check();
            server.Accounts.ResumeClock();
            await server._kestrel.StartAsync(server._application, CancellationToken.None);
            return server;
        }
        catch
        {
            server.Close();
            throw;
        }
    });

    public async ValueTask DisposeAsync()
    {
        if (Interlocked.Exchange(ref _isDisposed, true))
            return;

        using var grace = new CancellationTokenSource(ShutdownGrace);
        await _kestrel.StopAsync(grace.Token).ConfigureAwait(false);
        try
        {
            Accounts.SaveTime();
        }
        catch (Exception error) when (error is Refusal or SqliteException or InvalidDataException)
        {
            // The time of the last request is nearly as good.
        }

        Close();
    }

    private void Close()
    {
        _kestrel.Dispose();
        _file.Dispose();
    }
}
