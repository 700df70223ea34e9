using Korvane.Meta;

namespace Korvane.Views;

/// <summary>A window whose buttons are bound, and the HUD hidden, for as long as it is shown.</summary>
public abstract class BoundWindow<TLayout> : WindowView<TLayout> where TLayout : Behaviour
{
    private Camera? _baseCamera;
    private int _cameraCullingMask;
    private Action? _onTutorialUpdated;

    protected abstract (Button Button, Action Handler)[] Bindings { get; }

    protected virtual bool HidesHud => true;

    /// <summary>Whether the window leaves nothing of the base to be seen, so that it need not be drawn.</summary>
    protected virtual bool CoversBase => false;

    protected override void OnShow()
    {
        if (HidesHud)
            WindowsService.Instance.HideHud();
        if (CoversBase)
            CoverBase();

        foreach (var (button, handler) in Bindings)
            button.Clicked += handler;

        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _baseCamera?.CullingMask = _cameraCullingMask;
        if (HidesHud)
            WindowsService.Instance.ShowHud();

        foreach (var (button, handler) in Bindings)
            button.Clicked -= handler;

        TutorialService.Current?.EventTutorialUpdated -= _onTutorialUpdated;
    }

    protected void EnableButtons(bool enabled)
    {
        foreach (var (button, _) in Bindings)
            button.Enabled = enabled;
    }

    /// <summary>Runs the handler now, and at every step of the tutorial until the window is hidden.</summary>
    protected void FollowTutorial(Action onTutorialUpdated)
    {
        _onTutorialUpdated = onTutorialUpdated;
        TutorialService.Instance.EventTutorialUpdated += onTutorialUpdated;
        onTutorialUpdated();
    }

    private void CoverBase()
    {
        // Only the first showing looks: windows come back from the top down, so one above may have covered the base already.
        var scene = GameApplication.Instance.CurrentScene;
        if (_baseCamera is null && scene is MetaScene { MetaView.CameraView.Layout.Camera: var camera })
        {
            _baseCamera = camera;
            _cameraCullingMask = camera.CullingMask;
        }

        _baseCamera?.CullingMask = 0;
    }
}
