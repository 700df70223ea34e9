namespace Korvane.Services.Network;

/// <summary>Hosts the send jobs of the game server's and the analytics' requests. It must outlive every scene.</summary>
public sealed class CoroutineObject : Behaviour
{
    protected override void OnCreated() => Register(this);

    protected override void OnDestroyed() => Register(null);

    private static void Register(CoroutineObject? host)
    {
        NetworkRequest.CoroutineObject = host;
        StatisticRequest.CoroutineObject = host;
    }
}
