namespace Korvane.Engine.Audio;

/// <summary>Stereo samples at <see cref="Mixer.SampleRate"/>, kept in 16 bits: X is left and Y right, from -1 to 1.</summary>
public sealed class SoundBuffer
{
    private readonly (short Left, short Right)[] _frames;

    public SoundBuffer(ReadOnlySpan<Vector2> frames)
    {
        _frames = new (short, short)[frames.Length];
        for (var i = 0; i < frames.Length; i++)
        {
            var level = Vector2.Round(Vector2.Clamp(frames[i], -Vector2.One, Vector2.One) * short.MaxValue);
            _frames[i] = ((short)level.X, (short)level.Y);
        }
    }

    public int Length => _frames.Length;

    public Vector2 this[int index] => new Vector2(_frames[index].Left, _frames[index].Right) / short.MaxValue;

    public Vector2[] ToArray() => [.. Enumerable.Range(0, Length).Select(index => this[index])];
}
