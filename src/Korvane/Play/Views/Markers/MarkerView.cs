namespace Korvane.Play.Views;

/// <summary>A pooled piece of the interface that stands over an enemy, starts hidden, and goes when the enemy dies.</summary>
public abstract class MarkerView(int id, string template, SceneObject parent, DeathNotifier deathNotifier)
    : View(id), IDeathObserver
{
    protected SceneObject Visual { get; } = ResourceManager.PoolOf(template).Take(parent, isActive: false);

    protected Vector3 WorldPosition { get; set; }

    /// <summary>The highest that the marker goes on the screen, in pixels.</summary>
    protected virtual float Ceiling => float.PositiveInfinity;

    public override void Init() => deathNotifier.Register(this);

    public override void Cleanup()
    {
        deathNotifier.Unregister(this);
        ResourceManager.Release(Visual);
    }

    public override SceneObject GetTransform() => Visual;

    public void OnDeath() => ViewService.Instance.DestroyView(Id);

    protected void UpdatePosition()
    {
        if (Camera.Main?.WorldToScreen(WorldPosition) is not { } point)
            return;

        // What lies behind the camera projects mirrored into the picture, so its marker waits outside.
        Visual.Position = point.Z > 0 ? new(point.X, Math.Min(point.Y, Ceiling), 0) : -Screen.Size.WithZ();
    }
}
