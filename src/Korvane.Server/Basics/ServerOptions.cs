namespace Korvane.Server;

public sealed record ServerOptions
{
    /// <summary>The folder of the save file. It is created when missing.</summary>
    public required string DataDirectory { get; init; }

    public string ContentDirectory { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The loopback port to listen on; 0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>The one device that may sign in. Without it any may, and each gets an account.</summary>
    public string? DeviceId { get; init; }

    public SteadyClock Time { get; init; } = new(TimeProvider.System);

    /// <summary>Fixes every roll of the accounts created from now on. Without it each account gets a random seed.</summary>
    public int? Seed { get; init; }

    /// <summary>Whether new accounts start in the tutorial rather than just after it.</summary>
    public bool StartInTutorial { get; init; } = true;

    /// <summary>Is told of failures inside the server, which writes to no log of its own.</summary>
    public Action<Exception>? OnError { get; init; }
}
