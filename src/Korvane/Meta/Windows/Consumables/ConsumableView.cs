/*
 * Draws one consumable on a pooled layout and reports taps through EventClicked. Either Init or
 * InitLayout has to run before anything touches Layout, which throws without one, and Cleanup
 * gives the layout back to the pool. The item, its group and the lock are kept in the cell itself,
 * so UpdateFrom can copy them to another cell while each keeps its own layout. UpdateItemView
 * redraws from that state, reached directly or through UpdateItem and SetLocked.
 */
namespace Korvane.Meta.Windows.Consumables;

public sealed class ConsumableLayout : Behaviour
{
    public required Button Button { get; init; }
    public required Image Icon { get; init; }
    public required Image GroupBack { get; init; }
    public required Label Count { get; init; }

    /// <summary>The player level that unlocks the cell.</summary>
    public required Label Level { get; init; }

    public required SceneObject Normal { get; init; }
    public required SceneObject Empty { get; init; }
    public required SceneObject Locked { get; init; }
    public required SceneObject Selector { get; init; }
    public required SceneObject Inuse { get; init; }

    /// <summary>Shown while the player has none of the consumable.</summary>
    public required SceneObject Inactive { get; init; }
}

/// <summary>A cell that shows a consumable, either as a slot or as an entry of the list.</summary>
public sealed class ConsumableView(SceneObject container) : IView<ConsumableLayout>
{
    /// <summary>
    /// Null before InitLayout and after Cleanup.
    /// </summary>
    private ConsumableLayout? _layout;
    private UserItem? _item;
    private ConsumablesGroupParameters? _group;
    private bool _isLocked;
    private int _unlockLevel;

    public event Action<ConsumableView>? EventClicked;

    public ConsumableLayout Layout => _layout ?? throw new InvalidOperationException("The cell has no layout.");

    public void Init()
    {
        InitLayout();
        SetLocked(false, 0);
    }

    public void Init(ConsumableView view)
    {
        InitLayout();
        UpdateFrom(view);
    }

    /// <summary>
    /// Sets the flags explicitly because a pooled layout may carry those of its last user. The lock
    /// and the level are not among them; both Init methods set these through SetLocked.
    /// </summary>
    public void InitLayout()
    {
        _layout = ResourceManager.PoolOf(ResourcesList.UiConsumable).Take<ConsumableLayout>(container);
        Layout.Button.Clicked += () => EventClicked?.Invoke(this);
        Layout.Button.Interactable = Layout.Empty.Active = true;
        Layout.Inactive.Active = Layout.Normal.Active = Layout.Selector.Active = Layout.Inuse.Active = false;
    }

    public void Update(float dt) { }

    public void Cleanup()
    {
        // The click handler is a lambda that nothing keeps a reference to, so it can only be
        // removed by clearing them all; left on, it would fire for the layout's next user.
        _layout?.Button.ClearListeners();
        ResourceManager.Release(_layout?.Owner);
        _layout = null;
    }

    /// <summary>
    /// A locked cell skips the redraw and keeps whatever content it showed; unlocking draws the
    /// current item.
    /// </summary>
    public void SetLocked(bool isLocked, int unlockLevel)
    {
        _isLocked = isLocked;
        _unlockLevel = unlockLevel;
        Layout.Level.Text = $"lvl {unlockLevel}";
        Layout.Locked.Active = isLocked;
        Layout.Button.Interactable = !isLocked;
        if (!isLocked)
            UpdateItemView();
    }

    /// <summary>Becomes a copy of another cell, or of an empty and unlocked one.</summary>
    public void UpdateFrom(ConsumableView? view)
    {
        // The item and group have to be in place before SetLocked, whose redraw reads them. Both
        // cells then refer to the same UserItem, so they show the same amount.
        _item = view?._item;
        _group = view?._group;
        SetLocked(view?._isLocked ?? false, view?._unlockLevel ?? 0);
    }

    /// <summary>An id that is not a consumable's empties the cell.</summary>
    public void UpdateItem(string? itemId)
    {
        var catalogue = ConsumablesService.Instance.ConsumablesConfigParameters;
        var record = catalogue.ItemById(itemId);
        _item = UserItemsService.Instance.ItemForType(record?.ItemId);
        _group = catalogue.GroupById(record?.GroupId);
        UpdateItemView();
    }

    public void UpdateItemView()
    {
        Layout.Empty.Active = _item is null;
        Layout.Normal.Active = _item is not null;
        // Everything further down needs an item, so an empty cell is done once the two objects are
        // switched.
        if (_item is null)
            return;

        Layout.Count.Text = _item.Value.ToString();
        Layout.Inactive.Active = _item.Value == 0;
        Layout.Icon.Sprite = GetVisualSettings()?.IconReward;
        Layout.GroupBack.Sprite = GetGroupVisualSettings()?.SmallBack;
    }

    public void Select(bool isSelected) => Layout.Selector.Active = isSelected;

    public void SetInUse(bool isInUser) => Layout.Inuse.Active = isInUser;

    /// <summary>
    /// The lock wins: enabling a locked cell leaves its button dead.
    /// </summary>
    public void SetEnabled(bool isEnabled) => Layout.Button.Interactable = isEnabled && !_isLocked;

    public bool IsLocked() => _isLocked;

    public UserItem? GetItem() => _item;

    public ItemVisualSettings? GetVisualSettings() => _item?.Icons;

    public ConsumablesGroupParameters? GetGroup() => _group;

    public ConsumablesGroupVisualSettings? GetGroupVisualSettings() =>
        ResourceManager.FindSettings<ConsumablesGroupVisualSettings>(_group?.VisualParameters.VisualKey);

    public UiObject GetRectTransform() => (UiObject)Layout.Owner;
}
