namespace Korvane.Play.Windows;

public sealed class SwitchHelicopterLayout : HelicopterChoiceLayout
{
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required Label AttemptsValue { get; init; }
    public required Button LeaveButton { get; init; }
    public required Button BuyButton { get; init; }
    public required GoToBattleButtonLayout GoButton { get; init; }

    /// <summary>The attack button of a league battle, where a switch is free.</summary>
    public required HierarchyButton GoButtonNoPrice { get; init; }
}
