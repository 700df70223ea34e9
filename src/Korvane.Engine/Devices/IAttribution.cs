namespace Korvane.Engine.Devices;

/// <summary>Tells where installs come from and whether their players return.</summary>
public interface IAttribution
{
    void Start(AttributionIdentity identity);

    void Record(string name, IReadOnlyDictionary<string, string> values);
}

/// <param name="CallbackReceiver">The name of the scene object that is told of conversions.</param>
public sealed record AttributionIdentity(string DeveloperKey, string AppId, string CustomerUserId, string CallbackReceiver);

public sealed record AttributionEvent(string Name, IReadOnlyDictionary<string, string> Values);

/// <summary>Keeps what it is told on this machine.</summary>
public sealed class AttributionRecorder : IAttribution
{
    private readonly List<AttributionEvent> _events = [];

    public AttributionIdentity? Identity { get; private set; }
    public IReadOnlyList<AttributionEvent> Events => _events;

    public void Start(AttributionIdentity identity) => Identity = identity;

    public void Record(string name, IReadOnlyDictionary<string, string> values)
    {
        _events.Add(new AttributionEvent(name, values));
        Log.Info($"Attribution event {name}");
    }
}
