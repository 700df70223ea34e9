/*
 * Creates the special offers service itself and keeps that one instance for its lifetime.
 */
namespace Korvane.Services.Network;

public sealed class PlayerStateService : Service<PlayerStateService>
{
    public UserSpecialOffersService UserSpecialOffersService { get; } = new();
}
