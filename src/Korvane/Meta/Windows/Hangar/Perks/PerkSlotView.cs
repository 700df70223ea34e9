/*
 * Fills one place of the perk tree with an item from a pool and keeps it current. Show for a
 * player's slot subscribes to slot and item updates, then goes through the Show for static data,
 * which takes the item and calls Refresh. Refresh chooses the item's state, and a click on that
 * state leaves through one of two events, depending on whether the player has the slot. Hide
 * unsubscribes and gives the item back, and has to come between two showings, or subscriptions and
 * items would pile up.
 */
namespace Korvane.Meta.Windows.Hangar;

/// <summary>The place of a perk. While it is not enabled, the item in it ignores the pointer.</summary>
public sealed class PerkSlotLayout : Behaviour
{
    /// <summary>What marks the place in a template that no view has taken.</summary>
    public required SceneObject Fake { get; init; }
}

/// <summary>The connector that leads to a perk.</summary>
public sealed class BetweenerLayout : Behaviour
{
    public required SceneObject Unlocked { get; init; }
    public required SceneObject Locked { get; init; }
}

/// <summary>Fills one place of the tree with a pooled item for its ability.</summary>
public sealed class PerkSlotView
{
    private readonly PerkSlotLayout _layout;
    private readonly BetweenerLayout? _betweener;
    private PerkSlotItemLayout? _item;
    private PerkSlotItemStateLayout? _activeState;
    private PerkSlotParameters? _staticPerkSlot;
    /// <summary>
    /// Chosen by the ability's activation type in CreateItem. If the ability is unknown, the last
    /// path stays in use, at first the passive one.
    /// </summary>
    private string _itemPath = ResourcesList.UiPerkPassiveAbilityItem;

    public PerkSlotView(PerkSlotLayout slotLayout, BetweenerLayout? betweenerLayout)
    {
        _layout = slotLayout;
        _betweener = betweenerLayout;
        _betweener?.Owner.Active = false;
    }

    /// <summary>
    /// Raised by a tap on a perk in a locked tree, where there is no player slot to pass on.
    /// </summary>
    public event Action<PerkSlotView, PerkSlotParameters>? EventStaticPerkSlot;

    /// <summary>
    /// Raised by a tap on a player's slot, unless that slot is Locked.
    /// </summary>
    public event Action<PerkSlotView, UserHelicopterPerkSlot>? EventUserPerkSlot;

    /// <summary>Null in a locked tree.</summary>
    public UserHelicopterPerkSlot? HelicopterPerkSlot { get; private set; }

    private bool IsUnlocked => HelicopterPerkSlot?.Status == UserPerkSlotStatus.Unlocked;

    public PerkSlotParameters? GetStaticPerkSlot() => _staticPerkSlot;

    public PerkSlotLayout GetPerkSlotLayout() => _layout;

    public void Init() => _layout.Fake.Active = false;

    public void Cleanup() => ReturnItem();

    /// <summary>
    /// The slot is stored before the static Show runs, because GetAbility, the level and the state
    /// are all read from it there.
    /// </summary>
    public void Show(UserHelicopterPerkSlot slot)
    {
        HelicopterPerkSlot = slot;
        slot.EventHelicopterPerkSlotUpdated += Refresh;
        UserItemsService.Instance.EventUserItemsUpdated += RefreshPrice;
        Show(slot.GetStaticData());
    }

    /// <summary>
    /// Called directly for a locked tree. HelicopterPerkSlot is then null, which gives level 0, the
    /// first level's ability and the Unavailable state.
    /// </summary>
    public void Show(PerkSlotParameters slot)
    {
        _layout.Owner.Active = true;
        _betweener?.Owner.Active = true;
        _staticPerkSlot = slot;
        CreateItem();
        Refresh();
    }

    /// <summary>
    /// The slot's event is released before the reference is cleared. Removing a handler that was
    /// never added does nothing, so this may also run on a place that was never shown.
    /// </summary>
    public void Hide()
    {
        _layout.Owner.Active = false;
        _betweener?.Owner.Active = false;
        HelicopterPerkSlot?.EventHelicopterPerkSlotUpdated -= Refresh;
        HelicopterPerkSlot = null;
        UserItemsService.Current?.EventUserItemsUpdated -= RefreshPrice;
        ReturnItem();
    }

