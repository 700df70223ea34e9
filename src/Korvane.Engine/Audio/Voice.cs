namespace Korvane.Engine.Audio;

/// <summary>One playing of a sound. Only the mixer touches it, under its lock.</summary>
internal sealed class Voice(Sound sound, float volume, float pitch, float fadeIn)
{
    private double _position;
    private float _fade = fadeIn > 0 ? 0 : 1;
    private float _fadeStep = fadeIn > 0 ? 1 / (fadeIn * Mixer.SampleRate) : 0;

    public Sound Sound => sound;

    public bool IsEnding => _fadeStep < 0;

    public void End(float seconds) => _fadeStep = -1 / MathF.Max(1, seconds * Mixer.SampleRate);

    /// <summary>Adds the next samples under a gain that glides across the block; false once there is nothing left.</summary>
    public bool MixInto(Span<Vector2> block, float fromGain, float toGain)
    {
        if (!sound.Buffer.IsCompletedSuccessfully)
            return !IsEnding && !sound.Buffer.IsFaulted;

        var frames = sound.Buffer.Result;
        var (gain, gainStep) = (fromGain * volume, (toGain - fromGain) * volume / block.Length);
        foreach (ref var frame in block)
        {
            _fade = Maths.Clamp01(_fade + _fadeStep);
            if (_position >= frames.Length && sound.Loops)
                _position -= frames.Length;
            if (_position >= frames.Length || _fade == 0)
                return false;

            var index = (int)_position;
            var next = frames[index + 1 < frames.Length ? index + 1 : 0];
            frame += Vector2.Lerp(frames[index], next, (float)(_position - index)) * (gain * _fade);
            gain += gainStep;
            _position += pitch;
        }

        return true;
    }
}
