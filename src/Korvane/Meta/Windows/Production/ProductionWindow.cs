/*
 * Shows a building's output, limits and current fill, leaving the choice of limit, text format and
 * tooltip buttons to the derived windows. OnInit takes the building from the arguments and its
 * generator from the building; OnShow fills the labels and then listens to the generator until
 * OnHide. OnInit has to come first, because the Generator and Building properties throw while
 * their fields are null.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Production;

public abstract class ProductionLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }
    public required Label BuildingName { get; init; }
    public required Label ProductionPerHourValue { get; init; }
    public required Label MaxCapacityValue { get; init; }
    public required Label GenerationValue { get; init; }
    public required Slider GenerationSlider { get; init; }
}

/// <summary>What a building produces and how much it holds. Its argument is the <see cref="BuildingView"/>.</summary>
public abstract class ProductionWindow<TLayout>(string itemType) : BoundWindow<TLayout> where TLayout : ProductionLayout
{
    private BuildingView? _buildingView;
    private IGenerator? _generator;

    protected IGenerator Generator => _generator ?? throw new InvalidOperationException("The building produces nothing.");

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, Close), (Layout.CloseBack, Close)];

    /// <summary>The most that the player can hold.</summary>
    protected abstract int MaxCapacity { get; }

    protected abstract string CapacityText { get; }

    protected abstract IReadOnlyList<Button?> TooltipButtons { get; }

    private BuildingView Building => _buildingView ?? throw new InvalidOperationException("The window was given no building.");

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // There must be at least one argument. One of another type becomes null here, and Building
        // then throws on the next line with a message that says so.
        _buildingView = args[0] as BuildingView;
        _generator = Building.GetGenerator();
    }

    protected override void OnShow()
    {
        Generator.EventValueChanged += OnGeneratorValueChanged;
        // The event reports later changes only, so the present value is shown by a direct call.
        OnGeneratorValueChanged();
        Layout.BuildingName.Text = Building.UserBuilding.GetStaticData().VisualParameters?.Name ?? "";
        Layout.MaxCapacityValue.Text = UiUtils.GetValueString(MaxCapacity);
        Layout.ProductionPerHourValue.Text = UiUtils.GetValueString(Generator.GetQuantityPerHour());
        base.OnShow();

        foreach (var button in TooltipButtons)
            TooltipsService.Instance.SubscribeItemTooltip(button, UserItemsService.Instance[itemType]);
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Uses the field, because the property would throw here if the building had no generator.
        _generator?.EventValueChanged -= OnGeneratorValueChanged;
        TooltipsService.Current?.UnsubscribeTooltips(TooltipButtons);
    }

    protected virtual void OnGeneratorValueChanged()
    {
        var (value, capacity) = (Generator.ItemValue, Generator.Capacity);
        Layout.GenerationValue.Text = Counts.OutOf(UiUtils.GetValueString(value), CapacityText);
        // The cast comes before the division, which would otherwise drop the fraction: 250 of 1000
        // gives 0.25 and not 0. A capacity of 0 leaves the slider empty instead of dividing by it.
        Layout.GenerationSlider.Value = capacity > 0 ? (float)value / capacity : 0;
    }
}
