/*
 * Puts an error text into its overlay and leaves opening, closing and the button's callback to the
 * base class, whose Init must run before the button responds.
 */
namespace Korvane.Views;

public sealed class ConnectionLostErrorContentLayout : Behaviour
{
    public required Label ErrorText { get; init; }
    public required Button RestartButton { get; init; }
}

public sealed class ConnectionLostErrorContentView : RestartOverlayView
{
    private readonly ConnectionLostErrorContentLayout _layout;

    public ConnectionLostErrorContentView(ConnectionLostErrorContentLayout layout) : base(layout, layout.RestartButton) =>
        _layout = layout;

    public void Show(string? errorMessage, Action? callback)
    {
        // A null message empties the label, so the text of an earlier showing does not remain.
        _layout.ErrorText.Text = errorMessage ?? "";
        Open(callback);
    }
}
