/*
 * Keeps the aim and assist colliders apart; both are required at creation.
 */
namespace Korvane.Play.Views;

public sealed class TargetSupportLayout : Behaviour
{
    public required Collider AimCollider { get; init; }
    public required Collider AssistCollider { get; init; }
}
