/*
 * Adds hits, damage and death to a pooled enemy model. The constructor resets the model to its
 * intact state, Init and Cleanup add the health notifier to those of the base class, and
 * OnHealthChanged starts the damage effect once. OnDeath ends that effect, swaps the model for its
 * ruin and starts the lasting effects, which Cleanup kills.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>An enemy that shows its hits, smokes when badly damaged, and stays as a ruin until the battle ends.</summary>
public abstract class EnemyStructureView : EnemyView, IHealthChangedObserver
{
    private readonly StructureVisualSettings _visualSettings;
    private readonly StructureLayout _layout;
    private readonly PointsChoosingStrategyBase? _hitStrategy;
    private readonly DeathNotifier _deathNotifier = new();
    private IFxView?[] _deadFxs = [];
    private bool _isDamaged;

    protected EnemyStructureView(int id, StructureVisualSettings visual, SceneObject parent, EnemyNotifiers notifiers)
        : base(id, visual.PrefabKey, parent, notifiers)
    {
        _visualSettings = visual;
        _hitStrategy = ShootStrategyFabric.Create(visual.HitType, GetPlaceholders(visual.HitPlaceholder));
        _layout = Transform.Get<StructureLayout>();
        // The model comes from a pool and may last have been used as a ruin.
        _layout.SetDestroyed(false);
    }

    protected virtual FxSimple? DeathFx => _visualSettings.DeathFxSettings;

    public override void Init()
    {
        Notifiers.HealthChangedNotifier.Register(this);
        base.Init();
    }

    public override void Cleanup()
    {
        // These effects hang on points of the model, so they end before the base class returns it
        // to the pool.
        foreach (var fx in _deadFxs)
            fx?.Kill();

        _deadFxs = [];
        Notifiers.HealthChangedNotifier.Unregister(this);
        base.Cleanup();
    }

    public override void OnHit() => PlayHit(_visualSettings.HitFx, _hitStrategy);

    /// <summary>
    /// Leaves out the base method, which would destroy the view and take the ruin away.
    /// </summary>
    public override void OnDeath()
    {
        // The ruin has a smoke of its own, so that of the damage ends here.
        _deathNotifier.Notify();

        var effects = FxService.Instance;
        effects.PlaySimple(DeathFx, Transform.Position);
        _layout.SetDestroyed(true);

        var points = GetPlaceholders(_visualSettings.DeadFxPlaceholder) ?? [];
        _deadFxs = [.. points.Select(point => effects.PlaySimple(_visualSettings.DeadFx, point.Position, point))];
    }

    public override Vector3 GetCenterAim() => _layout.TargetSupportLayout?.AimCollider.Bounds.Center ?? Transform.Position;

    public void OnHealthChanged(float predictedHealth, float health)
    {
        // The flag is not cleared, so damage below the threshold starts the effect once, even if
        // health rises and falls again.
        if (_isDamaged || health >= StaticDataService.Instance.StaticParametersService.TowerVisualDamagePercent)
            return;

        _isDamaged = true;
        FxService.Instance.PlaySimple(_visualSettings.DamageFxSettings, Transform.Position, deathNotifier: _deathNotifier);
    }
}
