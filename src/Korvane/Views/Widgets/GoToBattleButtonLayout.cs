namespace Korvane.Views;

/// <summary>The attack button with the price of the flight.</summary>
public sealed class GoToBattleButtonLayout : Behaviour
{
    public required HierarchyButton Button { get; init; }
    public required IReadOnlyList<Label> Costs { get; init; }

    public void SetInteractable(bool value) => Button.Interactable = value;

    public void SetEnabled(bool value) => Button.Enabled = value;

    public void SetCost(int value) => Costs.SetText(value.ToString());
}
