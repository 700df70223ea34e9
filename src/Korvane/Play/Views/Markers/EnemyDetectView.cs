/*
 * Shows a lock-on marker over an enemy and sounds a cue when the lock begins. Aim-centre notices
 * store the world position, and Update projects it to the screen while the marker is visible. The
 * base class removes the view when the enemy dies.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>Marks an enemy for as long as the helicopter is locked on to it.</summary>
public sealed class EnemyDetectView(int id, SceneObject parent, EnemyDetectNorifiers notifiers)
    : MarkerView(id, ResourcesList.AimReadyPrefab, parent, notifiers.DeathNotifier),
        IDetectionChangedObserver, ICenterAimPositionChangedObserver
{
    public override void Init()
    {
        notifiers.DetectionChangedNotifier.Register(this);
        notifiers.CenterAimPositionChangedNotifier.Register(this);
        base.Init();
    }

    public override void Cleanup()
    {
        notifiers.DetectionChangedNotifier.Unregister(this);
        notifiers.CenterAimPositionChangedNotifier.Unregister(this);
        base.Cleanup();
    }

    public override void Update(float dt)
    {
        if (Visual.Active)
            UpdatePosition();
    }

    public void OnDetectionChanged(bool isDetected) => Show(isDetected);

    public void OnCenterAimPositionChanged(Vector3 position) => WorldPosition = position;

    private void Show(bool isShown)
    {
        // Sounds once per lock, as a repeated notice finds the marker active. Update skips hidden
        // markers, so the place is refreshed before showing.
        if (isShown && !Visual.Active)
        {
            UpdatePosition();
            SoundsService.PlaySound(SoundsService.SoundsLayout.HelicopterTargetAcquared);
        }

        Visual.Active = isShown;
    }
}
