namespace Korvane.Engine;

/// <summary>
/// Plays the mouse wheel back as two fingers that part or close. They lie below the screen and count as over the
/// interface, so that nothing takes them for a tap, a drag or an aim.
/// </summary>
internal sealed class WheelPinch
{
    private const int FirstId = 1000;
    private const float StartGap = 2000;
    private const float LeastGap = 100;

    // Zooming goes by the change of the squared gap, so that is what a notch adds to, in square pixels.
    private const float SquaredGapPerNotch = 100_000;
    private const float Smoothing = 18;
    private const float LeastStep = 0.02f;

    private float _gap;
    private float _notchesLeft;

    public bool IsDown { get; private set; }

    public static bool Owns(int touchId) => touchId is FirstId or FirstId + 1;

    public void Stop() => _notchesLeft = 0;

    public void Advance(float notches, float dt, List<Touch> touches)
    {
        _notchesLeft += notches;
        if (!IsDown && _notchesLeft == 0)
            return;

        var phase = !IsDown ? TouchPhase.Began : _notchesLeft == 0 ? TouchPhase.Ended : TouchPhase.Moved;
        var before = _gap = IsDown ? _gap : StartGap;
        if (phase == TouchPhase.Moved)
        {
            var step = MathF.Abs(_notchesLeft) < LeastStep ? _notchesLeft : _notchesLeft * Maths.Approach(Smoothing, dt);
            _notchesLeft -= step;
            _gap = MathF.Sqrt(MathF.Max(_gap * _gap + step * SquaredGapPerNotch, LeastGap * LeastGap));
        }

        IsDown = phase != TouchPhase.Ended;
        touches.Add(new(FirstId, phase, new(-_gap / 2, -StartGap), new((before - _gap) / 2, 0)));
        touches.Add(new(FirstId + 1, phase, new(_gap / 2, -StartGap), new((_gap - before) / 2, 0)));
    }
}
