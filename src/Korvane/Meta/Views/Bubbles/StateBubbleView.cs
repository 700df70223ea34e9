/*
 * Shows the one button state that a subclass picks in ChooseState and reports taps on it through a
 * single event.
 */
namespace Korvane.Meta.Views;

/// <summary>A bubble that shows one of several buttons, or none.</summary>
public abstract class StateBubbleView<TLayout>(SceneObject parent, string path) : BubbleView<TLayout>(parent, path)
    where TLayout : BubbleLayout
{
    private BubbleStateLayout? _state;

    public event Action? EventBubbleClick;

    public override void Cleanup()
    {
        // Done while the layout is still held, so that it returns to its pool without an active
        // state or a listener.
        ShowState(null);
        base.Cleanup();
    }

    public void RefreshView() => ShowState(Layout is null ? null : ChooseState(Layout));

    public void UpdateHasMoveCamera(bool hasShow) => _state?.UpdateLabel(hasShow);

    protected abstract BubbleStateLayout? ChooseState(TLayout layout);

    private void ShowState(BubbleStateLayout? state)
    {
        // Repeated refreshes stop here, so a button never gathers a second listener.
        if (state == _state)
            return;

        _state?.SetActive(false);
        _state?.Button.ClearListeners();
        _state = state;
        _state?.SetActive(true);
        _state?.Button.Clicked += () => EventBubbleClick?.Invoke();
    }
}
