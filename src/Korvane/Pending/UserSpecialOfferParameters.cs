/*
 * Describes an offer that reads as hidden from the store, with no group and slot zero.
 */
namespace Korvane.Services.UserData;

public sealed class UserSpecialOfferParameters
{
    public string OfferId => "";
    public bool ShowInStore => false;
    public string? StoreGroup => null;
    public int StoreSlot => 0;
}
