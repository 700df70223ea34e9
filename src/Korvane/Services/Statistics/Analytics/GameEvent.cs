/*
 * Captures an analytics event's name, properties and time at construction, and turns them into a
 * JSON envelope when ToEnvelope is called. The player, device, app and server details are looked
 * up at that later moment through the service and the singletons, so they can differ from those at
 * the time of the event.
 */
namespace Korvane.Services.Statistics;

/// <summary>One queued analytics event. Its context is read only when the batch is built.</summary>
public sealed class GameEvent(string name, JsonObject? properties = null)
{
    private readonly string _name = name;
    private readonly JsonObject? _properties = properties;
    /// <summary>
    /// Server time when the event was created, despite the name, so waiting in the queue does not
    /// shift it.
    /// </summary>
    private readonly long _tsSent = NetworkService.Instance.ServerTimeWithMilliseconds;

    /// <summary>The envelope holds the access token: it must never reach a log or a file.</summary>
    public JsonObject ToEnvelope(StatisticService service)
    {
        // The id is generated here, so building the same event twice gives two ids with one
        // timestamp.
        var envelope = new JsonObject
        {
            ["id"] = Utils.GetUuid().ToString(),
            ["ts"] = _tsSent,
            ["project"] = StatisticService.ProjectName,
            ["event"] = _name,
        };
        // A JSON node can have one parent, so the envelope gets a copy; attaching the original
        // would make a second ToEnvelope call throw.
        if (_properties is not null)
            envelope["properties"] = _properties.DeepClone();

        envelope["triggered_by"] = new JsonObject
        {
            ["id"] = PlayerStateService.Instance.PlayerId,
            ["system"] = "app",
            ["actor"] = "user",
            ["type"] = "user",
        };
        envelope["context"] = Context(service);
        return envelope;
    }

    /// <summary>
    /// Builds a fresh object on each call, since a node already placed in one envelope cannot be
    /// put in another.
    /// </summary>
    private static JsonObject Context(StatisticService service)
    {
        var device = service.DeviceInfo;
        var address = NetworkService.Instance.ServerUrl.Split('/');
        return new JsonObject
        {
            ["app"] = new JsonObject
            {
                ["version"] = service.AppVersion,
                ["build"] = $"b{service.BuildVersion}_r{service.RevisionVersion}",
            },
            ["os"] = new JsonObject { ["ver"] = device.GetOsVersion() },
            ["platform"] = new JsonObject { ["type"] = device.GetPlatformType() },
            ["device"] = new JsonObject
            {
                ["id"] = Utils.GetDeviceId(),
                ["brand"] = device.GetDeviceBrand(),
                ["manufacturer"] = device.GetDeviceManufacturer(),
                ["type"] = device.GetDeviceType(),
                ["model"] = device.GetDeviceModel(),
                ["token"] = NetworkService.Instance.AccessToken,
            },
            ["http"] = new JsonObject
            {
                ["scheme"] = address[0][..^1],
                ["host"] = address[2],
                ["uri"] = StatisticService.EventsPath,
                ["method"] = "post",
                ["ip"] = service.Ip,
            },
            ["player"] = new JsonObject { ["level"] = PlayerStateService.Instance.UserService.Level },
        };
    }
}
