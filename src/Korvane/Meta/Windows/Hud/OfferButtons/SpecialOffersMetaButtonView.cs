/*
 * Shows one special offer as a pooled button with a countdown, and opens the offer when it is
 * tapped. Init takes the button from the pool and has to come before Update and Cleanup, since
 * both use Layout, which throws until it is set. OffersUiView owns these views and sorts them by
 * ShowIndex and then ViewIndex.
 */
using Korvane.Meta.Windows.Offers;

namespace Korvane.Meta.Windows.Hud;

public sealed class SpecialOffersMetaButtonLayout : Behaviour
{
    public required Button SpecialOfferButton { get; init; }
    public required IReadOnlyList<Image> SpecialOfferImages { get; init; }
    public required SceneObject SpecialOfferTimerObject { get; init; }
    public required Label SpecialOfferTimerText { get; init; }
}

/// <summary>The button of one special offer, with the time until it ends.</summary>
public sealed class SpecialOffersMetaButtonView(UserSpecialOfferParameters offer, SceneObject parent, int viewIndex)
    : IView<SpecialOffersMetaButtonLayout>
{
    public SpecialOffersMetaButtonLayout Layout
    {
        get => field ?? throw new InvalidOperationException("The button is not initialised.");
        private set;
    }

    /// <summary>
    /// Read once when the view is made, so a later change of the offer's priority does not move the
    /// button.
    /// </summary>
    public int ShowIndex { get; } = offer.ShowPriority;

    /// <summary>Of two buttons with one priority, the one made first has the lower number.</summary>
    public int ViewIndex => viewIndex;

    public UserSpecialOfferParameters Offer => offer;

    /// <summary>
    /// Made on first use, because the label exists only after Init.
    /// </summary>
    private Readout TimeLeft => field ??= Readout.TimeLeft(Layout.SpecialOfferTimerText);

    public void Init()
    {
        Layout = ResourceManager.PoolOf(ResourcesList.UiSpecialOffersMetaButton).Take<SpecialOffersMetaButtonLayout>(parent);
        if (offer.VisualSettings?.MetaHudButton is { } picture)
            Layout.SpecialOfferImages.SetSprite(picture);

        Layout.SpecialOfferButton.Clicked += OnSpecialOffersClick;
    }

    public void Update(float dt)
    {
        // The cast drops the fraction, so 59.9 is shown as 59.
        TimeLeft.Show((int)offer.TimeToEnd);
        // Hides the button as soon as the offer stops being active, without waiting for the owner
        // to remove it.
        Layout.Owner.Active = offer.IsActive;
    }

    public void Cleanup()
    {
        // The button returns to the pool on the next line, and a handler left on it would open
        // this offer from another one's button.
        Layout.SpecialOfferButton.Clicked -= OnSpecialOffersClick;
        ResourceManager.Release(Layout.Owner);
    }

    private void OnSpecialOffersClick() =>
        SpecialOfferFactory.Show(offer.OfferId, WindowsService.Instance.GetHud()?.StatisticKey ?? "");
}
