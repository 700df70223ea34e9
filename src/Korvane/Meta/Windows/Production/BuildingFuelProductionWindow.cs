/*
 * Fits ProductionWindow to fuel, with the generator's capacity serving both as the player's limit
 * and as the end of the slider.
 */
namespace Korvane.Meta.Windows.Production;

public sealed class BuildingFuelProductionLayout : ProductionLayout
{
    public required IReadOnlyList<Button?> FuelTooltipButtons { get; init; }
}

/// <summary>The window of the building that fills the player's own fuel store.</summary>
public sealed class BuildingFuelProductionWindow() : ProductionWindow<BuildingFuelProductionLayout>(StaticItems.Fuel)
{
    protected override int MaxCapacity => Generator.Capacity;

    /// <summary>
    /// Formatted as the base formats MaxCapacity, so the same number reads alike in both labels.
    /// </summary>
    protected override string CapacityText => UiUtils.GetValueString(Generator.Capacity);

    protected override IReadOnlyList<Button?> TooltipButtons => Layout.FuelTooltipButtons;

    protected override string GetPrefabPath() => ResourcesList.UiBuildingFuelProductionWindow;
}
