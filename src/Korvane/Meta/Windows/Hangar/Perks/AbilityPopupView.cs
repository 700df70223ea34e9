/*
 * Runs the popup that describes one perk and lets its next level be bought. Show takes the tapped
 * PerkSlotView, marks it as selected, follows the update event of its player slot and draws
 * everything through RefreshView, which runs again at each such update. A perk without a player
 * slot gets the static texts, and ShowLock adds the locked look. ShowResearchButton picks one of
 * two buy buttons and keeps it in _researchButton, from which a click later reads the price. Init
 * has to run before the buttons react, and Cleanup undoes both its handlers and the slot
 * subscription.
 */
namespace Korvane.Meta.Windows.Hangar;

/// <summary>Describes the tapped perk and researches its next level.</summary>
public class AbilityPopupView : IView<AbilityPopupLayout>
{
    private const float UnresearchedTextAlpha = 0.3f;

    /// <summary>
    /// The button that ShowResearchButton filled last. The click and Research take price and item
    /// from it, so it has to change together with the visible button.
    /// </summary>
    private ButtonBuyLayout _researchButton;
    /// <summary>
    /// Kept beside Slot so that a second tap on the same perk can be told from a tap on another,
    /// also in a locked tree where Slot is null.
    /// </summary>
    private PerkSlotView? _slotView;

    public AbilityPopupView(AbilityPopupLayout layout, Button backButton)
    {
        Layout = layout;
        BackButton = backButton;
        _researchButton = layout.ResearchEnoughButton;
        // Both stay off until Open switches them on with the first Show.
        layout.Owner.Active = false;
        backButton.Owner.Active = false;
    }

    public AbilityPopupLayout Layout { get; }
    public bool IsShown { get; private set; }

    protected Button BackButton { get; }

    /// <summary>The player's slot that is shown and followed; null for a perk of a locked tree.</summary>
    protected UserHelicopterPerkSlot? Slot { get; private set; }

    public virtual void Init()
    {
        BackButton.Clicked += Hide;
        Layout.ResearchEnoughButton.Button.Clicked += OnResearchClick;
        Layout.ResearchNotEnoughButton.Button.Clicked += OnResearchClick;
    }

    /// <summary>
    /// Mirrors Init, then drops the tooltip and the slot. Without the last step the slot's event
    /// would keep calling RefreshView on a view that is done.
    /// </summary>
    public virtual void Cleanup()
    {
        BackButton.Clicked -= Hide;
        Layout.ResearchEnoughButton.Button.Clicked -= OnResearchClick;
        Layout.ResearchNotEnoughButton.Button.Clicked -= OnResearchClick;
        TooltipsService.Current?.UnsubscribeTooltip(Layout.AbilityInfoButton);
        SetSlotView(null);
    }

    public virtual void Update(float dt) { }

    /// <summary>
    /// A tap on the perk already shown ends at once, without sound or redraw. A tap on another perk
    /// while the popup is open swaps the contents, and Open then skips the enter animation because
    /// IsShown is already true.
    /// </summary>
    public void Show(PerkSlotView slotView)
    {
        if (slotView == _slotView)
            return;

        SoundsService.PlaySound(SoundsService.SoundsLayout.SelectHelicopterAbility);
        SetSlotView(slotView);
        Open();
        RefreshView();
    }

    /// <summary>Shows a perk of a helicopter that the player does not own.</summary>
    public void ShowLock(PerkSlotView slotView)
    {
        // Show comes first because its RefreshView leaves levels and buttons alone when there is
        // no player slot. The calls after it fill that gap with level 0 of the perk's level count
        // and the barred look.
        Show(slotView);
        Layout.AbilityLevelsLayout.Show(slotView.GetStaticPerkSlot()?.GetLevelsCount() ?? 0, 0);
        ShowLocked();
    }

    /// <summary>
    /// Forgetting the slot view lets the next tap on the same perk open the popup again, since Show
    /// compares against it. It also makes Slot null, which a research still under way checks when
    /// it ends.
    /// </summary>
    public void Hide()
    {
        IsShown = false;
        BackButton.Owner.Active = false;
        Layout.Animator.Play(AbilityPopupLayout.ExitState);
        SetSlotView(null);
    }

