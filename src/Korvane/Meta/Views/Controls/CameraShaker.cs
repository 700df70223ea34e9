/*
 * Shakes the camera with a sine wave that fades exponentially and has some random jitter.
 * CameraView sets the origin when it places the camera without smoothing, Start rewinds the clock,
 * and Update advances it until it reaches _delay.
 */
namespace Korvane.Meta.Views;

/// <summary>A dying tremor about the place where the camera was last put down.</summary>
public sealed class CameraShaker
{
    private const float Jitter = 0.25f;

    private readonly Vector3 _shakeAxisPower = new(0.1f, 0.15f, -0.1f);
    private readonly CameraView _view;
    private readonly float _delay;
    private readonly float _speed;
    private readonly float _amplitude;
    private readonly float _frequency;
    private readonly float _decay;
    private float _interpolation;
    private bool _isShake;
    private Vector3 _originPosition;

    public CameraShaker(CameraView view)
    {
        var settings = GameApplication.Instance.GameSettings.MetaVisualSettings;
        _view = view;
        _delay = settings.ConstructDelay;
        _speed = settings.ExplodeSpeed;
        _amplitude = settings.ExplodeAmplitude * settings.ExplodeShakeFactor;
        _frequency = settings.ExplodeFrequency;
        // The shake factor multiplies the amplitude but divides the decay, so a factor of 2 swings
        // twice as far and dies away half as fast.
        _decay = settings.ExplodeDecay / settings.ExplodeShakeFactor;
    }

    public void SetOrigin(Vector3 position) => _originPosition = position;

    public void Start()
    {
        _isShake = true;
        _interpolation = 0;
    }

    public void Update(float dt)
    {
        if (!_isShake || _interpolation >= _delay)
            return;

        _interpolation = MathF.Min(_interpolation + _speed * dt, _delay);
        var swing = _amplitude * MathF.Sin(MathF.Tau * _frequency * _interpolation) / MathF.Exp(_decay * _interpolation);
        // Measured from the origin and not from the current position, so that the offsets do not
        // add up from frame to frame.
        _view.Layout?.Camera.Owner.Position = _originPosition + (_shakeAxisPower + Rng.InsideUnitSphere * Jitter) * swing;
    }
}
