/*
 * Shows a spinner over an entity for as long as it is locked. Each lock change drops the current
 * spinner, takes a new one from the pool if the entity is locked, and places it; Update then keeps
 * it on the entity's wait position.
 */
namespace Korvane.Meta.Views;

/// <summary>The spinner over an object while a request about it is in flight.</summary>
public sealed class WaitingView(SceneObject parent, ILockable entity) : IView<WaitingLayout?>
{
    public WaitingLayout? Layout { get; private set; }

    public void Init() => entity.EventLockChanged += LockStateChanged;

    /// <summary>
    /// Only unsubscribes. A spinner still on screen stays until the owner calls DestroyLayout.
    /// </summary>
    public void Cleanup() => entity.EventLockChanged -= LockStateChanged;

    public void Update(float dt) => UpdatePosition();

    public void UpdatePosition() => Layout?.Follow(entity.GetWaitPosition());

    public void DestroyLayout()
    {
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
    }

    private void LockStateChanged()
    {
        // Released first, so that a repeated lock event cannot leave two spinners out.
        DestroyLayout();
        if (entity.Locked)
            Layout = ResourceManager.PoolOf(ResourcesList.UiWaitingPrefab).Take<WaitingLayout>(parent);
        UpdatePosition();
    }
}

public sealed class WaitingLayout : BubbleLayout
{
    private const float DegreesPerSecond = 450;

    public required Image WaitingImage { get; init; }

    protected override void OnUpdate(float dt) =>
        WaitingImage.Owner.LocalRotation *= Quaternion.Euler(0, 0, DegreesPerSecond * dt);
}
