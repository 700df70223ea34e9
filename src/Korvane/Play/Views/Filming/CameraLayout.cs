/*
 * Gives access to a camera's scene object, required at creation.
 */
namespace Korvane.Play.Views;

public sealed class CameraLayout : Behaviour
{
    public required SceneObject Camera { get; init; }
}
