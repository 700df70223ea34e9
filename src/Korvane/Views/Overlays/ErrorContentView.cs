namespace Korvane.Views;

public sealed class ErrorContentLayout : Behaviour
{
    public required Label TitleText { get; init; }
    public required Label ErrorText { get; init; }
    public required Button RestartButton { get; init; }
    public required Button CloseButton { get; init; }
}

/// <summary>The error overlay. There is no way past an error, so closing it does the same as its restart button.</summary>
public sealed class ErrorContentView : RestartOverlayView
{
    private const int LongestMessage = 300;

    private readonly ErrorContentLayout _layout;

    public ErrorContentView(ErrorContentLayout layout)
        : base(layout, layout.RestartButton, layout.CloseButton) => _layout = layout;

    public void Show(string? title, string? errorMessage, Action? callback)
    {
        _layout.TitleText.Text = title ?? "";
        _layout.ErrorText.Text = Shorten(errorMessage ?? "");
        Open(callback);
    }

    // The message of a failed request can be a gateway's whole error page.
    private static string Shorten(string message) =>
        message.Length > LongestMessage ? $"{message[..LongestMessage].ReplaceLineEndings(" ")}…" : message;
}
