/*
 * Adds item cards to a caller's list and later empties it, pairing each tooltip subscription with
 * its removal, so cards added here should be removed through ClearRewardCards.
 */
namespace Korvane.Views;

/// <summary>A row of small item cards, each of which explains its item when tapped.</summary>
public static class RewardCards
{
    extension(List<ItemView> cards)
    {
        public ItemView AddRewardCard(string itemId, int count, SceneObject parent)
        {
            var card = new ItemView(UserItemsService.Instance[itemId], parent);
            card.Init();
            card.Show(count);
            TooltipsService.Instance.SubscribeItemTooltip(card.Layout.TooltipButton, card.Item);
            cards.Add(card);
            return card;
        }

        public void ClearRewardCards()
        {
            foreach (var card in cards)
            {
                // Done before the card's own cleanup, while its button is still there to name the
                // subscription.
                TooltipsService.Current?.UnsubscribeTooltip(card.Layout.TooltipButton);
                card.Cleanup();
            }

            cards.Clear();
        }
    }
}
