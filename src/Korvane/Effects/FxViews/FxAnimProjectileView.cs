/*
 * Plays a projectile whose motion comes from its animator: the instance stays at the start point
 * and only turns to the target. Init poses it before the base class starts the chain, and Play
 * switches it on once the delay is over. During the flight the aim is refreshed, and the Blend
 * parameter tells the animator how far off the target is. FxEnding then hides the container, waits
 * and cleans up.
 */
namespace Korvane.Effects;

/// <summary>Stands at the start, facing the target, while the template's animator flies the visible part.</summary>
public sealed class FxAnimProjectileView : PooledFxView
{
    private static readonly int BlendParamId = Animator.Hash("Blend");

    private readonly FxAnimProjectile _settings;
    private readonly Vector3 _from;
    private readonly FxAim _to;
    private readonly FxLayout? _layout;
    private readonly AnimatorLayout _animatorLayout;
    private FxEnding? _ending;

    public FxAnimProjectileView(
        FxAnimProjectile settings, Vector3 from, Vector3 to, Vector3 toOffset, SceneObject? target, float delay,
        DeathNotifier? deathNotifier)
        : base(settings, isActive: false, settings.Delay + delay, settings.Duration, deathNotifier)
    {
        _settings = settings;
        _from = from;
        _to = new(to, toOffset, target);
        _layout = Transform.Find<FxLayout>();
        _animatorLayout = _layout?.AnimatorLayout ?? Transform.Get<AnimatorLayout>();
    }

    public override void Init()
    {
        SetPositionAndRotation();
        base.Init();
    }

    protected override void InitStates(IFxState played)
    {
        var flying = played.Next(new FxWaitState(Duration, UpdateTargetPosition));
        _ending = new(flying, Stop, _settings.AfterDelay, _settings.DeathAlways, Cleanup);
    }

    protected override void Play()
    {
        // Stop left the container hidden when this pooled instance last flew, so switching on the
        // root alone would not show it.
        Transform.Active = true;
        _layout?.Container?.Active = true;

        // An animator forgets its parameters when it is switched on.
        SetAnimationBlend();
    }

    protected override void Interrupt() => SetState(_ending?.Shortcut());

    private void Stop() => _layout?.Container?.Active = false;

    private void UpdateTargetPosition(float dt)
    {
        if (!_to.UpdateTargetPosition())
            return;

        SetPositionAndRotation();
        SetAnimationBlend();
    }

    private void SetPositionAndRotation()
    {
        Transform.Position = _from;
        Transform.LookAt(_to.Point);
    }

    private void SetAnimationBlend()
    {
        var distance = Vector3.Distance(_from, _to.Point);
        // With a DistanceMin of 2 and a DistanceMax of 10, a target 6 away gives (6 - 2) / (10 -
        // 2) = 0.5.
        var blend = Maths.InverseLerp(_settings.DistanceMin, _settings.DistanceMax, distance);
        _animatorLayout.Animator.SetFloat(BlendParamId, blend);
    }
}
