/*
 * Fills the slots of a panel with the amounts and icons of a fixed set of blueprint items. The
 * items are looked up once, at construction; Init and Cleanup attach and detach one shared
 * handler, so a change to any item redraws every slot.
 */
namespace Korvane.Views;

/// <summary>The three lists are matched by index.</summary>
public sealed class SchemesResourcePanelLayout : Behaviour
{
    public required IReadOnlyList<Label> ItemsValue { get; init; }
    public required IReadOnlyList<Image> ItemsIcons { get; init; }
    public required IReadOnlyList<Button?> ItemsButtons { get; init; }
}

/// <summary>The blueprints that perks are researched with.</summary>
public sealed class SchemesResourcePanelView(SchemesResourcePanelLayout layout) : IView<SchemesResourcePanelLayout>
{
    private const string NoValue = "--";

    private static readonly string[] Blueprints = ["blueprint_equip_01", "blueprint_equip_02", "blueprint_equip_03"];

    /// <summary>
    /// An id without an item is dropped here, and those after it move up a slot: without the
    /// second, the third takes index 1.
    /// </summary>
    private readonly List<UserItem> _items = [.. Blueprints.Select(UserItemsService.Instance.ItemForType).OfType<UserItem>()];

    public SchemesResourcePanelLayout Layout => layout;

    public void Init()
    {
        foreach (var item in _items)
            item.EventUserItemUpdated += RefreshItemsValue;
        RefreshItemsValue();

        // Zip stops at the shorter list, so buttons beyond the items found get no tooltip.
        foreach (var (button, item) in layout.ItemsButtons.Zip(_items))
            TooltipsService.Instance.SubscribeItemTooltip(button, item);
    }

    public void Update(float dt) { }

    public void Cleanup()
    {
        foreach (var item in _items)
            item.EventUserItemUpdated -= RefreshItemsValue;
        TooltipsService.Current?.UnsubscribeTooltips(layout.ItemsButtons);
    }

    private void RefreshItemsValue()
    {
        // A label with no item at its index shows the placeholder, whereas a surplus icon is left
        // as it is.
        foreach (var (index, label) in layout.ItemsValue.Index())
            label.Text = index < _items.Count ? UiUtils.GetValueString(_items[index].Value) : NoValue;
        foreach (var (icon, item) in layout.ItemsIcons.Zip(_items))
            icon.ShowRequirementIcon(item);
    }
}
