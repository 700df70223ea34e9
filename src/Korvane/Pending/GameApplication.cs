/*
 * Gives access to one shared application object, which creates its settings and UI layout along
 * with itself. The UI layout in turn creates the two sign-in overlays. Errors and overlays are
 * shown through methods with empty bodies, so callbacks passed to them are not invoked.
 */
namespace Korvane.Application;

public sealed class GameApplication
{
    public static GameApplication Instance { get; } = new();

    public GameSettings GameSettings { get; } = new();

    public UiLayout UiLayout { get; } = new();

    public static void ShowError(string title, string errorText, Action? callback = null) { }

    public static void ShowConnectionError(Action callback) { }

    public static void ShowConnectionError(string errorText, Action callback) { }

    public static void HideConnectionError() { }
}

public sealed class UiLayout
{
    public SignInOverlay MaxAttachDevicesLayout { get; } = new();

    public SignInOverlay HaveTwoAccountsLayout { get; } = new();
}

public sealed class SignInOverlay
{
    public void Show() { }

    public void Show(JsonArray? data, Action<string?> callback) { }
}

public sealed class GameService : Service<GameService>
{
    /// <summary>
    /// Makes the base class's IsInit flag readable from outside, with its current value on each
    /// read.
    /// </summary>
    public bool HasInit => IsInit;
}
