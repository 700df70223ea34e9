namespace Korvane.Views;

/// <summary>A window's chosen helicopter on the model stage, where a drag turns it.</summary>
public sealed class HelicopterPreview(WindowView window, TargetImage image, UiObject rotateArea)
{
    private static readonly int HangarAnimation = Animator.Hash("hangar");

    private string? _visualKey;
    private bool _canTurn;

    /// <summary>Null in a scene that has no stage.</summary>
    public RenderObjectLayout? Stage { get; } = RenderObjectLayout.OfCurrentScene;

    private RenderObjectRotateView RotateView => field ??= new(Stage, rotateArea);

    public void Show(string? visualKey, bool canTurn = true)
    {
        _visualKey = visualKey;
        _canTurn = canTurn;
        Stage?.ShowHelicopterModel(window, visualKey, HangarAnimation);
        RotateView.HasRotate = canTurn;
    }

    public void Update(float dt) => RotateView.Update(dt);

    /// <summary>Takes the stage, and brings back the last helicopter as the player had turned it.</summary>
    public void Resume()
    {
        image.Owner.Active = true;
        Stage?.Init();
        Stage?.ShowHelicopterModel(window, _visualKey, HangarAnimation);
        RotateView.Init();
        RotateView.HasRotate = _canTurn;
    }

    public void Suspend()
    {
        RotateView.Cleanup();
        Stage?.Clear();
        image.Owner.Active = false;
    }

    /// <summary>Lends the stage to the window that <paramref name="open"/> shows, until that is hidden.</summary>
    public void LendTo(Func<WindowView> open)
    {
        Suspend();
        open().OnHideEvent += _ =>
        {
            // A window that closes all the others closes the lender before its child.
            if (!window.NeedUpdate)
                return;

            Resume();
            WindowsService.Instance.HideHud();
        };
    }
}
