/*
 * Places a pooled health bar over a fixed point in the world, projecting that point to the screen
 * on each Update. The bar is taken inactive, so Visible(true) has to be called before it shows,
 * and Cleanup gives it back to the pool.
 */
namespace Korvane.Meta.Views;

/// <summary>The battle's health bar, borrowed to show a building going up.</summary>
public sealed class HealthBarView : View
{
    private readonly SceneObject _visual;
    private readonly EnemyHealthBarLayout? _layout;
    private readonly Vector3 _worldPosition;
    private readonly float _offsetY;

    public HealthBarView(SceneObject parent, Vector3 worldPosition, float offsetY)
    {
        _visual = ResourceManager.PoolOf(ResourcesList.EnemyUiHealthBarPrefab).Take(parent, isActive: false);
        _layout = _visual.FindInChildren<EnemyHealthBarLayout>();
        _worldPosition = worldPosition;
        _offsetY = offsetY;
    }

    public override void Init() { }

    public override void Cleanup() => ResourceManager.Release(_visual);

    public override void Update(float dt)
    {
        var application = GameApplication.Instance;
        // Outside the base's scene, or without a camera layout, the bar keeps its last position.
        if (application.CurrentScene is not MetaScene { MetaView.CameraView.Layout.Camera: var camera })
            return;

        var point = camera.WorldToScreen(_worldPosition + Vector3.Up * _offsetY);
        var margin = StaticDataService.Instance.StaticParametersService.EnemyHealthBarTopOffset;
        var top = Screen.Height - application.UiLayout.CanvasScaler.ScaleFactor * margin;
        // Keeps the bar below the top margin: with a screen 1080 high, scale 1.5 and margin 100,
        // top is 930, and a point at 1000 is drawn at 930.
        _visual.Position = point with { Y = MathF.Min(point.Y, top) };
    }

    public void Visible(bool visible) => _visual.Active = visible;

    public void SetValue(float value) => _layout?.Structure.Value = value;
}