    /// <summary>For when the hangar comes back from under the shop, where the lacking blueprints may have been bought.</summary>
    public void RefreshAnimation()
    {
        if (!IsShown)
            return;

        Layout.Animator.Play(AbilityPopupLayout.ShowState);
        RefreshView();
    }

    /// <summary>
    /// Handles both buy buttons. If something is lacking that can be exchanged for another item,
    /// the player is asked to pay first and Research runs as the confirmation. Otherwise Research
    /// runs at once, provided that CheckPrice passes.
    /// </summary>
    protected virtual void OnResearchClick()
    {
        if (_researchButton.GetItemToExchange() is { } price)
        {
            UserItemsService.Instance[price.ItemId].AskToPay(
                "ui_text_code_not_enough_blueprint_equip_message",
                () => _researchButton.GetItemToExchange()?.Cost ?? 0,
                Research);
        }
        else if (_researchButton.CheckPrice())
        {
            Research();
        }
    }

    /// <summary>Buys the blueprints that are lacking by now.</summary>
    private void Research()
    {
        // A perk without a next ability, or a popup closed while the player was being asked to
        // pay, ends here.
        if (Slot is not { NextAbility: { } next } slot)
            return;

        // The exchange is read anew, as items may have changed since the click. The list for the
        // statistics is built before the request, because a slot update can refill
        // _researchButton. With an exchange it holds the button's item and the price paid for what
        // is lacking; without one, just the first item of the next level's cost.
        var exchange = _researchButton.GetItemToExchange();
        List<(string, int)> spent = exchange is { } price && _researchButton.Item is { } blueprint
            ? [(blueprint.Type, blueprint.Value), (price.ItemId, price.Cost)]
            : [.. next.Cost.Items.Take(1).Select(cost => (cost.ItemId, cost.Cost))];

        LoaderRequest.Show();
        slot.Research(exchange is not null, _ =>
        {
            LoaderRequest.Hide();
            // Slot is null if the popup was hidden or cleaned up meanwhile; then there is nothing
            // to animate, and the statistic is skipped too.
            if (Slot is null)
                return;

            StatisticEvents.AbilityLevelUp(Slot, spent);
            Layout.Animator.Play(AbilityPopupLayout.ResearchState);
        });
    }

    /// <summary>
    /// The one place that changes _slotView and Slot, so that selection and subscription stay in
    /// step with them. The old slot has to be released before the fields are overwritten, or its
    /// event would go on calling RefreshView. Null just releases.
    /// </summary>
    private void SetSlotView(PerkSlotView? slotView)
    {
        Slot?.EventHelicopterPerkSlotUpdated -= RefreshView;
        _slotView?.SetSelected(false);
        _slotView = slotView;
        Slot = slotView?.HelicopterPerkSlot;
        _slotView?.SetSelected(true);
        Slot?.EventHelicopterPerkSlotUpdated += RefreshView;
    }

    private void Open()
    {
        if (IsShown)
            return;

        IsShown = true;
        Layout.Owner.Active = true;
        Layout.Animator.Play(AbilityPopupLayout.EnterState);
        BackButton.Owner.Active = true;
    }

    private void RefreshView()
    {
        // Nothing is drawn after SetSlotView(null), or when the perk's ability or static record
        // can't be found.
        if (_slotView?.GetAbility() is not { } ability || _slotView.GetStaticPerkSlot() is not { } record)
            return;

        RefreshStaticData(ability);
        TooltipsService.Instance.SubscribeAbilityTooltip(Layout.AbilityInfoButton, ability.Id, record);
        // Both restriction labels go off first, since RefreshProgress switches on at most one and
        // never switches one off.
        Layout.RestrictionAbility.Owner.Active = false;
        Layout.RestrictionHelicopterLevel.Owner.Active = false;
        if (Slot is { } slot)
            RefreshProgress(slot);
    }

