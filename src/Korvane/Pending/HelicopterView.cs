/*
 * Passes -1 to the ActorView constructor; a concrete helicopter must supply its camera target and
 * parent layout.
 */
namespace Korvane.Play.Views;

public abstract class HelicopterView() : ActorView(-1)
{
    public required SceneObject CameraTargetTransform { get; init; }

    public required HelicopterParentLayout ParentLayout { get; init; }
}
