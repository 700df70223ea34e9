/*
 * References to the play scene's containers, music and render object. Each is required, so an
 * object initializer that leaves one out does not compile.
 */
using Korvane.Meta.Views;

namespace Korvane.Play.Views;

public sealed class PlayLayout : Behaviour
{
    public required SceneObject VirtualCameraContainer { get; init; }

    public required SceneObject CameraTargetsContainer { get; init; }

    public required SceneObject HelicopterContainer { get; init; }

    public required SceneObject BuildingsContainer { get; init; }

    public required SceneObject Music { get; init; }

    public required RenderObjectLayout ObjectRender { get; init; }
}
