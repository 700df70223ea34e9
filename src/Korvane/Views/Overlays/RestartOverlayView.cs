/*
 * Holds what the restart overlays share. Init and Destroy add and remove one click handler on all
 * the given buttons, so they must be called in pairs; Open stores the callback and shows the
 * layout.
 */
namespace Korvane.Views;

/// <summary>An overlay whose buttons run the callback that it was last shown with, and then close it.</summary>
public abstract class RestartOverlayView(Behaviour layout, params Button[] buttons)
{
    private Action? _clickRestartButtonCallback;

    public bool IsShow { get; private set; }

    public void Init()
    {
        foreach (var button in buttons)
            button.Clicked += OnClickRestartButton;
    }

    public void Destroy()
    {
        foreach (var button in buttons)
            button.Clicked -= OnClickRestartButton;
    }

    /// <summary>
    /// The stored callback stays in place here; the IsShow test in the click handler keeps a later
    /// click from running it.
    /// </summary>
    public void Hide() => SetShown(false);

    protected void Open(Action? callback)
    {
        _clickRestartButtonCallback = callback;
        SetShown(true);
    }

    private void SetShown(bool isShown)
    {
        Screen.Dissolve();
        layout.Owner.Active = IsShow = isShown;
        UiPointer.IgnoreSecondClick();
    }

    private void OnClickRestartButton()
    {
        if (!IsShow)
            return;

        _clickRestartButtonCallback?.Invoke();
        _clickRestartButtonCallback = null;
        Hide();
    }
}
