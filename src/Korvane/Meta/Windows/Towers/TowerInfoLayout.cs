/*
 * Holds the references from which TowerInfoWindow binds its buttons and builds its views. The
 * stash block is driven directly by the window, without a view, and the lock image and tint mark a
 * locked type.
 */
namespace Korvane.Meta.Windows.Towers;

public sealed class TowerInfoLayout : Behaviour
{
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }

    /// <summary>Tints the model of a locked type.</summary>
    public required Color UnavailableColor { get; init; }

    public required TargetImage TowerImage { get; init; }
    public required Image LockTowerImage { get; init; }

    public required TowerStashLayout TowerStashLayout { get; init; }
    public required TowerSpecificationLayout TowerSpecificationLayout { get; init; }
    public required TowerBuildLayout TowerBuildLayout { get; init; }
    public required TowerUpgradingLayout TowerUpgradingLayout { get; init; }
    public required Button UnstashButton { get; init; }
}
