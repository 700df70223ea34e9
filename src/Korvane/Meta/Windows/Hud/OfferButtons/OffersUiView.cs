/*
 * Keeps one button for each offer that the offers service reports as active. Init listens for
 * offers that start and end, then adds those already running through the same ShowOffer. Adding
 * happens at once, but removal and sorting are only noted and carried out in the next Update.
 * Because of that delay, an offer that returns in time keeps the button it had.
 */
namespace Korvane.Meta.Windows.Hud;

/// <summary>The column with a button for each active special offer, the most important first.</summary>
public sealed class OffersUiView(UiObject parent) : IView
{
    private readonly Dictionary<string, SpecialOffersMetaButtonView> _offersViews = [];
    private readonly List<string> _removalOffersViews = [];
    private bool _needUpdateShowPriority;
    private int _viewIndex = -1;

    public void Init()
    {
        PlayerStateService.Instance.UserSpecialOffersService.EventOfferActivated += ShowOffer;
        PlayerStateService.Instance.UserSpecialOffersService.EventOfferDeactivated += RemoveOffer;
        ShowActiveOffers();
    }

    public void Update(float dt)
    {
        if (_needUpdateShowPriority)
            UpdateShowPriority();

        foreach (var view in _offersViews.Values)
            view.Update(dt);

        foreach (var id in _removalOffersViews)
        {
            // The same id can be listed twice if an offer is removed twice between updates; the
            // second Remove then finds nothing and is passed over.
            if (_offersViews.Remove(id, out var view))
                view.Cleanup();
        }

        _removalOffersViews.Clear();
    }

    public void Cleanup()
    {
        foreach (var view in _offersViews.Values)
            view.Cleanup();
        // Uses Current with null checks, so Cleanup still works when the player state has gone
        // already.
        PlayerStateService.Current?.UserSpecialOffersService?.EventOfferActivated -= ShowOffer;
        PlayerStateService.Current?.UserSpecialOffersService?.EventOfferDeactivated -= RemoveOffer;
    }

    public void ShowOffer(UserSpecialOfferParameters offer)
    {
        // An offer can end and come back before the next update, all the more while the HUD is hidden.
        _removalOffersViews.RemoveAll(id => id == offer.OfferId);
        if (_offersViews.ContainsKey(offer.OfferId))
            return;

        // Starts from -1, so the first button gets 0. Numbers are not reused, which keeps the
        // order of creation clear after removals.
        var view = new SpecialOffersMetaButtonView(offer, parent, ++_viewIndex);
        view.Init();
        _offersViews.Add(offer.OfferId, view);
        _needUpdateShowPriority = true;
    }

    public void RemoveOffer(UserSpecialOfferParameters offer)
    {
        if (!_offersViews.ContainsKey(offer.OfferId))
            return;

        _removalOffersViews.Add(offer.OfferId);
        _needUpdateShowPriority = true;
    }

    private void ShowActiveOffers()
    {
        foreach (var offer in PlayerStateService.Instance.UserSpecialOffersService.ActiveOffers())
            ShowOffer(offer);
    }

    private void UpdateShowPriority()
    {
        _needUpdateShowPriority = false;
        // Buttons numbered 0, 1 and 2 with priorities 1, 5 and 5 are placed in the order 1, 2, 0.
        var ordered = _offersViews.Values.OrderByDescending(view => view.ShowIndex).ThenBy(view => view.ViewIndex);
        foreach (var (place, view) in ordered.Index())
            view.Layout.Owner.SiblingIndex = place;
    }
}
