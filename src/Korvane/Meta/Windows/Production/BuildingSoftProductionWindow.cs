/*
 * Adds collecting to ProductionWindow: the button sends the request through the generator, and
 * both value changes and collections refresh the display. OnGeneratorValueChanged decides whether
 * there is anything to collect.
 */
namespace Korvane.Meta.Windows.Production;

public sealed class BuildingSoftProductionLayout : ProductionLayout
{
    public required IReadOnlyList<Button?> SoftTooltipButtons { get; init; }
    public required Button CollectButton { get; init; }
}

/// <summary>The window of the building that keeps its coins until the player collects them.</summary>
public sealed class BuildingSoftProductionWindow() : ProductionWindow<BuildingSoftProductionLayout>(StaticItems.CurrencySoft)
{
    protected override (Button, Action)[] Bindings => [.. base.Bindings, (Layout.CollectButton, OnCollectClick)];

    /// <summary>
    /// The limit of the player's own coins, which is separate from what the building can hold
    /// uncollected.
    /// </summary>
    protected override int MaxCapacity => UserItemsService.Instance[Generator.ItemType].MaxValue;

    protected override string CapacityText => Generator.Capacity.ToString();

    protected override IReadOnlyList<Button?> TooltipButtons => Layout.SoftTooltipButtons;

    protected override string GetPrefabPath() => ResourcesList.UiBuildingSoftProductionWindow;

    protected override void OnShow()
    {
        base.OnShow();
        Generator.EventCollect += OnGeneratorValueChanged;
    }

    protected override void OnHide()
    {
        base.OnHide();
        Generator.EventCollect -= OnGeneratorValueChanged;
    }

    protected override void OnGeneratorValueChanged()
    {
        base.OnGeneratorValueChanged();
        Layout.CollectButton.Interactable = Generator.CanCollect() && Generator.GetCollectedValue() > 0;
    }

    private void OnCollectClick()
    {
        if (Generator.GetCollectedValue() <= 0)
            return;

        // Blocks a second request until the answer comes. Interactable is left to the generator's
        // events, so the two conditions do not overwrite each other.
        Layout.CollectButton.Enabled = false;
        Generator.Collect(_ =>
        {
            // The answer can come after the window has closed, when its layout should no longer be
            // touched.
            if (IsOpen)
                Layout.CollectButton.Enabled = true;
        });
    }
}
