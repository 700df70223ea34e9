/*
 * Turns the expected rewards of a difficulty into rows with an icon, a name and a range from
 * minimum to maximum. The constructor fills the tooltip, and the base class owns the pooled rows
 * until Cleanup.
 */
namespace Korvane.Views;

public sealed class PrebattleResultsTooltipLayout : RowsTooltipLayout
{
    public required Label Title { get; init; }
}

public sealed class PrebattleResultsTooltipValueLayout : Behaviour
{
    public Image? Icon { get; init; }
    public required Label Title { get; init; }
    public required Label Range { get; init; }
}

/// <summary>Lists the rewards to expect from a win at a difficulty.</summary>
public sealed class PrebattleResultsTooltipView : RowsTooltipView
{
    public PrebattleResultsTooltipView(PrebattleResultsTooltipLayout layout, int difficulty)
        : base(
            TooltipType.PrebattleResults, layout,
            ResourcesList.UiPrebattleResultsTooltipValue, ResourcesList.UiPrebattleResultsTooltipSeparator)
    {
        // A difficulty without parameters or rewards yields an empty list, and so a tooltip with
        // no rows.
        foreach (var (itemId, min, max) in DifficultyService.Instance.GetParameters(difficulty)?.ExpectedRewards ?? [])
        {
            var visual = StaticDataService.Instance.ItemsService.ItemForId(itemId)?.VisualParameters;
            var row = AddRow<PrebattleResultsTooltipValueLayout>();
            // An item without visuals still gets its row and range, with no sprite and an empty
            // name. The row prefab may also lack an icon.
            row.Icon?.Sprite = visual?.VisualSettings?.IconRequirement;
            row.Range.Text = LocalizationService.FormattedStringWithKey("ui_prebattle_min_max_value", min, max);
            row.Title.Text = visual?.Name ?? "";
        }

        LimitWidth();
    }
}
