namespace Korvane.Views;

public sealed class NeedReloadContentLayout : Behaviour
{
    public required Button ReloadButton { get; init; }
}

/// <summary>Asks the player to restart, because the server's game parameters have changed.</summary>
public sealed class NeedReloadContentView(NeedReloadContentLayout layout) : RestartOverlayView(layout, layout.ReloadButton)
{
    public void Show(Action? callback) => Open(callback);

    public void Cleanup() => Destroy();
}