    /// <summary>
    /// The value is kept in the layout as well, so that Refresh can apply it to an item taken
    /// later.
    /// </summary>
    public void SetEnabled(bool value)
    {
        _layout.Enabled = value;
        _item?.SetEnabled(value);
    }

    public void SetSelected(bool selected) => _item?.Selected.Active = selected;

    /// <summary>The ability of the researched level, or else of the first.</summary>
    public AbilityParameters? GetAbility() => StaticDataService.Instance.AbilitiesService.AbilityForId(
        (HelicopterPerkSlot?.CurrentAbility ?? _staticPerkSlot?.GetFirstLevelData())?.AbilityId);

    private void CreateItem()
    {
        _itemPath = GetAbility()?.ActivationType switch
        {
            AbilityActivationTypes.Active => ResourcesList.UiPerkActiveAbilityItem,
            AbilityActivationTypes.Passive => ResourcesList.UiPerkPassiveAbilityItem,
            _ => _itemPath,
        };
        _item = ResourceManager.PoolOf(_itemPath).Take<PerkSlotItemLayout>(_layout.Owner);
        // A pooled item may still carry the selection mark from its last place.
        SetSelected(false);
    }

    /// <summary>
    /// Listeners are cleared before the release, or a tap on the item in its next place would still
    /// reach this view. With no item held it does nothing, so Hide and Cleanup may both call it.
    /// </summary>
    private void ReturnItem()
    {
        _activeState?.ActionButton.ClearListeners();
        if (_item is not null)
        {
            _item.Clear();
            ResourceManager.Release(_item.Owner);
        }

        _item = null;
        _activeState = null;
    }

    private void Refresh()
    {
        if (_item is null || _staticPerkSlot is null)
            return;

        var levelIndex = HelicopterPerkSlot?.LevelIndex ?? 0;
        if (ResourceManager.FindSettings<AbilitySettings>(GetAbility()?.Visual) is { } settings)
            _item.ShowIcon(settings.Icon, levelIndex);

        _item.ShowLevel(_staticPerkSlot.GetLevelsCount(), levelIndex);
        RefreshPrice();
        _item.SetEnabled(_layout.Enabled);
        // Everything goes off just before SetState turns one state on, so two are never visible
        // together.
        _item.Clear();
        // A perk that isn't unlocked is Unavailable whatever its level; an unlocked one is Max at
        // its top level and Available below that, level 0 included.
        SetState(!IsUnlocked ? _item.Unavailable : HelicopterPerkSlot is { IsMaxLevel: true } ? _item.Max : _item.Available);
    }

    /// <summary>
    /// Runs at each Refresh, often with the same state as before. Clearing the listeners first
    /// keeps it at one OnClick per tap.
    /// </summary>
    private void SetState(PerkSlotItemStateLayout state)
    {
        _activeState?.ActionButton.ClearListeners();
        _activeState = state;
        state.Owner.Active = true;
        state.ActionButton.Clicked += OnClick;
        _betweener?.Locked.Active = !IsUnlocked;
        _betweener?.Unlocked.Active = IsUnlocked;
    }

    /// <summary>
    /// Also runs by itself when the player's items change, since that can turn the affordable mark
    /// on or off. Without a next level there is no price to show.
    /// </summary>
    private void RefreshPrice()
    {
        if (_item is null || HelicopterPerkSlot?.NextAbility is not { } next)
            return;

        _item.SetPrice(next.Cost);
        _item.RefreshEnoughResource(IsUnlocked);
    }

    /// <summary>
    /// A Locked slot of the player falls through both branches, so tapping it does nothing.
    /// </summary>
    private void OnClick()
    {
        if (HelicopterPerkSlot is { Locked: false } slot)
            EventUserPerkSlot?.Invoke(this, slot);
        else if (HelicopterPerkSlot is null && _staticPerkSlot is not null)
            EventStaticPerkSlot?.Invoke(this, _staticPerkSlot);
    }
}
