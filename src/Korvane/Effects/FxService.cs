/*
 * Creates a view for each effect to be played and keeps it in one list until it is completed. The
 * Play methods pick the view class from the settings and hand it to Start, which initialises and
 * lists it. Update must be called regularly, for it is what moves the views on and drops the
 * finished ones. Pools are preloaded through FxPools; cleanup ends every view first and clears the
 * pools after that.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Effects;

/// <summary>
/// Plays the visual effects of battle and base. Null settings play nothing; a death notifier ends the effect early when it fires.
/// </summary>
public sealed class FxService : Service<FxService>
{
    private readonly List<IFxView> _fxViews = [];

    public IReadOnlyList<IFxView> Playing => _fxViews;

    [return: NotNullIfNotNull(nameof(fxSimple))]
    public FxSimpleView? PlaySimple(
        FxSimple? fxSimple, Vector3 position, SceneObject? parent = null, float delay = 0, DeathNotifier? deathNotifier = null) =>
        fxSimple is null ? null : Start(new FxSimpleView(fxSimple, position, parent, delay, deathNotifier));

    [return: NotNullIfNotNull(nameof(fxLine))]
    public FxLineView? PlayLine(
        FxLine? fxLine, SceneObject from, SceneObject to, float delay = 0, DeathNotifier? deathNotifier = null) =>
        fxLine is null ? null : Start(new FxLineView(fxLine, from, to, delay, deathNotifier));

    /// <summary>
    /// Returns null for settings that have no projectile view, as well as for null. A beam starts
    /// at self and ignores the from point.
    /// </summary>
    public IFxView? PlayProjectile(
        Fx? fx, Vector3 from, Vector3 to, Vector3 toOffset, SceneObject? self, SceneObject? target, float delay = 0,
        DeathNotifier? deathNotifier = null) =>
        GetProjectileView(fx, from, to, toOffset, self, target, delay, deathNotifier) is { } view ? Start(view) : null;

    /// <summary>Flies for the given time instead of the settings' duration.</summary>
    public IFxView? PlayProjectile(
        Fx? fx, float duration, Vector3 from, Vector3 to, Vector3 toOffset, SceneObject? self, SceneObject? target,
        float delay = 0, DeathNotifier? deathNotifier = null)
    {
        if (GetProjectileView(fx, from, to, toOffset, self, target, delay, deathNotifier) is not { } view)
            return null;

        // Must come before Start, which calls Init, so that the view is initialised with the given
        // duration already set.
        view.SetDuration(duration);
        return Start(view);
    }

    [return: NotNullIfNotNull(nameof(fxSurface))]
    public FxSurfaceView? PlaySurface(
        FxSurface? fxSurface, SurfaceView surfaceView, float delay = 0, DeathNotifier? deathNotifier = null) =>
        fxSurface is null ? null : Start(new FxSurfaceView(fxSurface, surfaceView, delay, deathNotifier));

    public void Update(float deltaTime)
    {
        // An effect that starts during the walk is appended, and ticked in the same pass.
        for (var i = 0; i < _fxViews.Count;)
        {
            _fxViews[i].Update(deltaTime);
            // The index stays put after a removal, because the next view slides into the gap. If
            // the view at 1 of three is done, the third moves to 1 and is ticked next.
            if (_fxViews[i].IsCompleted)
                _fxViews.RemoveAt(i);
            else
                i++;
        }
    }

    public void PreloadBattleFxs() => FxPools.Preload(FxPools.BattleFxs);

    public void PreloadMetaFxs() => FxPools.Preload(FxPools.MetaFxs);

    /// <summary>Destroys the waiting instances. The pools stay registered, and fill again as effects are played.</summary>
    public void ClearPools()
    {
        // The battle list includes the helicopters' effects, so the pools from PreloadMetaFxs are
        // cleared too.
        foreach (var (fx, _) in FxPools.BattleFxs)
            VisualAssets.ClearPool(fx?.PrefabKey);
    }

    public T? GetFxByKey<T>(string key) where T : SettingsAsset
    {
        // Asks for the base type, so that an asset of another type can be told from a missing one.
        // The caller gets null in both cases.
        var asset = ResourceManager.FindSettings<SettingsAsset>(key);
        if (asset is not (T or null))
            Log.Error($"[FxService] {key} doesn't exist");
        return asset as T;
    }

    protected override void CleanupImpl()
    {
        // Comes before ClearPools, so that whatever a view gives back to its pool here is cleared
        // with the rest.
        _fxViews.ForEach(view => Log.Guard(view.Cleanup));
        _fxViews.Clear();
        // ClearPools finds its keys by walking the catalogues, so without the data service the
        // pools are left as they are.
        if (StaticDataService.HasInstance)
            ClearPools();
    }

    /// <summary>
    /// Chooses by the settings' runtime type. A beam needs a shooter to stretch from, so without
    /// self it falls through to null, as a plain Fx does.
    /// </summary>
    private static IFxView? GetProjectileView(
        Fx? fx, Vector3 from, Vector3 to, Vector3 toOffset, SceneObject? self, SceneObject? target, float delay,
        DeathNotifier? deathNotifier) => fx switch
        {
            FxAnimProjectile animated => new FxAnimProjectileView(animated, from, to, toOffset, target, delay, deathNotifier),
            FxLineProjectile curved => new FxLineProjectileView(curved, from, to, toOffset, target, delay, deathNotifier),
            FxScaledPrefab beam when self is not null =>
                new FxScaledPrefabView(beam, self, to, toOffset, target, delay, deathNotifier),
            _ => null,
        };

    private T Start<T>(T view) where T : IFxView
    {
        // Listed only once Init has returned, so a view whose Init throws is never ticked.
        view.Init();
        _fxViews.Add(view);
        return view;
    }
}
