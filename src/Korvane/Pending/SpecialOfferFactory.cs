/*
 * Static entry point that takes an offer id and a statistics key; its body is empty.
 */
namespace Korvane.Meta.Windows.Offers;

public static class SpecialOfferFactory
{
    public static void Show(string offerId, string fromStatisticKey) { }
}
