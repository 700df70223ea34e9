/*
 * Offers an empty list of active offers. Both events accept handlers without keeping them, so none
 * is called, and Update does nothing.
 */
namespace Korvane.Services.UserData;

public sealed class UserSpecialOffersService : Service
{
    public event Action<UserSpecialOfferParameters>? EventOfferActivated { add { } remove { } }

    public event Action<UserSpecialOfferParameters>? EventOfferDeactivated { add { } remove { } }

    public IReadOnlyList<UserSpecialOfferParameters> ActiveOffers() => [];

    public void Update(float dt) { }
}
