/*
 * Offers the towers that fit a chosen slot and opens a tower window for the one tapped. Show and
 * Hide open and close the panel, and the tabs switch between new and stashed towers. Each of these
 * changes leads to Rebuild, which throws the old items away and makes new ones from SlotView and
 * VisualState, so both have to be set before it runs. The build tab and the item tap are virtual
 * so that a derived panel can change them.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Towers;

namespace Korvane.Meta.Windows.Hud;

public sealed class CreateTowerLayout : Behaviour
{
    public required ScrollView TowerScroll { get; init; }
    public required Button BuildButton { get; init; }
    public required Button StashButton { get; init; }

    /// <summary>Shown on an empty stash tab.</summary>
    public required Label StashMessage { get; init; }
}

/// <summary>The panel that offers towers for a free slot: new ones on one tab, stashed ones on the other.</summary>
public class CreateTowerView : IView<CreateTowerLayout>
{
    private bool _show;

    public CreateTowerView(CreateTowerLayout layout)
    {
        Layout = layout;
        // Matches _show, which starts as false.
        layout.Owner.Active = false;
    }

    public enum VisualStates
    {
        None,
        Build,
        Stash,
    }

    public CreateTowerLayout Layout { get; }

    public SlotView? SlotView { get; private set; }

    /// <summary>
    /// Items come in through Add and go out through ClearTowers, which keeps the click
    /// subscriptions in step with the list.
    /// </summary>
    public List<ITowerItem> Towers { get; } = [];

    /// <summary>The open tab.</summary>
    public VisualStates VisualState { get; private set; }

    public virtual void Init()
    {
        Layout.BuildButton.Clicked += OnBuildClick;
        Layout.StashButton.Clicked += OnStashClick;
    }

    public void Update(float dt) { }

    public virtual void Cleanup()
    {
        Layout.BuildButton.Clicked -= OnBuildClick;
        Layout.StashButton.Clicked -= OnStashClick;
    }

    /// <summary>Opens on the build tab; a panel that is open already keeps its tab.</summary>
    public void Show(SlotView slotView)
    {
        // Tapping the slot that is already chosen changes nothing and keeps the items.
        if (slotView == SlotView)
            return;

        SlotView?.Unselect();
        SlotView = slotView;
        slotView.Select();
        // Refills the open tab for the new slot. In a closed panel VisualState is None, so this
        // only clears, and OnBuildClick below does the filling.
        Rebuild();
        if (_show)
            return;

        _show = true;
        Layout.Owner.Active = true;
        OnBuildClick();
    }

    public void Hide()
    {
        if (!_show)
            return;

        // Leaves no tab open, so that the Rebuild in the next Show makes no items before the build
        // tab is chosen.
        VisualState = VisualStates.None;
        _show = false;
        Layout.Owner.Active = false;
        ClearTowers();
        SlotView?.Unselect();
        // Without this, Show would take the same slot for one already open and return early.
        SlotView = null;
    }

    protected virtual void OnBuildClick() => OpenTab(VisualStates.Build);

    protected virtual void OnTowerItemClick(ITowerItem tower)
    {
        if (SlotView is not { } slot)
            return;

        SoundsService.PlaySound(SoundsService.SoundsLayout.SelectCreatePanelTower);
        var window = WindowsService.Instance.ShowWindow<TowerInfoWindow>(WindowShowType.Default);
        // The kind of item decides what the window offers: a new tower, one whose requirements are
        // not met, or the player's own stashed one.
        switch (tower)
        {
            case TowerNormalItemView:
                window.ShowNewTower(slot, tower.Tower.Id);
                break;
            case TowerLockedItemView:
                window.ShowUnavailableTower(slot, tower.Tower.Id);
                break;
            case TowerStashItemView stashed:
                window.ShowStashTower(slot, stashed.UserTower);
                break;
        }
    }

    private void OnStashClick() => OpenTab(VisualStates.Stash);

    private void OpenTab(VisualStates tab)
    {
        VisualState = tab;
        // The button of the open tab cannot be pressed again.
        Layout.BuildButton.Interactable = tab != VisualStates.Build;
        Layout.StashButton.Interactable = tab != VisualStates.Stash;
        Rebuild();
    }

    private void Rebuild()
    {
        ClearTowers();
        if (VisualState == VisualStates.Build)
            ShowBuild();
        else if (VisualState == VisualStates.Stash)
            ShowStash();
    }

    private void ClearTowers()
    {
        // Hidden at every rebuild, so the message does not stay behind on the build tab.
        Layout.StashMessage.Owner.Active = false;
        foreach (var item in Towers)
        {
            item.EventTowerClick -= OnTowerItemClick;
            item.Cleanup();
        }

        Towers.Clear();
    }

    private void ShowBuild()
    {
        foreach (var tower in StaticDataService.Instance.TowersService.ConstructionSequence.Where(FitsSlot))
            Add(CreateTowerItem(tower));
    }

    private void ShowStash()
    {
        var towers = PlayerStateService.Instance.UserTowersService;
        foreach (var id in towers.AllTowerId())
        {
            // Ids without a tower fail the pattern as well, so no separate null check is needed.
            if (towers.TowerForId(id) is { Place: UserTowerPlace.inStash } tower && FitsSlot(tower.GetStaticData()))
                Add(new TowerStashItemView(tower, Layout.TowerScroll.Content));
        }

        // Works as a test for an empty stash because ClearTowers emptied the list just before.
        // Stashed towers that do not fit the slot are not counted, so the message can appear while
        // the stash holds some.
        Layout.StashMessage.Owner.Active = Towers.Count == 0;
    }

    /// <summary>
    /// False when there is no slot, when the slot has no static data or when the tower has no
    /// requirements to name its slot type.
    /// </summary>
    private bool FitsSlot(TowerParameters tower) =>
        SlotView?.UserSlot.GetStaticData() is { } slot && tower.RequirementParameters?.HasType(slot.SlotType) == true;

    /// <summary>
    /// A null result from the check stands for requirements that are met; anything else gives a
    /// locked item, which is still shown and can be tapped.
    /// </summary>
    private ITowerItem CreateTowerItem(TowerParameters tower) =>
        Requirements.CheckRequirements(tower.RequirementParameters) is null
            ? new TowerNormalItemView(tower, Layout.TowerScroll.Content)
            : new TowerLockedItemView(tower, Layout.TowerScroll.Content);

    private void Add(ITowerItem item)
    {
        item.Init();
        item.EventTowerClick += OnTowerItemClick;
        Towers.Add(item);
    }
}
