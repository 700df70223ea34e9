/*
 * Holds the widgets of the level-up window, which PlayerLevelUpWindow fills. Each figure has a
 * pair of labels: Previous takes the value at the level before, and Gained takes the increase and
 * is hidden when there is none. NextButton and OkButton share one role, so the window shows one of
 * them at a time.
 */
namespace Korvane.Meta.Windows.LevelUp;

public sealed class PlayerLevelUpLayout : Behaviour
{
    public required Button NextButton { get; init; }
    public required Button OkButton { get; init; }
    public required IReadOnlyList<Label> Levels { get; init; }

    public required Label MoneyProductionPrevious { get; init; }
    public required Label MoneyProductionGained { get; init; }
    public required Label MoneyMaxStoradePrevious { get; init; }
    public required Label MoneyMaxStoradeGained { get; init; }
    public required Label FuelProductionPrevious { get; init; }
    public required Label FuelProductionGained { get; init; }
    public required Label FuelMaxStoradePrevious { get; init; }
    public required Label FuelMaxStoradeGained { get; init; }

    /// <summary>Shows the level that the player has left behind.</summary>
    public required Label Towers { get; init; }

    public required SceneObject Sounds { get; init; }
}
