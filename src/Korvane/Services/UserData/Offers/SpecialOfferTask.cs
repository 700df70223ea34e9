using Korvane.Meta;
using Korvane.Meta.Windows.Offers;

namespace Korvane.Services.UserData;

/// <summary>Opens an offer's window by itself, as long as the offer runs and can be paid for.</summary>
public abstract class SpecialOfferBaseTask(UserSpecialOfferParameters offer)
    : WindowQueueTask(0, WindowQueueTaskTypes.ShowInMetaScene)
{
    public UserSpecialOfferParameters Offer => offer;

    public string OfferId => offer.OfferId;

    protected override bool CanRunImpl() =>
        offer.IsActive && UserProductService.Instance.Products.Find(OfferId) is { ReadyToPay: true };

    protected override void RunImpl()
    {
        SpecialOfferFactory.Show(OfferId, "AutoShow");
        Done(true);
    }
}

/// <summary>Shows a new offer, once.</summary>
public sealed class SpecialOfferOnceTask(UserSpecialOfferParameters offer) : SpecialOfferBaseTask(offer);

/// <summary>Shows an offer again every so many visits to the base.</summary>
public sealed class SpecialOfferTask(UserSpecialOfferParameters offer) : SpecialOfferBaseTask(offer)
{
    private static UserSpecialOffersLocalStorage Schedule => UserSpecialOffersLocalStorage.Instance;

    /// <summary>The visit at which an offer that is activated or shown now is due next.</summary>
    public static uint NextShowIndex(UserSpecialOfferParameters offer) =>
        uint.CreateSaturating((long)Preferences.GetInt(MetaScene.MetaSceneShowCounterKey) + offer.FrequencyOfImpressions);

    protected override bool CanRunImpl() =>
        base.CanRunImpl()
        && Preferences.Has(MetaScene.MetaSceneShowCounterKey)
        && Preferences.GetInt(MetaScene.MetaSceneShowCounterKey) >= Schedule.NextShowIndexForOfferId(Offer.Key);

    protected override void RunImpl()
    {
        Schedule.SetNextShowIndexForOfferId(Offer.Key, NextShowIndex(Offer));
        Schedule.Save();
        base.RunImpl();
    }

    protected override bool CanDestroyImpl() => false;
}