    private void RefreshStaticData(AbilityParameters ability)
    {
        Layout.AbilityName.Text = ability.Name;
        Layout.AbilityDescription.Text = ability.Description;
        if (ResourceManager.FindSettings<AbilitySettings>(ability.Visual) is { } settings)
            Layout.AbilityIcon.Sprite = settings.Icon;

        AbilityPopupLayout.SetObjectsState(Layout.PassiveAbility, ability.ActivationType == AbilityActivationTypes.Passive);
        AbilityPopupLayout.SetObjectsState(Layout.ActiveAbility, ability.ActivationType == AbilityActivationTypes.Active);
    }

    private void RefreshProgress(UserHelicopterPerkSlot slot)
    {
        Layout.AbilityLevelsLayout.Show(slot.LevelsCount, slot.LevelIndex);
        // All three conditions are needed to offer a research. An open perk at level 0 is drawn as
        // not researched yet not barred: dim text and the lock, but with the researchable mark and
        // a button.
        if (slot is { Status: UserPerkSlotStatus.Unlocked, IsHelicopterLevelReceived: true } && slot.IsAbilityReceived())
        {
            ShowResearched(!slot.IsZeroLevel, isBarred: false);
            Layout.MaxLevelState.Active = slot.IsMaxLevel;
            ShowResearchButton(slot.NextAbility?.Cost);
            return;
        }

        ShowLocked();
        // One reason is given at a time, and the missing earlier ability goes before the
        // helicopter level. If both are met but the status is still not Unlocked, the perk looks
        // locked with no reason shown.
        if (!slot.IsAbilityReceived())
        {
            var previous = StaticDataService.Instance.AbilitiesService.AbilityForId(slot.PrevSlot?.CurrentAbility?.AbilityId);
            ShowRestriction(Layout.RestrictionAbility, "ui_text_helicopter_ability_required", previous?.Name);
        }
        else if (!slot.IsHelicopterLevelReceived)
        {
            var level = slot.GetRequirementHelicopterLevel;
            ShowRestriction(Layout.RestrictionHelicopterLevel, "ui_text_helicopter_level_required", level);
        }

        static void ShowRestriction(Label label, string key, object? missing)
        {
            label.Owner.Active = true;
            label.Text = LocalizationService.FormattedStringWithKey(key, missing);
        }
    }

    private void ShowLocked()
    {
        ShowResearched(false, isBarred: true);
        Layout.MaxLevelState.Active = false;
        ShowResearchButton(null);
    }

    /// <summary>
    /// The two flags are independent: researched drives text, tint, lock and current effect, while
    /// isBarred just chooses between the two marks.
    /// </summary>
    private void ShowResearched(bool researched, bool isBarred)
    {
        var textColor = Layout.AbilityDescription.Color.WithAlpha(researched ? 1 : UnresearchedTextAlpha);
        Layout.AbilityName.Color = textColor;
        Layout.AbilityDescription.Color = textColor;
        Layout.AbilityIcon.Color = researched ? Color.White : PerkSlotItemLayout.UnresearchedTint;
        Layout.LockObject.Active = !researched;
        Layout.ResearchableMark.Active = !isBarred;
        Layout.BarredMark.Active = isBarred;
        Layout.CurrentEffectObject.Active = researched;
    }

    /// <summary>Without a cost, neither button is shown.</summary>
    private void ShowResearchButton(NewCostParameters? cost)
    {
        // A cost the player can pay gives the first button, a cost beyond reach the second. With
        // null, enough is false and the second test fails as well, so both are hidden, and
        // _researchButton rests on the hidden second one.
        var enough = cost is not null && Requirements.CheckCost(cost);
        Layout.ResearchEnoughButton.SetActive(enough);
        Layout.ResearchNotEnoughButton.SetActive(cost is not null && !enough);
        _researchButton = enough ? Layout.ResearchEnoughButton : Layout.ResearchNotEnoughButton;
        _researchButton.ShowRequirements(cost);
        _researchButton.Button.Interactable = true;
    }
}
