/*
 * Creates one notification center for config events and keeps it for the service's lifetime.
 */
namespace Korvane.Services.Network;

public sealed class ConfigService : Service<ConfigService>
{
    public NotificationCenter<ConfigEvents> NotificationCenter { get; } = new();
}
