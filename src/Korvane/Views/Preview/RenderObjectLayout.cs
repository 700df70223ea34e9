using System.Diagnostics.CodeAnalysis;
using Korvane.Meta;
using Korvane.Play;

namespace Korvane.Views;

/// <summary>A scene's stage, on which one model at a time is filmed for a window.</summary>
public sealed class RenderObjectLayout : Behaviour
{
    public const int NoAnimation = -1;

    private readonly List<IFxView?> _effects = [];
    private ResourceManager.GameObjectPool? _pool;
    private SurfaceView? _surfaceView;

    /// <summary>Null in a scene that is neither the base nor a battle.</summary>
    public static RenderObjectLayout? OfCurrentScene => GameApplication.Instance.CurrentScene switch
    {
        MetaScene meta => meta.MetaView.MetaLayout.ObjectRender,
        PlayScene play => play.RenderObject,
        _ => null,
    };

    public required SceneObject Target { get; init; }

    public required Camera RenderCamera { get; init; }

    /// <summary>The model on the stage.</summary>
    public SceneObject? Object { get; private set; }

    public void Init() => RenderCamera.Owner.Active = true;

    public void Clear()
    {
        RenderCamera.Owner.Active = false;
        ReturnObject();
    }

    [MemberNotNull(nameof(Object))]
    public void ShowObject(string key)
    {
        ReturnObject();
        _pool = ResourceManager.PoolOf(key);
        Object = _pool.Take(Target);
        (Object.LocalPosition, Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        _surfaceView = new(Object.Find<RendererLayout>());
    }

    public void SetCameraSettings(CameraSettingsLayout? settings)
    {
        if (settings is not { Init: true })
            return;

        Object?.EulerAngles = settings.HelicopterLocalRotation;
        Object?.LocalPosition = settings.HelicopterLocalPosition;
        RenderCamera.Owner.LocalPosition = settings.CameraLocalPosition;
        RenderCamera.Owner.LocalEulerAngles = settings.CameraLocalRotation;
        RenderCamera.FieldOfView = settings.FoV;
    }

    /// <summary>Shows a model, filmed as it asks to be for that window.</summary>
    [MemberNotNull(nameof(Object))]
    public void ShowModel(WindowView window, string key)
    {
        ShowObject(key);
        SetCameraSettings(Object.GetRenderCameraSettingsForWindow(window));
    }

    /// <param name="window">Decides how the model is filmed.</param>
    /// <param name="visualKey">The path of the helicopter's visual settings.</param>
    /// <param name="animationState">The hash of an animator flag to raise.</param>
    public void ShowHelicopterModel(WindowView window, string? visualKey, int animationState = NoAnimation)
    {
        if (ResourceManager.FindSettings<HelicopterVisualSettings>(visualKey) is not { } settings)
            return;

        // The player has chosen another one, which would otherwise stand in its place from one frame to the next.
        if (Object is not null && _pool != ResourceManager.PoolOf(settings.HelicopterPrefabKey))
            Screen.Dissolve();

        ShowModel(window, settings.HelicopterPrefabKey);
        if (animationState != NoAnimation)
            Object.Find<HelicopterLayout>()?.Animator?.SetBool(animationState, true);
    }

    /// <param name="visualKey">The path of the visual settings of the helicopter on the stage.</param>
    public void PlayLevelUp(string? visualKey)
    {
        if (ResourceManager.FindSettings<HelicopterVisualSettings>(visualKey) is not { } settings)
            return;

        PlaySimpleFx(settings.LevelUpFx, settings.LevelUpPlaceholder);
        PlaySurfaceFx(settings.LevelUpFxSurface);
    }

    public void PlaySimpleFx(FxSimple? fx, string? placeholder)
    {
        foreach (var point in Object?.Find<PlaceholdersLayout>()?.GetPlaceholders(placeholder) ?? [])
            _effects.Add(FxService.Instance.PlaySimple(fx, point.Position, point, 0, null));
    }

    public void PlaySurfaceFx(FxSurface? fx)
    {
        if (_surfaceView is not null)
            _effects.Add(FxService.Instance.PlaySurface(fx, _surfaceView, 0, null));
    }

    private void ReturnObject()
    {
        // The model's next user would take an overlay that is still on it for its own material.
        _effects.ForEach(effect => effect?.Cleanup());
        _effects.Clear();
        _surfaceView?.Clear();
        _pool?.Push(Object);
        _pool = null;
        Object = null;
        _surfaceView = null;
    }
}
