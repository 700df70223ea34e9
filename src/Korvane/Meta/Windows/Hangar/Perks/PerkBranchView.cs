/*
 * Shows one branch of a perk tree, either the player's own or the catalogue's. Init builds a
 * PerkSlotView for each place, so it has to come before a Show, which hands the branch's perks to
 * these views by index and then sets the emblem. Hide empties the places again. Places beyond the
 * end of a short branch are left as they are, so a Hide belongs between two showings.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class PerkBranchLayout : Behaviour
{
    public required IReadOnlyList<PerkSlotLayout> Slots { get; init; }

    /// <summary>For each slot, the connector in front of it.</summary>
    public required IReadOnlyList<BetweenerLayout?> Betweeners { get; init; }

    public required Image BranchIcon { get; init; }
    public Button? BranchInfoButton { get; init; }
}

public sealed class PerkBranchView(PerkBranchLayout layout)
{
    /// <summary>Null in a locked tree.</summary>
    public UserHelicopterPerkBranch? HelicopterPerkBranch { get; private set; }

    public List<PerkSlotView> Slots { get; } = [];

    public void Init()
    {
        // Zip stops at the shorter list, so a slot without a connector still needs a null entry.
        // With five slots and four entries, the fifth slot would get no view.
        Slots.AddRange(layout.Slots.Zip(layout.Betweeners, (slot, betweener) => new PerkSlotView(slot, betweener)));
        Slots.ForEach(slot => slot.Init());
    }

    /// <summary>
    /// Returns the pooled items but leaves the slots' event subscriptions, which Hide removes;
    /// PerkTreeView therefore hides its branches first.
    /// </summary>
    public void Cleanup()
    {
        Slots.ForEach(slot => slot.Cleanup());
        TooltipsService.Current?.UnsubscribeTooltips(layout.BranchInfoButton);
    }

    /// <summary>
    /// The branch must not have more perks than there are views in Slots, or the index goes out of
    /// range.
    /// </summary>
    public void Show(UserHelicopterPerkBranch branch)
    {
        layout.Owner.Active = true;
        HelicopterPerkBranch = branch;
        foreach (var (index, slot) in branch.SlotsSequence.Index())
            Slots[index].Show(slot);

        ShowEmblem(branch.GetStaticData().Visual);
    }

    /// <summary>
    /// The locked look. HelicopterPerkBranch isn't touched here and is null thanks to the Hide that
    /// went before.
    /// </summary>
    public void Show(PerkBranchParameters branch)
    {
        layout.Owner.Active = true;
        foreach (var (index, slot) in branch.Slots.Index())
            Slots[index].Show(slot);

        ShowEmblem(branch.Visual);
    }

    public void Hide()
    {
        layout.Owner.Active = false;
        Slots.ForEach(slot => slot.Hide());
        HelicopterPerkBranch = null;
    }

    private void ShowEmblem(string? visualKey)
    {
        // The old tooltip goes first, so that a branch without visual settings doesn't keep the
        // text of the one shown before it, and a repeated showing doesn't add a second one.
        TooltipsService.Instance.UnsubscribeTooltips(layout.BranchInfoButton);
        if (ResourceManager.FindSettings<PerkTreeBranchVisualSettings>(visualKey) is not { } settings)
        {
            Log.Warning($"Unavailable visual settings for perk branch: {visualKey}");
            return;
        }

        layout.BranchIcon.Sprite = settings.Icon;
        TooltipsService.Instance.SubscribeTextTooltip(layout.BranchInfoButton, settings.NameKey, settings.DescriptionKey);
    }
}
