/*
 * Shows the mastery bonus of a perk tree as a current/needed count, an icon and a tooltip. Show
 * follows an owned tree and redraws on each of its updates, while ShowLock draws a locked tree
 * once. Both end in ShowValues. Hide drops the followed tree, so it has to come before Show is
 * given another.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class MasteryStateLayout : Behaviour
{
    public required Label Value { get; init; }
    public required Image Icon { get; init; }
}

public sealed class ExtraBonusLayout : Behaviour
{
    public required MasteryStateLayout Inactive { get; init; }
    public required MasteryStateLayout Activated { get; init; }
    public required Button Button { get; init; }
}

/// <summary>How near a helicopter is to mastery, and what that gives.</summary>
public sealed class ExtraBonusView(ExtraBonusLayout layout) : IView<ExtraBonusLayout>
{
    /// <summary>
    /// The tree whose update event Refresh is attached to, or null when none is followed.
    /// </summary>
    private UserHelicopterPerkTree? _perkTree;

    public ExtraBonusLayout Layout => layout;

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup()
    {
        Hide();
        TooltipsService.Current?.UnsubscribeTooltip(layout.Button);
    }

    public void Show(UserHelicopterPerkTree perkTree)
    {
        _perkTree = perkTree;
        perkTree.EventPerkTreeUpdated += Refresh;
        Refresh();
    }

    /// <summary>
    /// Stores and subscribes to nothing: the count stays at 0, and the needed value is looked up by
    /// helicopter type.
    /// </summary>
    public void ShowLock(PerkTreeParameters perkTree, string helicopterType) =>
        ShowValues(perkTree.ExtraBonus, 0, perkTree.GetExtraBonusValueNeed(helicopterType), activated: false);

    public void Hide()
    {
        _perkTree?.EventPerkTreeUpdated -= Refresh;
        _perkTree = null;
    }

    private void Refresh()
    {
        if (_perkTree is not { } tree)
            return;

        var bonus = tree.GetStaticData().ExtraBonus;
        ShowValues(bonus, tree.GetExtraBonusValueCurrent(), tree.ExtraBonusValueNeed, activated: tree.ExtraBonus);
    }

    private void ShowValues(PerkTreeExtraBonusParameters? bonus, int current, int need, bool activated)
    {
        var icon = ResourceManager.FindSettings<PerkTreeExtraBonusVisualSettings>(bonus?.Visual)?.Icon;
        // Both variants get the same text, such as 3/10, and the same icon, so whichever is
        // switched on below is up to date.
        foreach (var state in (ReadOnlySpan<MasteryStateLayout>)[layout.Inactive, layout.Activated])
        {
            state.Value.Text = $"{current}/{need}";
            state.Icon.Sprite = icon;
        }

        layout.Activated.Owner.Active = activated;
        layout.Inactive.Owner.Active = !activated;

        var ability = StaticDataService.Instance.AbilitiesService.AbilityForId(bonus?.AbilityId);
        // Done on each redraw, since the tooltip is handed the activated flag as a plain value
        // that changes when mastery is reached.
        TooltipsService.Instance.SubscribeInfoTooltip(
            layout.Button,
            ability?.Name ?? "",
            ability?.Description ?? "",
            LocalizationService.StringWithKey("ui_text_activated"),
            LocalizationService.StringWithKey("ui_text_activation_description"),
            activated);
    }
}
