/*
 * Shows the helicopter in battle and turns the battle's notices into movement, aiming, fire and
 * damage effects. The constructor builds the object tree, Init subscribes to the notifiers, and
 * from then on the observer methods drive the view until Cleanup takes everything down. Fire is
 * kept in one dictionary with a ShootingView per enemy: aiming or detection adds an entry, and
 * losing the enemy, its death or the helicopter's own death removes it. OnShoot draws through
 * those entries, and a change of status effect swaps their bullet.
 */
using Korvane.Play.Notifiers;
using Korvane.Play.Systems;

namespace Korvane.Play.Views;

/// <summary>The flying helicopter: a parent that follows the route, with the model and the camera's target under it.</summary>
public sealed class HelicopterView : ActorView,
    IPositionChangedObserver, IRotationChangedObserver, IAnimationChangedObserver, IShotObserver, IAimingObserver,
    IParentChangedObserver, IHitObserver, IEnemyDetectedObserver, IEnemyDeadObserver, IDeathObserver, IHealthChangedObserver
{
    /// <summary>The share of the hull below which the helicopter smokes, and the HUD warns.</summary>
    public const float BadlyDamaged = 0.25f;

    private readonly ShotBehavior _shotBehavior;
    private readonly HelicopterVisualSettings _visualSettings;
    private readonly PlaceholdersLayout? _placeholdersLayout;
    private readonly SceneObject _helicopter;
    private readonly HelicopterParentNotifiers _notifiers;
    private readonly PointsChoosingStrategyBase? _hitStrategy;
    /// <summary>
    /// Holds the enemies under fire. An entry's beams are switched on as it is added and off as it
    /// is removed, so whoever drops an entry must call RayOff on it.
    /// </summary>
    private readonly Dictionary<ActorView, ShootingView> _shootingsByActorView = new(3);
    /// <summary>
    /// Bullets that replace the standard one, keyed by the modifier of the status effect on top.
    /// Keys are zero or more, which leaves -1 free to mean no effect.
    /// </summary>
    private readonly Dictionary<int, BulletVisualSettings> _bulletsByEffects = [];
    private ActorView? _aimTargetView;
    private BulletVisualSettings? _currentBullet;
    /// <summary>
    /// The smoke or the death effect now showing. Null lets OnHealthChanged start the smoke.
    /// </summary>
    private FxSimpleView? _damageFx;

    public HelicopterView(
        int id, int mapId, ShotBehavior shotBehavior, HelicopterVisualSettings visual, SceneObject parent,
        HelicopterParentNotifiers notifiers) : base(id)
    {
        _shotBehavior = shotBehavior;
        _visualSettings = visual;
        _notifiers = notifiers;
        var maps = StaticDataService.Instance.MapsService;

        HelicopterParentTransform = new("helicopter_parent");
        HelicopterParentTransform.SetParent(parent, keepWorldPlace: true);
        CameraTargetTransform = new("target") { LocalPosition = maps.CameraParametersForMapId(mapId)?.TargetPosition ?? default };
        CameraTargetTransform.SetParent(HelicopterParentTransform);

        var pose = maps.PlayerParametersForMapId(mapId);
        _helicopter = ResourceManager.GameObjects[visual.HelicopterPrefabKey].Take(HelicopterParentTransform);
        // A map without player parameters puts the model at the parent's origin, unrotated.
        _helicopter.LocalPosition = pose?.Position ?? default;
        _helicopter.LocalEulerAngles = pose?.Rotation ?? default;
        ParentLayout = HelicopterParentTransform.Add(
            new HelicopterParentLayout { HelicopterLayout = _helicopter.Get<HelicopterLayout>() });
        SurfaceView = new(_helicopter.Find<RendererLayout>());
        _placeholdersLayout = _helicopter.Find<PlaceholdersLayout>();
        // GetPlaceholders reads _placeholdersLayout, so the layout has to be found before this
        // strategy is built.
        _hitStrategy = ShootStrategyFabric.Create(visual.HitType, GetPlaceholders(visual.HitPlaceholder));

        _currentBullet = visual.Bullet;
        // Pairs the two lists by index and stops at the shorter. Modifiers 2, -1, 5 with bullets
        // A, B, null leave the single entry 2 to A. Usable modifiers must differ, since Add throws
        // on a repeated key.
        foreach (var (modifier, bullet) in visual.EffecsModifiers.Zip(visual.Bullets))
        {
            if (modifier >= 0 && bullet is not null)
                _bulletsByEffects.Add(modifier, bullet);
        }
    }

    public SceneObject HelicopterParentTransform { get; }

    /// <summary>What the battle's cameras follow.</summary>
    public SceneObject CameraTargetTransform { get; }

    public HelicopterParentLayout ParentLayout { get; }

    public override SurfaceView SurfaceView { get; }

    private HelicopterLayout Model => ParentLayout.HelicopterLayout;

    public HelicopterVisualSettings GetVisualSettings() => _visualSettings;

    public override void Init()
    {
        // Each registration here needs its counterpart in Cleanup, or a notifier would go on
        // calling a view whose model is back in the pool.
        _notifiers.PositionNotifier.Register(this);
        _notifiers.RotationNotifier.Register(this);
        _notifiers.AnimationNotifier.Register(this);
        _notifiers.ShotNotifier.Register(this);
        _notifiers.AimingNotifier.Register(this);
        _notifiers.ParentNotifier.Register(this);
        _notifiers.HitNotifier.Register(this);
        _notifiers.EnemyDetectedNotifier.Register(this);
        _notifiers.EnemyDeadNotifier.Register(this);
        _notifiers.DeathNotifier.Register(this);
        _notifiers.HealthNotifier.Register(this);
    }

    public override void Cleanup()
    {
        _notifiers.PositionNotifier.Unregister(this);
        _notifiers.RotationNotifier.Unregister(this);
        _notifiers.AnimationNotifier.Unregister(this);
        _notifiers.ShotNotifier.Unregister(this);
        _notifiers.AimingNotifier.Unregister(this);
        _notifiers.ParentNotifier.Unregister(this);
        _notifiers.HitNotifier.Unregister(this);
        _notifiers.EnemyDetectedNotifier.Unregister(this);
        _notifiers.EnemyDeadNotifier.Unregister(this);
        _notifiers.DeathNotifier.Unregister(this);
        _notifiers.HealthNotifier.Unregister(this);

        // A helicopter can leave while it is aiming, and its beams must not stay tied to the pooled model.
        Clean();

        // The smoke in the air stays behind.
        _damageFx?.Transform.SetParent(null, keepWorldPlace: true);
        ShowDamage(null);
        // The model is pooled and may still hang under the parent, so it is released before the
        // parent is destroyed. Clean and ShowDamage come earlier because they still use the
        // model's parts.
        ResourceManager.Release(_helicopter);
        CameraTargetTransform.Destroy();
        HelicopterParentTransform.Destroy();
    }

    public override void Update(float dt)
    {
        if (_aimTargetView is null || Model is not { Barrel: { } barrel, Cannon: { } cannon })
            return;

        // Splits the direction to the target between two parts. With angles of 10 for X and 90 for
        // Y, the barrel turns to a heading of 90 and stays level however the hull banks, while the
        // cannon tilts by 10 relative to its own parent.
        var angles = Quaternion.LookAlong(_aimTargetView.GetTransform().Position - _helicopter.Position).EulerAngles;
        barrel.Rotation = Quaternion.Euler(0, angles.Y, 0);
        cannon.LocalRotation = Quaternion.Euler(angles.X, 0, 0);
    }

    public override SceneObject GetTransform() => _helicopter;

    public override IReadOnlyList<SceneObject>? GetPlaceholders(string? name) => _placeholdersLayout?.GetPlaceholders(name);

    public override void OnEffectChanged(EffectView? effectView)
    {
        // EffectTargetData calls this with the effect now on top, or null when none is left. Null
        // becomes -1, which has no entry, so the standard bullet returns, as it does for a
        // modifier without a bullet of its own. Fire already open changes over at once.
        var modifier = effectView?.GetVisualSettings()?.Modifier ?? -1;
        _currentBullet = _bulletsByEffects.GetValueOrDefault(modifier) ?? _visualSettings.Bullet;
        foreach (var shooting in _shootingsByActorView.Values)
            shooting.SetBullet(_currentBullet);
    }

    /// <summary>
    /// Moves the parent, and the camera's target goes along as its child.
    /// </summary>
    public void OnPositionChanged(Vector3 position) => HelicopterParentTransform.Position = position;

    public void OnRotationChanged(Quaternion rotation) => HelicopterParentTransform.Rotation = rotation;

    public void OnAnimationChanged(AnimationType type, int state, bool boolValue, float floatValue) =>
        Model.Animator.Apply(type, state, boolValue, floatValue);

    public void OnShoot(ActorView? target, float speed)
    {
        // A shot at an enemy without an open entry draws nothing.
        if (target is not null)
            _shootingsByActorView.GetValueOrDefault(target)?.Shoot(speed);
    }

    /// <summary>The lock-on launcher ignores the aim: it fires only at what it has detected.</summary>
    public void OnAiming(ActorView? target)
    {
        if (target == _aimTargetView || _shotBehavior == ShotBehavior.target)
            return;

        // The old target's fire ends before the new one's begins. Both calls accept null, so the
        // first aim and a lost aim take this same path.
        StopShooting(_aimTargetView);
        _aimTargetView = target;
        Model.Machinegun?.Active = target is not null;
        StartShooting(target);
    }

    /// <summary>
    /// Moves the model alone. The helicopter parent and the camera's target under it stay where
    /// they are and keep following the route.
    /// </summary>
    public void OnParentChanged(SceneObject parent) => _helicopter.SetParent(parent);

    public void OnHit() => PlayHit(_visualSettings.HitFx, _hitStrategy);

    public void OnEnemyDetected(ActorView? enemyView, bool isDetected)
    {
        // Several enemies can be detected at once, each with its own entry, whereas aiming holds a
        // single target.
        if (isDetected)
            StartShooting(enemyView);
        else
            StopShooting(enemyView);
    }

    public void OnEnemyDead(ActorView? enemyView) => StopShooting(enemyView);

    /// <summary>
    /// The death effect goes through ShowDamage and so takes the place of any smoke.
    /// </summary>
    public void OnDeath()
    {
        Clean();

        // A sortie that brings the base down ends by the same notice.
        if (!World.Player.isEnemyBaseDestroyed)
            ShowDamage(_visualSettings.DeathFxSettings);
    }

    public void OnHealthChanged(float predictedHealth, float health)
    {
        // Goes by the actual health, not the predicted one. At 0.24 the smoke starts, a further
        // drop to 0.2 leaves it running, and 0.25 or more ends it. Without the null check, each
        // hit would restart the smoke.
        if (health >= BadlyDamaged)
            ShowDamage(null);
        else if (_damageFx is null)
            ShowDamage(_visualSettings.DamageFxSettings);
    }

    /// <summary>Ceases all fire.</summary>
    public void Clean()
    {
        // The beams go off before the dictionary is cleared, because its entries are what can
        // still reach them.
        foreach (var shooting in _shootingsByActorView.Values)
            shooting.RayOff();

        _shootingsByActorView.Clear();
        Model.Machinegun?.Active = false;
        _aimTargetView = null;
    }

    /// <summary>Plays an effect in place of the last one.</summary>
    private void ShowDamage(FxSimple? fx)
    {
        // The old effect is killed even when the new one is null, which is how callers end the
        // smoke. The new one sits at the first damage placeholder; with no such point the field
        // stays null.
        _damageFx?.Kill();
        _damageFx = GetPlaceholders(_visualSettings.DamagePlaceholder) is [var point, ..]
            ? FxService.Instance.PlaySimple(fx, point.Position, point)
            : null;
    }

    private void StartShooting(ActorView? enemy) => CreateShooting(enemy)?.RayOn();

    private ShootingView? CreateShooting(ActorView? enemy)
    {
        // Aiming and detection can name the same enemy. The second request gets null here, so
        // StartShooting does not light a second set of beams.
        if (enemy is null || _currentBullet is null || _shootingsByActorView.ContainsKey(enemy))
            return null;

        var look = _visualSettings;
        var shooting = new ShootingView(
            this, _currentBullet, look.ShootPlaceholder, look.ShootType, look.BulletHitPlaceholder, look.BulletHitType);
        // The target must be set before RayOn, which finds no pairs of points without it.
        shooting.SetTarget(enemy);
        return _shootingsByActorView[enemy] = shooting;
    }

    private void StopShooting(ActorView? enemy)
    {
        // Being lost and dying can both be reported for one enemy; the second call finds no entry
        // and does nothing.
        if (enemy is not null && _shootingsByActorView.Remove(enemy, out var shooting))
            shooting.RayOff();
    }
}
