/*
 * Lays a perk tree's slot levels and chests out along a fixed row of bars. Show and ShowLock both
 * set the bars' ranges through ShowBars first, since AddChest looks up the bar whose range holds
 * the chest's level. The bars are reused, but chests are made for each tree and only Hide removes
 * them, so Hide belongs between two trees. Clicks on chests leave through EventChestClick.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class ExperienceBarsLayout : Behaviour
{
    /// <summary>From the left; at least one for each slot of the longest branch.</summary>
    public required IReadOnlyList<ExperienceBarLayout> ExperienceBarLayout { get; init; }

    public required Label LevelValueHelicopter { get; init; }
    public required SceneObject Chests { get; init; }
}

/// <summary>The helicopter's levels as a row of bars that end where the tree's slots open, with the chests along them.</summary>
public sealed class ExperienceBarsView(ExperienceBarsLayout layout) : IView<ExperienceBarsLayout>
{
    private readonly List<ExperienceBarView> _bars = [.. layout.ExperienceBarLayout.Select(bar => new ExperienceBarView(bar))];
    private readonly List<PerkChestView> _chests = [];

    public event Action<PerkChestView>? EventChestClick;

    public ExperienceBarsLayout Layout => layout;

    public void Init() { }

    public void Cleanup() { }

    public void Update(float dt) { }

    public void Show(UserHelicopterPerkTree perkTree, int helicopterLevel)
    {
        ShowBars(perkTree.GetStaticData(), helicopterLevel, perkTree.GetHelicopterData()?.Type ?? "");
        foreach (var chest in perkTree.Chests.Values)
            AddChest(chest.GetStaticData(), bar => new(chest, layout.Chests, bar));

        layout.LevelValueHelicopter.Owner.Active = true;
        layout.LevelValueHelicopter.Text = helicopterLevel.ToString();
    }

    public void ShowLock(PerkTreeParameters perkTree, string helicopterType)
    {
        ShowBars(perkTree, level: 0, helicopterType);
        foreach (var chest in perkTree.Chests.Values)
            AddChest(chest, bar => new(chest, layout.Chests, bar));

        layout.LevelValueHelicopter.Owner.Active = false;
    }

    public void Hide()
    {
        _bars.ForEach(bar => bar.Hide());
        foreach (var chest in _chests)
        {
            // Cleared before Cleanup gives the layout back to its pool, so a reused button does
            // not raise the event for the old chest.
            chest.Layout.Button.ClearListeners();
            chest.Cleanup();
        }

        _chests.Clear();
    }

    private void ShowBars(PerkTreeParameters perkTree, int level, string helicopterType)
    {
        var used = 0;
        var previous = 0;
        // Each bar starts where the last one ended, so levels must rise from slot to slot. Slots
        // at 3 and 7 give bars 0 to 3 and 3 to 7; at level 5 the first is full and the second is
        // half full.
        foreach (var slot in perkTree.GetBranchWithMaxSlots()?.Slots ?? [])
        {
            _bars[used++].Show(level, slot.Requirement.HelicopterLevel, previous);
            previous = slot.Requirement.HelicopterLevel;
        }

        // Also keeps the division below from dividing by zero.
        if (used == _bars.Count)
            return;

        // The bars that are left share the levels beyond the last slot.
        var maxLevel = StaticDataService.Instance.HelicoptersService.MaxLevelHelicopters.GetValueOrDefault(helicopterType);
        // With five bars, two of them used up to level 7, and a maximum of 22, the step is (22 -
        // 7) / 3 = 5 and the bars end at 12, 17 and 22.
        var step = (maxLevel - previous) / (_bars.Count - used);
        foreach (var bar in _bars[used..])
        {
            bar.ShowFake(level, previous + step, previous);
            previous += step;
        }
    }

    private void AddChest(PerkTreeChestParameters record, Func<ExperienceBarView, PerkChestView> create)
    {
        var level = record.Requirements.HelicopterLevel;
        // The lower end is excluded and the upper included, so a chest at level 7 belongs to the
        // bar 3 to 7 and not to the one after it. A chest that fits no bar is logged and left out.
        if (_bars.Find(bar => bar.Active && bar.Min < level && level <= bar.Max) is not { } under)
        {
            Log.Error($"Interval error in chest {record.ChestId}");
            return;
        }

        var chest = create(under);
        chest.Layout.Button.Clicked += () => EventChestClick?.Invoke(chest);
        _chests.Add(chest);
    }
}
