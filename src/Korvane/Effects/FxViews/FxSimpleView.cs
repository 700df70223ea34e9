/*
 * Plays a template's particles and camera impulse, where it has them, at a given position and
 * under an optional parent. Init turns the instance at random before the delay starts, and Play
 * switches it on. FxEnding then stops the emission, waits for AfterDelay and cleans up.
 */
namespace Korvane.Effects;

public sealed class FxSimpleView : PooledFxView
{
    private readonly FxSimple _settings;
    private readonly ParticleLayout? _particleLayout;
    private readonly CameraImpulseLayout? _cameraImpulseLayout;
    private FxEnding? _ending;

    public FxSimpleView(FxSimple fxSimple, Vector3 position, SceneObject? parent, float delay, DeathNotifier? deathNotifier)
        : base(fxSimple, isActive: false, fxSimple.Delay + delay, fxSimple.Duration, deathNotifier)
    {
        _settings = fxSimple;
        _particleLayout = Transform.Find<ParticleLayout>();
        _cameraImpulseLayout = Transform.Find<CameraImpulseLayout>();
        Transform.SetParent(parent);
        // Set after the parent, so that the effect stands at this position wherever the parent is.
        Transform.Position = position;
    }

    public override void Init()
    {
        SetRandomRotation();
        base.Init();
    }

    protected override void InitStates(IFxState played)
    {
        // The empty state never moves on, so an effect with a duration of 0 reaches its ending
        // only through Interrupt.
        var running = played.Next(IsInfinite ? new FxEmptyState() : new FxWaitState(Duration));
        _ending = new(running, Stop, _settings.AfterDelay, _settings.DeathAlways, Cleanup);
    }

    protected override void Play()
    {
        Transform.Active = true;
        _particleLayout?.Play();
        _cameraImpulseLayout?.SentCameraImpulse();
    }

    protected override void Interrupt() => SetState(_ending?.Shortcut());

    private void Stop() => _particleLayout?.Stop();

    private void SetRandomRotation() => Transform.LocalEulerAngles = new(0, Rng.Range(0, _settings.RandomRotationMax), 0);
}
