namespace Korvane.DevTools;

/// <summary>Shows a muzzle effect of the test bench as it is at the time that the bench has given it.</summary>
public sealed class FxCallbackController : Behaviour
{
    private ParticleEmitter? _particleSystem;
    private float _duration;
    private float _currentDuration;

    /// <param name="duration">The least life in seconds; a longer emitter lives for its own duration.</param>
    public void Init(float duration)
    {
        _duration = MathF.Max(duration, _particleSystem?.Duration ?? 0);
        _currentDuration = 0;
    }

    public void Advance(float deltaTime)
    {
        _currentDuration += deltaTime;
        _particleSystem?.Simulate(MathF.Min(_duration, _currentDuration));
    }

    public bool IsAlive() => _currentDuration < _duration;

    protected override void OnCreated()
    {
        _particleSystem = Owner.Find<ParticleEmitter>();
        _particleSystem?.Stop();
    }
}
