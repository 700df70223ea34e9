/*
 * Creates an object of its own and moves it to the positions that the notifier sends between Init
 * and Cleanup.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>An empty object for the battle's cameras to follow or look at.</summary>
public sealed class CameraTargetView : View, IPositionChangedObserver
{
    private readonly PositionChangedNotifier _positionNotifiers;

    public CameraTargetView(int id, SceneObject parent, PositionChangedNotifier positionNotifiers)
    {
        _positionNotifiers = positionNotifiers;
        Transform = new($"CameraTarget_{id}");
        Transform.SetParent(parent);
    }

    public SceneObject Transform { get; }

    public override void Init() => _positionNotifiers.Register(this);

    public override void Cleanup()
    {
        // Comes before the destruction, so that no later position reaches a destroyed object. The
        // object was made here and not taken from a pool, so it is destroyed.
        _positionNotifiers.Unregister(this);
        Transform.Destroy();
    }

    public override void Update(float dt) { }

    public override SceneObject GetTransform() => Transform;

    public void OnPositionChanged(Vector3 position) => Transform.Position = position;
}
