namespace Korvane.Effects;

/// <summary>An effect that owns an instance of its template from its construction to its completion.</summary>
public abstract class PooledFxView(
    PooledFxSettings settings, bool isActive, float delay, float duration, DeathNotifier? deathNotifier)
    : FxView(delay, duration, deathNotifier)
{
    public SceneObject Transform { get; } = LoadPrefab(settings, isActive);

    protected override void Release() => ResourceManager.Release(Transform);

    private static SceneObject LoadPrefab(PooledFxSettings settings, bool isActive) =>
        FxPools.Of(settings).Take(parent: null, isActive);
}
