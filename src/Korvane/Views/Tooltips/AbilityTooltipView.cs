/*
 * Builds a tooltip with the ability's name as its title and a row for each perk level that has
 * parameters. The constructor does the whole job, and the pooled rows go back in the inherited
 * Cleanup.
 */
namespace Korvane.Views;

public sealed class AbilityTooltipLayout : RowsTooltipLayout
{
    public required Label Title { get; init; }
}

public sealed class AbilityTooltipValueLayout : Behaviour
{
    public required Label Title { get; init; }
    public required Label Description { get; init; }
}

/// <summary>Lists what an ability does at each level of its perk.</summary>
public sealed class AbilityTooltipView : RowsTooltipView
{
    public AbilityTooltipView(AbilityTooltipLayout layout, string abilityId, PerkSlotParameters perkSlot)
        : base(TooltipType.Ability, layout, ResourcesList.UiAbilityTooltipValue, ResourcesList.UiTaskTooltipSeparator)
    {
        var abilities = StaticDataService.Instance.AbilitiesService;
        layout.Title.Text = abilities.AbilityForId(abilityId)?.Name ?? "";
        foreach (var levelIndex in perkSlot.LevelsSequence)
        {
            // A level without parameters is skipped before AddRow, so it leaves neither a blank
            // row nor a stray separator.
            if (perkSlot.GetLevelParametersForLevelIndex(levelIndex) is not { } level)
                continue;

            var row = AddRow<AbilityTooltipValueLayout>();
            row.Title.Text = LocalizationService.FormattedStringWithKey("ui_level_value", levelIndex);
            // Each level names its own ability, so the description can differ from that of the
            // ability in the title.
            row.Description.Text = abilities.AbilityForId(level.AbilityId)?.Description ?? "";
        }

        LimitWidth();
    }
}
