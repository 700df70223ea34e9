namespace Korvane.Views;

/// <summary>What the lists of helicopter cards have in common.</summary>
public static class HelicopterCards
{
    /// <summary>Sorts the types by their cards' visual order, equal ones staying as they are, and lines the cards up.</summary>
    public static void Arrange<T>(List<string> sequence, IReadOnlyDictionary<string, T> cards) where T : IHelicopterItem
    {
        var sorted = sequence.OrderBy(type => cards[type].VisualOrder).ToList();
        for (var place = 0; place < sorted.Count; place++)
        {
            sequence[place] = sorted[place];
            cards[sorted[place]].SetSiblingIndex(place);
        }
    }

    /// <summary>Scrolls until the card stands at the right end of the view, or as near to it as the list goes.</summary>
    public static void ScrollToCard(this ScrollView list, IHelicopterItem card)
    {
        UiLayouts.RebuildNow();
        var element = card.GetGameObject();
        var view = list.Viewport.Size.X;
        list.ScrollTo(element.LocalPosition.X + element.Size.X / 2 - view);
    }

    internal static Sprite? IconOf(HelicopterStaticParameters helicopter) =>
        ResourceManager.FindSettings<HelicopterVisualSettings>(helicopter.VisualParameters?.VisualKey)?.HelicopterIcon;
}
