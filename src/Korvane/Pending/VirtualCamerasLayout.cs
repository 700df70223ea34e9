/*
 * Groups the scene references of the virtual cameras; all are required, so an initializer must set
 * each one.
 */
namespace Korvane.Play.Views;

public sealed class VirtualCamerasLayout : Behaviour
{
    public required Animator Animator { get; init; }

    public required StateDrivenCamera StateDrivenCamera { get; init; }

    public required SceneObject HelicopterParentWin { get; init; }
}
