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

    public void Hide() => layout.Owner.Active = IsShow = false;

    protected void Open(Action? callback)
    {
        _clickRestartButtonCallback = callback;
        layout.Owner.Active = IsShow = true;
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
