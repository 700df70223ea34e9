/*
 * Draws a message's rewards as item cards, beside either a collect button or its unavailable twin.
 * Show can be run again at any update, since it clears the old cards first.
 */
namespace Korvane.Meta.Windows.Inbox;

public sealed class MailRewardLayout : Behaviour
{
    /// <summary>Holds the item cards.</summary>
    public required UiObject RewardLayout { get; init; }

    public required Button CollectButton { get; init; }
    public required SceneObject CollectUnavailableButton { get; init; }
}

public sealed class MailRewardView(MailRewardLayout layout) : View
{
    private readonly List<ItemView> _items = [];

    public override void Init() { }

    public override void Update(float dt) { }

    public override void Cleanup() => ClearItems();

    public void Show(MailRewardsParameters? reward)
    {
        ClearItems();
        // Null or empty rewards hide the whole block. With 2 items, Consumed false shows
        // CollectButton and Consumed true shows CollectUnavailableButton, never both.
        layout.Owner.Active = reward is { Items.Count: > 0 };
        layout.CollectButton.Owner.Active = reward is { Items.Count: > 0, Consumed: false };
        layout.CollectUnavailableButton.Active = reward is { Items.Count: > 0, Consumed: true };
        foreach (var (itemId, count) in reward?.Items ?? [])
            _items.AddRewardCard(itemId, count, layout.RewardLayout).Layout.Button.Interactable = reward is { Consumed: false };
    }

    public void ClearItems() => _items.ClearRewardCards();
}
