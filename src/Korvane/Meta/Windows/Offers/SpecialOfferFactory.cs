namespace Korvane.Meta.Windows.Offers;

public static class SpecialOfferFactory
{
    /// <summary>Opens the window that suits the offer's looks; nothing for an unknown offer.</summary>
    /// <param name="offerId">The offer, which is sold as the product of the same id.</param>
    /// <param name="fromStatisticKey">The place to report it as opened from.</param>
    public static void Show(string offerId, string? fromStatisticKey)
    {
        object?[] args = [offerId, fromStatisticKey];
        switch (PlayerStateService.Instance.UserSpecialOffersService.OfferForId(offerId)?.VisualSettings)
        {
            case SpecialOfferHelicopterVisualSettings:
                WindowsService.Instance.ShowWindow<SpecialOfferHelicopterWindow>(WindowShowType.Default, args);
                break;
            case SpecialOfferItemsVisualSettings:
                WindowsService.Instance.ShowWindow<SpecialOfferItemsWindow>(WindowShowType.Default, args);
                break;
        }
    }
}
