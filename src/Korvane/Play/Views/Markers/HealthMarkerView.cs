/*
 * Times and places a health bar. A health notice restarts the countdown, a position notice stores
 * a point raised by offsetY, and Update counts down, places the bar and sets its visibility.
 * Subclasses can widen IsVisible with their own reasons to show.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>A health bar. It shows for a while after each change, and stays below the top of the HUD.</summary>
public abstract class HealthMarkerView(
    int id, string template, SceneObject parent, float offsetY,
    HealthChangedNotifier healthNotifier, PositionChangedNotifier positionNotifier, DeathNotifier deathNotifier)
    : MarkerView(id, template, parent, deathNotifier), IHealthChangedObserver, IPositionChangedObserver
{
    public const float ShowTime = 3;

    private float _time;

    protected virtual bool IsVisible => _time > 0;

    /// <summary>
    /// The offset is in canvas units and is scaled to pixels: a height of 1080, a scale of 2 and an
    /// offset of 60 give 960.
    /// </summary>
    protected override float Ceiling =>
        Screen.Size.Y - GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor
        * StaticDataService.Instance.StaticParametersService.EnemyHealthBarTopOffset;

    public override void Init()
    {
        healthNotifier.Register(this);
        positionNotifier.Register(this);
        base.Init();
    }

    public override void Cleanup()
    {
        healthNotifier.Unregister(this);
        positionNotifier.Unregister(this);
        base.Cleanup();
    }

    public override void Update(float dt)
    {
        if (_time > 0)
            _time -= dt;

        // Placed before it is activated, so the bar does not appear at an old spot.
        if (IsVisible)
            UpdatePosition();

        Visual.Active = IsVisible;
    }

    public virtual void OnHealthChanged(float predictedHealth, float health) => _time = ShowTime;

    public void OnPositionChanged(Vector3 position) => WorldPosition = position + Vector3.Up * offsetY;
}
