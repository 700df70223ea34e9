/*
 * Sells a bundle of items: any purchase result closes the offer, and a successful one then shows
 * the rewards.
 */
namespace Korvane.Meta.Windows.Offers;

public sealed class SpecialOfferItemsWindow : SpecialOfferBaseWindow<SpecialOfferItemsLayout>
{
    protected override string GetPrefabPath() => ResourcesList.UiLimitedOfferItems;

    protected override void OnBuyComplete(bool result)
    {
        OnClose();
        LoaderRequest.Hide();
        if (result)
            ShowBoughtRewards();
    }
}
