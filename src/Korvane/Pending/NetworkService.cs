/*
 * Network service whose ServerTime reads as zero on every call.
 */
namespace Korvane.Services.Network;

public sealed class NetworkService : Service<NetworkService>
{
    public int ServerTime => 0;
}
