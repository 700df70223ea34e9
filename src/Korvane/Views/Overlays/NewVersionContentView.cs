namespace Korvane.Views;

public sealed class NewVersionContentLayout : Behaviour
{
    public required Button InMarketButton { get; init; }
}

/// <summary>Sends the player for a newer version of the game. Nothing hides it again.</summary>
public sealed class NewVersionContentView(NewVersionContentLayout layout)
{
    public NewVersionContentLayout Layout => layout;

    public void Init() => Layout.InMarketButton.Clicked += OnClickInMarketButton;

    public void Cleanup() => Layout.InMarketButton.Clicked -= OnClickInMarketButton;

    public void Show() => Layout.Owner.Active = true;

    private static void OnClickInMarketButton() => Device.OpenUrl(GameSettingsService.AndroidUrl);
}
