/*
 * Special offer window for a helicopter; its prefab key uses the word limited instead.
 */
namespace Korvane.Meta.Windows.Offers;

public class SpecialOfferHelicopterWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiLimitedOfferHelicopter;
}
