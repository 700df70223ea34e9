namespace Korvane.Engine.Audio;

/// <summary>A room: a few diffusers before four delay lines that feed each other.</summary>
internal sealed class Reverb
{
    /// <summary>How long it takes to fall silent.</summary>
    public const float TailSeconds = 1.6f;

    private const float Diffusion = 0.62f;
    private const float Feedback = 0.76f;
    private const float Brightness = 0.45f;

    // Prime lengths, in samples, so that the echoes never line up.
    private readonly float[][] _diffusers = [new float[241], new float[379], new float[613]];
    private readonly float[][] _lines = [new float[1493], new float[1871], new float[2311], new float[2741]];
    private Vector4 _muffled;
    private int _time;

    public Vector2 Next(float input)
    {
        foreach (var diffuser in _diffusers)
        {
            ref var held = ref diffuser[_time % diffuser.Length];
            var stored = input + held * Diffusion;
            input = held - stored * Diffusion;
            held = stored;
        }

        var echoes = new Vector4(Tap(0), Tap(1), Tap(2), Tap(3));
        _muffled += (echoes - _muffled) * Brightness;
        var fed = (_muffled - new Vector4(Vector4.Sum(_muffled) / 2)) * Feedback + new Vector4(input);
        (Tap(0), Tap(1), Tap(2), Tap(3)) = (fed.X, fed.Y, fed.Z, fed.W);
        _time++;
        return new Vector2(_muffled.X - _muffled.W, _muffled.Y - _muffled.Z) / 2;
    }

    private ref float Tap(int line) => ref _lines[line][_time % _lines[line].Length];
}
