/*
 * Lets the player move consumables between a catalogue list and a few slots. OnInit copies the
 * opener's cells into _slots, lists the catalogue in _items, works out the free slot and the
 * groups taken, and then makes the first selection. A tap on a slot is turned into a tap on the
 * matching list entry, so OnItemClicked is the single place that updates highlights, description
 * and buttons. Use and Remove both go through ChangeSlot, which recomputes the shared state and
 * then calls OnItemClicked again to show it.
 */
namespace Korvane.Meta.Windows.Consumables;

/// <summary>
/// Fills the consumable slots, with at most one item of each group. Its arguments are the opener's cells and the one that was
/// tapped; it works on copies, which the opener reads back when the window hides.
/// </summary>
public sealed class ConsumablesWindow : BoundWindow<ConsumablesWindowLayout>
{
    private readonly List<ConsumableView> _slots = new(3);
    private readonly List<ConsumableView> _items = new(3);
    /// <summary>
    /// Derived from _slots, as is _emptySlot; both must be recomputed after a slot changes, because
    /// UpdateButton trusts them.
    /// </summary>
    private readonly HashSet<string> _groupsInSlots = [];
    private ConsumableView? _selectedItem;
    /// <summary>
    /// The slot that holds the selected item, or null when no slot does.
    /// </summary>
    private ConsumableView? _selectedSlot;
    private ConsumableView? _emptySlot;

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, OnClose),
        (Layout.CloseBack, OnClose),
        (Layout.UseButton, OnUseButtonClicked),
        (Layout.RemoveButton, OnRemoveButtonClicked),
    ];

    protected override bool HidesHud => false;

    /// <summary>
    /// Hands out the live list, which OnCleanup empties, so it has to be read before then.
    /// </summary>
    public IReadOnlyList<ConsumableView> GetSlots() => _slots;

    public void OnClose() => Close();

    protected override string GetPrefabPath() => ResourcesList.UiConsumablesWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // A missing or mistyped argument gives a window without slots. The slots come first
        // because FillContent looks in them to mark the entries in use, and the selection comes
        // last because it needs all the rest.
        FillSlots(args.ElementAtOrDefault(0) as List<ConsumableView> ?? []);
        FillContent();
        UpdateEmptySlot();
        UpdateGroupsInSlots();
        SelectFromSlot(args.ElementAtOrDefault(1) as ConsumableView);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // The scroll target is computed from the position of a cell, which must be laid out first.
        UiLayouts.RebuildNow();
        UpdateScroll();
    }

    protected override void OnCleanup()
    {
        Release(_slots, OnSlotClicked);
        Release(_items, OnItemClicked);
    }

    private static void Release(List<ConsumableView> cells, Action<ConsumableView> onClicked)
    {
        foreach (var cell in cells)
        {
            cell.EventClicked -= onClicked;
            cell.Cleanup();
        }

        cells.Clear();
    }

    /// <summary>
    /// Compares item types rather than cells, so a slot and a list entry of the same consumable
    /// find each other; an empty cell matches nothing.
    /// </summary>
    private static ConsumableView? GetViewWithItem(List<ConsumableView> cells, ConsumableView? cell) =>
        cell?.GetItem() is { } item ? cells.Find(other => other.GetItem()?.Type == item.Type) : null;

    private void FillSlots(List<ConsumableView> originals)
    {
        foreach (var original in originals)
        {
            var slot = new ConsumableView(Layout.SlotsContainer);
            slot.Init(original);
            slot.EventClicked += OnSlotClicked;
            _slots.Add(slot);
        }
    }

    private void FillContent() => ConsumablesService.Instance.ConsumablesConfigParameters.ForeachConsumablesItem((itemId, _) =>
    {
        var cell = new ConsumableView(Layout.Content);
        cell.Init();
        cell.UpdateItem(itemId);
        cell.EventClicked += OnItemClicked;
        cell.SetInUse(GetViewWithItem(_slots, cell) is not null);
        _items.Add(cell);
    });

    private void UpdateEmptySlot() => _emptySlot = _slots.Find(slot => slot.GetItem() is null && !slot.IsLocked());

    private void UpdateGroupsInSlots()
    {
        _groupsInSlots.Clear();
        _groupsInSlots.UnionWith(_slots.Select(slot => slot.GetGroup()?.GroupId).OfType<string>());
    }

    private void SelectFromSlot(ConsumableView? slot)
    {
        // An empty slot has no matching entry, so tapping it selects the first of the list; with
        // an empty list nothing happens.
        if ((GetViewWithItem(_items, slot) ?? _items.FirstOrDefault()) is { } cell)
            OnItemClicked(cell);
    }

    private void OnSlotClicked(ConsumableView slot)
    {
        SelectFromSlot(slot);
        UpdateScroll();
    }

    private void OnItemClicked(ConsumableView cell)
    {
        // Switched off before the new one is switched on, so selecting the same cell again leaves
        // it highlighted.
        _selectedItem?.Select(false);
        _selectedItem = cell;
        cell.Select(true);
        // Must precede the two updates, which read _selectedSlot.
        SelectSlot(GetViewWithItem(_slots, cell));
        UpdateDescription(cell);
        UpdateButton(cell);
    }

    private void SelectSlot(ConsumableView? slot)
    {
        _selectedSlot?.Select(false);
        _selectedSlot = slot;
        slot?.Select(true);
    }

    private void UpdateDescription(ConsumableView cell)
    {
        if (cell.GetItem() is not { } item)
            return;

        Layout.Count.Text = item.Value.ToString();
        Layout.Name.Text = item.Visual?.Name ?? "";
        Layout.Description.Text = item.Visual?.Description ?? "";
        Layout.Group.Text = cell.GetGroup()?.VisualParameters.Name ?? "";
        Layout.Icon.Sprite = cell.GetVisualSettings()?.IconReward;
        Layout.GroupBack.Sprite = cell.GetGroupVisualSettings()?.BigBack;
        Layout.Inactive.Active = item.Value == 0;
        Layout.Inuse.Active = _selectedSlot is not null;
    }

    private void UpdateButton(ConsumableView cell)
    {
        // The conditions exclude each other, so exactly one of the four objects is active. A lack
        // of room outranks a taken group: an item outside the slots whose group is taken shows
        // AlreadyInUseLabel only while a slot is free.
        var inSlot = _selectedSlot is not null;
        var hasRoom = _emptySlot is not null;
        var inGroup = cell.GetGroup() is { } group && _groupsInSlots.Contains(group.GroupId);
        Layout.RemoveButton.Owner.Active = inSlot;
        Layout.NoSlotsLabel.Active = !inSlot && !hasRoom;
        Layout.AlreadyInUseLabel.Active = !inSlot && hasRoom && inGroup;
        Layout.UseButton.Owner.Active = !inSlot && hasRoom && !inGroup;
        // With none in stock the button is still shown but cannot be pressed.
        Layout.UseButton.Interactable = cell.GetItem()?.Value > 0;
    }

    private void UpdateScroll()
    {
        // The cell's left edge is its position plus the rectangle's offset from it. At position
        // 300 with offset -50 and padding 20 the target is 230, which keeps the padding visible.
        if (_selectedItem?.GetRectTransform() is { } cell)
            Layout.ScrollRect.ScrollTo(cell.LocalPosition.X + cell.Rect.X - Layout.ContentLayoutGroup.Padding.Left);
    }

    private void OnUseButtonClicked() => ChangeSlot(_emptySlot, _selectedItem);

    private void OnRemoveButtonClicked() => ChangeSlot(_selectedSlot, null);

    private void ChangeSlot(ConsumableView? slot, ConsumableView? content)
    {
        if (slot is null || _selectedItem is null)
            return;

        // This copies the lock as well; entries of the list are unlocked and null counts as
        // unlocked, so the slot stays usable.
        slot.UpdateFrom(content);
        _selectedItem.SetInUse(content is not null);
        // Both have to be current before OnItemClicked picks the buttons from them.
        UpdateGroupsInSlots();
        UpdateEmptySlot();
        OnItemClicked(_selectedItem);

        // The button that undoes this has come under the pointer.
        UiPointer.IgnoreSecondClick();
    }
}
