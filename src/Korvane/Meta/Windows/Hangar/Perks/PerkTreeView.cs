/*
 * Shows a whole perk tree by passing its branches, by index, to views built once in Init, and
 * feeding the level bars and the extra bonus from the same tree. Show takes the player's tree and
 * ShowLock looks up the catalogue's by helicopter type; both go through Prepare, which hides the
 * last tree and decides what is visible. Init has to come first, as there are no branch views
 * before it.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class PerkTreeLayout : Behaviour
{
    /// <summary>At least as many as the largest tree has.</summary>
    public required IReadOnlyList<PerkBranchLayout> Branches { get; init; }

    public required ExperienceBarsLayout ExperienceBarsLayout { get; init; }
    public required ExtraBonusLayout extraBonusLayout { get; init; }
}

/// <summary>A helicopter's perks, level bars and mastery: the player's own, or the catalogue's in their locked look.</summary>
public sealed class PerkTreeView(PerkTreeLayout layout)
{
    private readonly List<PerkBranchView> _branches = [];
    private readonly ExperienceBarsView _experienceBars = new(layout.ExperienceBarsLayout);
    private readonly ExtraBonusView _extraBonus = new(layout.extraBonusLayout);

    /// <summary>
    /// The live list, empty until Init has run; its views stay the same from one tree to the next.
    /// </summary>
    public List<PerkBranchView> GetBranches() => _branches;

    public ExperienceBarsView GetExperienceBars() => _experienceBars;

    public void Init()
    {
        _branches.AddRange(layout.Branches.Select(branch => new PerkBranchView(branch)));
        _branches.ForEach(branch => branch.Init());
        _experienceBars.Init();
    }

    public void Cleanup()
    {
        // Hiding first is what detaches the slots from the player's data; the branches' own
        // Cleanup doesn't do that.
        Hide();
        _branches.ForEach(branch => branch.Cleanup());
        _experienceBars.Cleanup();
        _extraBonus.Cleanup();
    }

    public void Show(UserHelicopterPerkTree? perkTree)
    {
        // Prepare also runs for null, so passing no tree clears the last one and switches the
        // layout off.
        Prepare(perkTree?.GetStaticData());
        if (perkTree is null)
            return;

        foreach (var (index, branch) in perkTree.BranchesSequence.Index())
            _branches[index].Show(branch);

        // Level 0 stands in when the helicopter's data or its levelling parameters are missing.
        _experienceBars.Show(perkTree, perkTree.GetHelicopterData()?.LevelingParameters?.Level ?? 0);
        if (perkTree.GetStaticData().ExtraBonus is not null)
            _extraBonus.Show(perkTree);
    }

    /// <summary>
    /// A type without a perk tree leaves the layout switched off.
    /// </summary>
    public void ShowLock(string helicopterType)
    {
        var perkTree = PerksTreeService.Instance.GetPerkTreeForHelicopterType(helicopterType);
        Prepare(perkTree);
        if (perkTree is null)
            return;

        foreach (var (index, branch) in perkTree.Branches.Index())
            _branches[index].Show(branch);

        _experienceBars.ShowLock(perkTree, helicopterType);
        if (perkTree.ExtraBonus is not null)
            _extraBonus.ShowLock(perkTree, helicopterType);
    }

    public void Hide()
    {
        _branches.ForEach(branch => branch.Hide());
        _experienceBars.Hide();
        _extraBonus.Hide();
    }

    /// <summary>
    /// Hide clears branches that the next tree may not fill: after a tree of four, a tree of three
    /// would otherwise leave the fourth visible. Both switches are false for a null tree.
    /// </summary>
    private void Prepare(PerkTreeParameters? perkTree)
    {
        Hide();
        layout.Owner.Active = perkTree is not null;
        layout.extraBonusLayout.Owner.Active = perkTree?.ExtraBonus is not null;
    }
}
