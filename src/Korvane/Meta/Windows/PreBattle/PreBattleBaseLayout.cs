/*
 * Declares the widgets of the raid preparation screens: a shared base, and variants for ordinary
 * and league raids. PreBattleBaseWindow binds to the base type, so its logic can rely on the
 * shared widgets alone.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.PreBattle;

public abstract class PreBattleBaseLayout : HelicopterChoiceLayout
{
    public required Button BackButton { get; init; }
    public required Button LevelUpButton { get; init; }
    public required GoToBattleButtonLayout AttackButton { get; init; }

    /// <summary>Shown while the player cannot pay for the flight.</summary>
    public required Button BuyButton { get; init; }

    public required TargetImage HelicopterImage { get; init; }

    /// <summary>Where a drag turns the model.</summary>
    public required UiObject RotateArea { get; init; }

    public required UiObject ConsumablesSlotsContainer { get; init; }
    public required RewardsLayout RewardsLayout { get; init; }
}

/// <summary>
/// Adds the selector for difficulty with its previous and next buttons.
/// </summary>
public sealed class PreBattleLayout : PreBattleBaseLayout
{
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required CarouselLayout DifficultySelectorLayout { get; init; }
    public required Button NextDifficultButton { get; init; }
    public required Button PrevDifficultButton { get; init; }
}

/// <summary>
/// Adds the name and icon of the league. Nothing in PreBattleBaseWindow touches these, so filling
/// them falls to the code that handles league raids.
/// </summary>
public sealed class PreBattleLeagueLayout : PreBattleBaseLayout
{
    public required LeagueItemsPlateLayout LeagueItemsPlateLayout { get; init; }
    public required Label LeagueName { get; init; }
    public required Image LeagueIcon { get; init; }
}
