namespace Korvane.Effects;

/// <summary>Makes an effect shake the camera, the faster the higher the frame rate is set.</summary>
public sealed class CameraImpulseLayout : Behaviour
{
    private float _frequencyGain;

    public required ImpulseSource ImpulseSource { get; init; }
    public float BaseFrequencyGain { get; init; }

    public void SentCameraImpulse()
    {
        ImpulseSource.FrequencyGain = _frequencyGain;
        ImpulseSource.GenerateImpulse();
    }

    protected override void OnCreated() =>
        _frequencyGain = ImpulseSource.FrequencyGain * (GameSettingsService.Current?.FpsFactor ?? 1);
}
