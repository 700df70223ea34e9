/*
 * Moves a pooled instance from a fixed start to a target that may move, swaying off the straight
 * line as two curves direct. The constructor draws the random seeds, and Init places the instance
 * before the base class starts the delay. During the flight Run refreshes the aim, then the
 * rotation, then the position. FxEnding stops the particles, hides the container and waits before
 * the cleanup.
 */
namespace Korvane.Effects;

public sealed class FxLineProjectileView : PooledFxView
{
    private readonly FxLineProjectile _settings;
    private readonly Vector3 _from;
    private readonly FxAim _to;
    private readonly FxLayout? _layout;
    private readonly ParticleLayout? _particleLayout;
    /// <summary>
    /// The seeds are drawn once and kept, so that one flight follows one smooth path; a new draw on
    /// each tick would make it jitter.
    /// </summary>
    private readonly float _seed;
    private readonly float _seedX;
    private readonly float _seedY;
    private FxEnding? _ending;

    public FxLineProjectileView(
        FxLineProjectile settings, Vector3 from, Vector3 to, Vector3 toOffset, SceneObject? target, float delay,
        DeathNotifier? deathNotifier)
        : base(settings, isActive: true, settings.Delay + delay, settings.Duration, deathNotifier)
    {
        _settings = settings;
        _from = from;
        _to = new(to, toOffset, target);
        _seed = Rng.Value;
        _seedX = GetSeed(settings.XSeedOffset);
        _seedY = GetSeed(settings.YSeedOffset);
        _layout = Transform.Find<FxLayout>();
        _particleLayout = _layout is null ? Transform.Find<ParticleLayout>() : _layout.ParticleLayout;
    }

    public override void Init()
    {
        // The instance is active from its construction, so it must be in place before the delay
        // begins.
        SetRotation();
        UpdatePosition(0);
        base.Init();
    }

    protected override void InitStates(IFxState played)
    {
        var flying = played.Next(new FxWaitState(Duration, timeFractionCallback: Run));
        _ending = new(flying, Stop, _settings.AfterDelay, _settings.DeathAlways, Cleanup);
    }

    protected override void Play()
    {
        _particleLayout?.Play();
        _layout?.Container?.Active = true;
    }

    protected override void Interrupt() => SetState(_ending?.Shortcut());

    // A place in a curve's band, from its lower or its upper end; the offset widens the gap between the two.
    private static float GetSeed(float offset)
    {
        // One draw picks both the end and the place near it. With an offset of 0, 0.4 gives 0.2
        // and 0.8 gives 0.5 + 0.4 = 0.9; with 0.5 they give 0.1 and 0.95.
        var value = Rng.Value;
        var spread = (1 - offset) * value * 0.5f;
        return value < 0.5f ? spread : (offset + 1) * 0.5f + spread;
    }

    private void Stop()
    {
        _particleLayout?.Stop();
        _layout?.Container?.Active = false;
    }

    private void Run(float timeFraction)
    {
        // The result is not needed here, as the projectile has to move even when the target stands
        // still.
        _to.UpdateTargetPosition();
        SetRotation();
        UpdatePosition(timeFraction);
    }

    private void SetRotation() => Transform.Rotation = Quaternion.LookAlong(_to.Point - _from);

    private void UpdatePosition(float timeFraction)
    {
        // The position is worked out afresh from the start point, so the sway added below does not
        // pile up from tick to tick.
        Transform.Position = Maths.Lerp(_from, _to.Point, _settings.SpeedCurve.Evaluate(timeFraction, _seed));
        Transform.LocalPosition += new Vector3(
            _settings.XDeltaCurve.Evaluate(timeFraction, _seedX) * _settings.XFactor,
            _settings.YDeltaCurve.Evaluate(timeFraction, _seedY) * _settings.YFactor,
            0);
    }
}
