/*
 * Stretches a pooled template between its two ends, and places it anew on each tick while it runs.
 * Play places it once more before the particles start, so that they do not begin at an old
 * position. When the duration ends, or on a kill, the chain goes on to Stop and, a tick later, to
 * Cleanup.
 */
namespace Korvane.Effects;

/// <summary>A beam from a moving origin to a moving target, with its flat side to the camera.</summary>
public sealed class FxScaledPrefabView : PooledFxView
{
    private readonly SceneObject _from;
    private readonly FxAim _to;
    private readonly float _rRefLength;
    private readonly SceneObject? _cameraTransform = Camera.Main?.Owner;
    private readonly ParticleLayout? _particleLayout;
    private IFxState? _stopState;

    public FxScaledPrefabView(
        FxScaledPrefab settings, SceneObject from, Vector3 to, Vector3 toOffset, SceneObject? target, float delay,
        DeathNotifier? deathNotifier)
        : base(settings, isActive: true, settings.Delay + delay, settings.Duration, deathNotifier)
    {
        (_from, _to) = (from, new(to, toOffset, target));
        // The inverse of the length at which the Z scale is 1: with a reference of 4, a span of 10
        // gives 10 * 0.25 = 2.5.
        _rRefLength = 1 / settings.ReferenceLength;
        _particleLayout = Transform.Find<ParticleLayout>();
    }

    /// <summary>A beam has no flight time, so it keeps the duration of its settings.</summary>
    public override void SetDuration(float duration) { }

    protected override void InitStates(IFxState played)
    {
        _stopState = played.Next(Running(_ => Run())).Next(new FxActionState(Stop));
        // Linked apart from the line above, because Next returns the new state and _stopState has
        // to remain the one that stops the particles.
        _stopState.Next(new FxActionState(Cleanup));
    }

    protected override void Play()
    {
        Run();
        Transform.Active = true;
        _particleLayout?.Play();
    }

    protected override void Interrupt() => SetState(_stopState);

    private void Stop() => _particleLayout?.Stop();

    private void Run()
    {
        // The result is ignored because the origin may have moved even if the target has not.
        _to.UpdateTargetPosition();
        UpdatePosition();
    }

    private void UpdatePosition()
    {
        var origin = _from.Position;
        var span = _to.Point - origin;
        // Points from the middle of the beam to the camera. From (0, 0, 0) to (0, 0, 10) with the
        // camera at (0, 8, 5), it is (0, 8, 0).
        var up = _cameraTransform is null ? Vector3.Up : _cameraTransform.Position - (origin + span / 2);
        Transform.Position = origin;
        Transform.Rotation = Quaternion.LookAlong(span, up);
        Transform.LocalScale = Transform.LocalScale with { Z = span.Length() * _rRefLength };
    }
}
