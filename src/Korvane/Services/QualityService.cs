namespace Korvane.Services;

/// <summary>Sizes the texture of the helicopter preview to the screen.</summary>
public sealed class QualityService(GameQualitySettings? settings) : Service<QualityService>
{
    private readonly GameQualitySettings? _settings = settings;

    protected override bool InitImpl()
    {
        Log.Debug($"_settings = {(_settings is null ? "null" : "not null")}");
        if (_settings is null)
            return false;

        SetResolutions();
        Screen.Resized += SetResolutions;
        return true;
    }

    protected override void TearDownImpl() => Screen.Resized -= SetResolutions;

    private void SetResolutions()
    {
        Log.Debug("SetResolutions");
        if (_settings?.HelicopterRenderTexture is not { } texture)
            return;

        var height = Math.Min(Screen.Height, _settings.RefResolutionHeight);
        texture.Resize(_settings.RefResolutionWidth * height / _settings.RefResolutionHeight, height);
    }
}
