/*
 * Declares the widgets that all bundle offers share and the variants for item and helicopter
 * bundles. SpecialOfferBaseWindow fills the shared part through its layout type parameter, and
 * each concrete window reaches its own additions the same way.
 */
namespace Korvane.Meta.Windows.Offers;

public abstract class SpecialOfferBaseLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Image Background { get; init; }
    public required Label TimerText { get; init; }
    public required Label TitleText { get; init; }
    public required UiObject DescriptionRect { get; init; }
    public required Label DescriptionText { get; init; }
    public required SceneObject DicountValueObject { get; init; }
    public required Label DicountValueText { get; init; }

    /// <summary>Holds the cards of the bundle.</summary>
    public required UiObject RewardItems { get; init; }

    public required ButtonBuyLayout BuyHardButton { get; init; }
}

/// <summary>
/// Adds nothing, but gives the items window a concrete layout type to bind to.
/// </summary>
public sealed class SpecialOfferItemsLayout : SpecialOfferBaseLayout;

public sealed class SpecialOfferHelicopterLayout : SpecialOfferBaseLayout
{
    public required TargetImage HelicopterImage { get; init; }
    public required Label MaxAttackText { get; init; }

    /// <summary>Holds the icons of the helicopter's active abilities.</summary>
    public required UiObject Abilities { get; init; }
}

/// <summary>
/// One active ability in a helicopter offer. Instances come from a pool, so the tooltip must be
/// unsubscribed before one is released.
/// </summary>
public sealed class OfferHelicopterAbilityLayout : Behaviour
{
    public required Image AbilityIcon { get; init; }
    public required Button TooltipButton { get; init; }
}
