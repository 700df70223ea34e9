/*
 * Shows or hides the tutorial's marker over an enemy as visibility notices arrive. Aim-centre
 * notices store the world position, and Update projects it while the marker is active. The base
 * class removes the view when the enemy dies.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>Marks an enemy that the tutorial wants destroyed.</summary>
public sealed class TargetTutorialView(int id, SceneObject parent, TargetTutorialNotifiers notifiers)
    : MarkerView(id, ResourcesList.TargetTutorialPrefab, parent, notifiers.DeathNotifier),
        IMarkerVisibilityChangedObserver, ICenterAimPositionChangedObserver
{
    public override void Init()
    {
        notifiers.MarkerVisibilityChangedNotifier.Register(this);
        notifiers.CenterAimPositionChangedNotifier.Register(this);
        base.Init();
    }

    public override void Cleanup()
    {
        notifiers.MarkerVisibilityChangedNotifier.Unregister(this);
        notifiers.CenterAimPositionChangedNotifier.Unregister(this);
        base.Cleanup();
    }

    public override void Update(float dt)
    {
        if (Visual.Active)
            UpdatePosition();
    }

    public void OnMarkerVisibilityChanged(bool isVisible)
    {
        // Update leaves a hidden marker where it was, so it is placed here before it can appear.
        UpdatePosition();
        Visual.Active = isVisible;
    }

    public void OnCenterAimPositionChanged(Vector3 position) => WorldPosition = position;
}
