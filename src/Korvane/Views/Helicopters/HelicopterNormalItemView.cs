/*
 * Shows an owned helicopter as a card with three looks, of which SetState keeps one active. A
 * Refresh mode must come before Id, Type or VisualOrder is read, as these throw while there is no
 * helicopter. It fills all three looks and subscribes to the helicopter, whose updates then redraw
 * the card. Init adds the listening to taps and to the player's items. Cleanup undoes both kinds
 * of subscription and returns the layout to the pool.
 */
using Korvane.Play.Battles;

namespace Korvane.Views;

/// <summary>The card of an owned helicopter. It has none until one of the <c>Refresh…View</c> modes gives it one.</summary>
public sealed class HelicopterNormalItemView : IHelicopterItem, INormalHelicopter
{
    private readonly HelicopterNormalItemStateLayout[] _states;
    /// <summary>
    /// The looks that react to taps and carry the notifiers. Used is left out, so a card in that
    /// look raises no click event.
    /// </summary>
    private readonly HelicopterNormalItemStateLayout[] _clickableStates;
    private HelicopterNormalItemStateLayout? _activeState;
    private UserHelicopter? _helicopter;

    public HelicopterNormalItemView(SceneObject parent)
    {
        Layout = ResourceManager.PoolOf(ResourcesList.UiHelicopterNormalItem).Take<HelicopterNormalItemLayout>(parent);
        _clickableStates = [Layout.Selected, Layout.Unselected];
        _states = [.. _clickableStates, Layout.Used];
        // SetState hides just the look it knows as active, and there is none yet. Hiding all three
        // first makes sure that a pooled card does not come back with two looks showing.
        foreach (var state in _states)
            state.Owner.Active = false;

        Unselect();
    }

    public event Action<IHelicopterItem>? EventHelicopterClick;

    public HelicopterNormalItemLayout Layout { get; }

    public UserHelicopter Helicopter => _helicopter ?? throw new InvalidOperationException("The card has no helicopter yet.");

    /// <summary>
    /// Read from the active look and not stored, so a card marked as Used counts as not selected.
    /// </summary>
    public bool Selected => _activeState == Layout.Selected;

    public string Id => Helicopter.Id;

    public string Type => Helicopter.Type;

    public int VisualOrder => Helicopter.GetStaticData().VisualParameters?.UiOrder ?? 0;

    /// <summary>
    /// Reads the field and not the property, so it gives null before the first refresh instead of
    /// throwing.
    /// </summary>
    public string? VisualKey => _helicopter?.GetStaticData().VisualParameters?.VisualKey;

    public void Init()
    {
        UserItemsService.Instance.EventUserItemsUpdated += RefreshUnlockAbilityNotifier;
        foreach (var state in _clickableStates)
            state.ActionButton.Clicked += OnClick;
    }

    public void Cleanup()
    {
        // This subscription comes from SetHelicopter and not from Init, so it exists as soon as
        // the card has been refreshed once.
        _helicopter?.EventHelicopterUpdated -= OnHelicopterUpdated;
        // Goes through Current, which may be null; there is then nothing to unsubscribe from.
        UserItemsService.Current?.EventUserItemsUpdated -= RefreshUnlockAbilityNotifier;
        foreach (var state in _clickableStates)
            state.ActionButton.Clicked -= OnClick;
        ResourceManager.Release(Layout.Owner);
    }

    public void Select() => SetState(Layout.Selected);

    public void Unselect() => SetState(Layout.Unselected);

    public void Used() => SetState(Layout.Used);

    public void SetSiblingIndex(int order) => Layout.Owner.SiblingIndex = order;

    public UiObject GetGameObject() => Layout.RectTransform;

    /// <summary>
    /// The one mode that shows the notifier container; the other three hide it.
    /// </summary>
    public void RefreshHangarView(UserHelicopter helicopter) => Refresh(helicopter, withNotifiers: true);

    public void RefreshPrebattleView(UserHelicopter helicopter) => Refresh(helicopter, withNotifiers: false);

    public void RefreshSwitchHelicopterView(UserHelicopter helicopter) => Refresh(helicopter, withNotifiers: false);

    public void RefreshBattleResultView(UserHelicopter helicopter, ResultHelicopterParameters? resultHelicopter) =>
        Refresh(helicopter, withNotifiers: false, resultHelicopter);

    /// <summary>
    /// Without beforeBattle the looks get the plain experience bar, otherwise the bar that sets the
    /// gain apart.
    /// </summary>
    private void Refresh(UserHelicopter helicopter, bool withNotifiers, ResultHelicopterParameters? beforeBattle = null)
    {
        SetHelicopter(helicopter);
        foreach (var state in _states)
        {
            state.RefreshCommon(helicopter);
            state.SetNotifierContainerActive(withNotifiers);
            if (beforeBattle is null)
                state.RefreshExperience(helicopter);
            else
                state.RefreshResultExperience(helicopter, beforeBattle);
        }
    }

    private void SetHelicopter(UserHelicopter helicopter)
    {
        // The same helicopter keeps its single subscription. Refresh still rewrites the looks
        // afterwards.
        if (helicopter == _helicopter)
            return;

        // Leaves the former helicopter first, or its updates would go on redrawing a card that now
        // shows another.
        _helicopter?.EventHelicopterUpdated -= OnHelicopterUpdated;
        _helicopter = helicopter;
        helicopter.EventHelicopterUpdated += OnHelicopterUpdated;
        // Has to follow the assignment, as it reads Helicopter, which throws while the field is
        // null.
        OnHelicopterUpdated();
    }

    private void SetState(HelicopterNormalItemStateLayout state)
    {
        if (state == _activeState)
            return;

        _activeState?.Owner.Active = false;
        _activeState = state;
        state.Owner.Active = true;
    }

    private void OnClick() => EventHelicopterClick?.Invoke(this);

    /// <summary>
    /// Redraws the notifiers, power, level and icon but not the experience bars, so a battle's gain
    /// stays on show until the next Refresh.
    /// </summary>
    private void OnHelicopterUpdated()
    {
        RefreshUnlockAbilityNotifier();
        RefreshLevelUpNotifier();
        foreach (var state in _clickableStates)
            state.RefreshCommon(Helicopter);
    }

    private void RefreshUnlockAbilityNotifier()
    {
        // The items can change after Init but before the first refresh; a card without a
        // helicopter then has nothing to unlock.
        var canUnlock = _helicopter?.CanUnlockAbility() ?? false;
        foreach (var state in _clickableStates)
            state.SetAbilityNotifierActive(canUnlock);
    }

    private void RefreshLevelUpNotifier()
    {
        foreach (var state in _clickableStates)
            state.SetLevelUpNotifierActive(Helicopter.CanUpgrade());
    }
}
