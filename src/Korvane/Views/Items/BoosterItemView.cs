/*
 * Shows how many of a booster are left and switches between two buttons by that number. Init fills
 * the card and listens to the item; Cleanup undoes this and returns the pooled layout.
 */
namespace Korvane.Views;

/// <summary>The card of a speed-up booster. Its window binds the click; with none left, a tap explains the booster.</summary>
public sealed class BoosterItemView(UserItem item, SceneObject parent) : IView<ItemLayout>
{
    public ItemLayout Layout { get; } = ItemLayout.Take(parent);

    public UserItem Booster => item;

    public void Init()
    {
        Layout.SetIcon(Booster.Icons);
        Booster.EventUserItemUpdated += OnUserItemUpdated;
        // Called by hand for the first values, as the event brings just later changes.
        OnUserItemUpdated();
        TooltipsService.Instance.SubscribeItemTooltip(Layout.TooltipButton, Booster);
    }

    public void Update(float dt) { }

    public void Cleanup()
    {
        // Drops the click that the window bound, or it would stay on the pooled button for its
        // next user.
        Layout.Button.ClearListeners();
        Booster.EventUserItemUpdated -= OnUserItemUpdated;
        ResourceManager.Release(Layout.Owner);
        TooltipsService.Current?.UnsubscribeTooltip(Layout.TooltipButton);
    }

    private void OnUserItemUpdated()
    {
        // The two conditions are opposites: at 1 the main button works and the tooltip button is
        // hidden, at 0 it is the other way round.
        Layout.Button.Interactable = Booster.Value > 0;
        Layout.TooltipButton.Owner.Active = Booster.Value <= 0;
        Layout.SetValue(Booster.Value);
    }
}
