/*
 * Swaps a rising road for the finished one when a block is unlocked. The constructor takes the
 * models from their pools inactive, leaving out the rising one if the block is already open.
 * AnimateRoadCompletion starts a countdown that Update turns into a shader offset; when it runs
 * out, the rising road is released and the finished one shown.
 */
namespace Korvane.Meta.Views;

/// <summary>The road to a block, which rises into place when the block is unlocked.</summary>
public sealed class RoadView : View
{
    private readonly RoadVisualSettings _visualSettings;
    private SceneObject? _completeRoad;
    private SceneObject? _road;
    private Material? _roadMaterial;
    /// <summary>
    /// Seconds left of the rise; at 0 or below, Update has nothing to do.
    /// </summary>
    private float _roadInTime;
    private bool _isComplete;

    public RoadView(
        int id, RoadVisualSettings visualSettings, Vector3 position, Quaternion rotation, SceneObject parent, bool isComplete)
        : base(id)
    {
        _visualSettings = visualSettings;
        _isComplete = isComplete;
        _completeRoad = LoadPrefab(visualSettings.CompleteRoadPrefabKey, position, rotation, parent);
        _road = isComplete ? null : LoadPrefab(visualSettings.RoadPrefabKey, position, rotation, parent);
        _roadMaterial = _road?.FindInChildren<Renderer>()?.Material;
        _roadMaterial?.SetFloat(ShaderConstants.YOffset, visualSettings.RoadMaxYOffset);
    }

    public override void Init()
    {
        if (_isComplete)
            SetCompleteRoad();
    }

    public override void Cleanup()
    {
        UnloadPrefab(ref _completeRoad);
        DestroyRoad();
    }

    public override void Update(float dt)
    {
        if (_isComplete || _roadInTime <= 0)
            return;

        // Runs from 1 down towards 0. With a duration of 2, a greatest offset of 4 and no curve,
        // 1.5 seconds left give 0.75 and an offset of 3.
        var left = _roadInTime / _visualSettings.RoadInDuration;
        var sunk = _visualSettings.RoadInCurve?.Evaluate(left) ?? left;
        _roadMaterial?.SetFloat(ShaderConstants.YOffset, sunk * _visualSettings.RoadMaxYOffset);
        _roadInTime -= dt;
        if (_roadInTime <= 0)
        {
            DestroyRoad();
            SetCompleteRoad();
        }
    }

    public void SetCompleteRoad()
    {
        _isComplete = true;
        _completeRoad?.Active = true;
    }

    public void AnimateRoadCompletion()
    {
        if (_isComplete)
            return;

        // Without a road model or a renderer there is nothing to animate, so the finished road
        // appears at once.
        if (_road is null || _roadMaterial is null)
        {
            SetCompleteRoad();
            return;
        }

        SoundsService.PlaySound(SoundsService.SoundsLayout.NewRoad);
        _road.Active = true;
        _roadInTime = _visualSettings.RoadInDuration;
    }

    private static SceneObject? LoadPrefab(string? key, Vector3 position, Quaternion rotation, SceneObject parent)
    {
        if (string.IsNullOrWhiteSpace(key))
            return null;

        var road = ResourceManager.PoolOf(key).Take(parent, isActive: false);
        (road.Position, road.Rotation) = (position, rotation);
        return road;
    }

    // Forgotten, because by the next call it may be another block's road.
    private static void UnloadPrefab(ref SceneObject? road)
    {
        ResourceManager.Release(road);
        road = null;
    }

    private void DestroyRoad()
    {
        UnloadPrefab(ref _road);
        // The material belongs to the released road, so it must not be written to any more.
        _roadMaterial = null;
    }
}
