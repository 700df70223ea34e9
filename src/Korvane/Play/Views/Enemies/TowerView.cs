/*
 * Aims a tower, shows its shots and reports when it is ready. Notifiers set the target and the
 * activation; Update then turns the model and passes a changed aim to the simulation as a command,
 * switching the ray with it. Shots come back through OnShoot and the machine gun through
 * OnShootActivate. A new target, a change of activation or death clears the aim, and only
 * UpdateAiming sets it.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>Turns the tower towards its target. The simulation lets it fire only once this view reports it aimed.</summary>
public sealed class TowerView : EnemyStructureView,
    IAimingObserver, IActivatedChangedObserver, IShotObserver, IShootActivateObserver
{
    private const string AttackAnimState = "attack";

    /// <summary>One less the cosine of the angle within which the cannon counts as aimed: about 0.8 degrees.</summary>
    private const float AimingThreshold = 0.0001f;

    private readonly TowerLayout _towerLayout;
    private readonly TowerNotifiers _notifiers;
    private readonly TowerVisualSettings _visualSettings;
    private readonly ShootingView? _shootingView;
    /// <summary>
    /// Goes out with the ready command, so SetEntityId has to run before the first Update that
    /// finds the tower aimed.
    /// </summary>
    private int _entityId;
    private bool _isActive;
    private ActorView? _aimTargetView;
    private bool _isAimed;
    /// <summary>
    /// The aim last reported, against which UpdateShooting looks for a change.
    /// </summary>
    private bool _isReadyForShoot;

    public TowerView(
        int id, TowerVisualSettings visual, SceneObject parent, EnemyNotifiers enemyNotifiers, TowerNotifiers notifiers)
        : base(id, visual, parent, enemyNotifiers)
    {
        _visualSettings = visual;
        _notifiers = notifiers;
        _towerLayout = Transform.Get<TowerLayout>();
        if (visual.Bullet is { } bullet)
        {
            _shootingView = new(
                this, bullet, visual.ShootPlaceholder, visual.ShootType, visual.BulletHitPlaceholder, visual.BulletHitType);
        }
    }

    public void SetEntityId(int entityId) => _entityId = entityId;

    public override void Init()
    {
        _notifiers.AimingNotifier.Register(this);
        _notifiers.ActivatedChangedNotifier.Register(this);
        _notifiers.ShotNotifier.Register(this);
        _notifiers.ShootActivateNotifier.Register(this);
        base.Init();
    }

    public override void Cleanup()
    {
        _notifiers.AimingNotifier.Unregister(this);
        _notifiers.ActivatedChangedNotifier.Unregister(this);
        _notifiers.ShotNotifier.Unregister(this);
        _notifiers.ShootActivateNotifier.Unregister(this);
        base.Cleanup();
    }

    public override void Update(float dt)
    {
        // Aiming goes first, so a newly reached aim is reported in the same frame.
        UpdateAiming(dt);
        UpdateShooting();
    }

    public override void OnDeath()
    {
        // Clearing both flags together leaves UpdateShooting nothing to report after death, so the
        // ray is switched off here directly.
        _isActive = _isAimed = _isReadyForShoot = false;
        _aimTargetView = null;
        _shootingView?.RayOff();
        OnShootActivate(false);
        base.OnDeath();
    }

    public void OnAiming(ActorView? target)
    {
        if (target == _aimTargetView)
            return;

        _aimTargetView = target;
        _shootingView?.SetTarget(target);
        // If an active tower's cannon already points at the new target, the next Update sets this
        // again before UpdateShooting looks, and no command is sent.
        _isAimed = false;
    }

    public void OnActivatedChanged(bool isActivated)
    {
        if (isActivated == _isActive)
            return;

        _isActive = isActivated;
        // On deactivation, the next Update reports the lost aim and turns the ray off.
        _isAimed = false;
        if (isActivated)
            FxService.Instance.PlaySurface(_visualSettings.ActivateFx, SurfaceView, 0, Notifiers.DeathNotifier);
        else
            OnShootActivate(false);
    }

    public void OnShoot(ActorView? target, float speed)
    {
        if (_towerLayout.AnimationLayout is { Animation: { } animation, States: var states } && states.Contains(AttackAnimState))
            animation.Play(AttackAnimState);

        _shootingView?.Shoot(speed);
    }

    public void OnShootActivate(bool isShooting) => _towerLayout.Machinegun?.Active = isShooting;

    private void UpdateAiming(float dt)
    {
        if (!_isActive || _aimTargetView is null)
            return;

        // A model with nothing to turn is always aimed.
        if (_towerLayout is not { Barrel: { } barrel, Cannon: { } cannon })
        {
            _isAimed = true;
            return;
        }

        var direction = (_aimTargetView.GetTransform().Position - cannon.Position).Normalized;
        // At 0.5 degrees off, the left side is about 0.00004 and the tower is aimed; at 1 degree
        // it is about 0.00015 and turning goes on.
        if (1 - Vector3.Dot(cannon.Forward, direction) <= AimingThreshold)
        {
            _isAimed = true;
            return;
        }

        // The most that each part turns in this frame: a speed of 90 and a frame of 0.02 give 1.8
        // degrees.
        var step = StaticDataService.Instance.StaticParametersService.EnemyAimRotateSpeed * dt;
        var angles = Quaternion.LookAlong(direction).EulerAngles;
        // The barrel takes the yaw in world space and the cannon the pitch relative to its parent.
        barrel.Rotation = Quaternion.RotateTowards(barrel.Rotation, Quaternion.Euler(0, angles.Y, 0), step);
        cannon.LocalRotation = Quaternion.RotateTowards(cannon.LocalRotation, Quaternion.Euler(angles.X, 0, 0), step);
    }

    private void UpdateShooting()
    {
        if (_isReadyForShoot == _isAimed)
            return;

        _isReadyForShoot = _isAimed;
        CommandService.Instance.Add(new EnemyReadyShootCommand(_entityId, _isReadyForShoot));
        if (_isReadyForShoot)
            _shootingView?.RayOn();
        else
            _shootingView?.RayOff();
    }
}
