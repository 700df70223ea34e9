namespace Korvane.Play.Views;

/// <summary>A unit of the battle: something that can be aimed at, shot and decorated with effects.</summary>
public abstract class ActorView(int id) : View(id)
{
    /// <summary>The overlay on the unit's renderers, on which surface effects play.</summary>
    public abstract SurfaceView SurfaceView { get; }

    public abstract override SceneObject GetTransform();

    public virtual IReadOnlyList<SceneObject>? GetPlaceholders(string? name) => null;

    /// <param name="effectView">The status effect that is now shown on top, if any.</param>
    public abstract void OnEffectChanged(EffectView? effectView);

    protected static void PlayHit(FxSimple? fx, PointsChoosingStrategyBase? strategy)
    {
        if (fx is null || strategy is null)
            return;

        foreach (var point in strategy.GetPoints())
            FxService.Instance.PlaySimple(fx, point.Position, point);
    }
}
