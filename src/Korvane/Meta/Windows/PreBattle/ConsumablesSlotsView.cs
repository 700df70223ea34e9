/*
 * Builds a view for each consumable slot of the player and keeps it in step with the selection
 * window. A tap opens ConsumablesWindow on the current slots; when that hides, its choice is
 * copied back by position and sent to the server. Locked slots are displayed but take no taps and
 * are left out of what is saved.
 */
using Korvane.Meta.Windows.Consumables;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>The row of consumables to take into the battle. A tap on a slot opens the window that fills them.</summary>
public sealed class ConsumablesSlotsView(SceneObject container) : IView
{
    private readonly List<ConsumableView> _slots = new(3);
    /// <summary>
    /// Parallel to _slots: index i in both lists is the same slot, so they must be filled and
    /// cleared together.
    /// </summary>
    private readonly List<string> _slotIds = new(3);

    public void Init() => FillContent();

    public void Update(float dt) { }

    public void Cleanup() => ClearContent();

    /// <summary>
    /// Appends to the lists without emptying them, so a refill needs ClearContent first.
    /// </summary>
    public void FillContent() => PlayerStateService.Instance.UserConsumablesService.ForeachSlots((slotId, slot) =>
    {
        var view = new ConsumableView(container);
        view.Init();
        view.SetLocked(slot.IsLocked, slot.StaticData.Requirement?.PlayerLevel ?? 0);
        if (!slot.IsLocked)
        {
            view.UpdateItem(slot.ItemId);
            view.EventClicked += OnSlotClicked;
        }

        _slots.Add(view);
        _slotIds.Add(slotId);
    });

    public void ClearContent()
    {
        foreach (var slot in _slots)
        {
            // Locked slots were never subscribed; removing an absent handler does nothing.
            slot.EventClicked -= OnSlotClicked;
            slot.Cleanup();
        }

        _slots.Clear();
        _slotIds.Clear();
    }

    public void SetEnabled(bool value) => _slots.ForEach(slot => slot.SetEnabled(value));

    /// <summary>The unlocked slots, each with its item or null.</summary>
    public Dictionary<string, string?> GetItemIdsBySlotId() => _slotIds.Zip(_slots, (id, view) => (Id: id, View: view))
        .Where(slot => !slot.View.IsLocked())
        .ToDictionary(slot => slot.Id, slot => slot.View.GetItem()?.Type);

    /// <summary>Tells the server what is on board.</summary>
    public void Save() => NetworkService.Current?.UpdateUserConsumables(GetItemIdsBySlotId(), null);

    private void OnSlotClicked(ConsumableView slot) =>
        WindowsService.Instance.ShowWindow<ConsumablesWindow>(WindowShowType.Default, _slots, slot).OnHideEvent += OnWindowHidden;

    private void OnWindowHidden(WindowView window)
    {
        window.OnHideEvent -= OnWindowHidden;
        var chosen = ((ConsumablesWindow)window).GetSlots();
        // The copy pairs slots by index. If the counts differ, say 3 chosen against a row since
        // cleared to 0, nothing is copied or saved.
        if (chosen.Count != _slots.Count)
            return;

        for (var i = 0; i < chosen.Count; i++)
            _slots[i].UpdateFrom(chosen[i]);
        Save();
    }
}
