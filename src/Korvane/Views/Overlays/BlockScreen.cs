namespace Korvane.Views;

/// <summary>An invisible sheet that keeps all input from the game.</summary>
public sealed class BlockScreen
{
    private static BlockScreen? _instance;

    private readonly SceneObject _layout;

    static BlockScreen() => Runtime.OnReset(() => _instance = null);

    public BlockScreen(SceneObject layout)
    {
        _layout = layout;
        _instance = this;
    }

    public static void Show() => _instance?._layout.Active = true;

    public static void Hide() => _instance?._layout.Active = false;
}
