namespace Korvane.Engine.Audio;

/// <summary>Stereo samples at <see cref="Mixer.SampleRate"/>: X is left and Y right.</summary>
public sealed class SoundBuffer(Vector2[] frames)
{
    public Vector2[] Frames => frames;

    public float Peak => frames.Max(frame => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y)));
}
