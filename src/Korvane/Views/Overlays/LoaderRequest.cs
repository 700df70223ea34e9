namespace Korvane.Views;

/// <summary>Blocks input while a request is in flight. It is a switch, not a count: any hide hides it.</summary>
public sealed class LoaderRequest
{
    private static LoaderRequest? _instance;

    private readonly SceneObject _layout;

    static LoaderRequest() => Runtime.OnReset(() => _instance = null);

    public LoaderRequest(SceneObject layout)
    {
        _layout = layout;
        _instance = this;
    }

    public static bool IsShown => _instance is { _layout.Active: true };

    public static void Show() => _instance?._layout.Active = true;

    public static void Hide()
    {
        _instance?._layout.Active = false;
        UiPointer.IgnoreSecondClick();
    }
}
