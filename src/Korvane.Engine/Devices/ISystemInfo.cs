using System.Net;

namespace Korvane.Engine.Devices;

public interface ISystemInfo
{
    /// <summary>The operating system's name and version, as it describes itself.</summary>
    string Description { get; }

    string Model { get; }
    SystemLanguage Language { get; }

    /// <summary>The addresses of this machine; none when they cannot be found.</summary>
    IReadOnlyList<IPAddress> HostAddresses { get; }
}

public sealed record FixedSystemInfo : ISystemInfo
{
    public string Description { get; init; } = "Headless";
    public string Model { get; init; } = "Virtual";
    public SystemLanguage Language { get; init; } = SystemLanguage.English;
    public IReadOnlyList<IPAddress> HostAddresses { get; init; } = [IPAddress.Loopback];
}
