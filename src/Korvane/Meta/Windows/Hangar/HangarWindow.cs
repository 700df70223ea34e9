/*
 * Joins the hangar's views to the player's helicopters and items over the window's life. OnInit
 * prepares the views and makes the cards, and OnShow catches up with changes, makes sure a card is
 * selected and subscribes to the services and the perk tree. OnHide undoes those subscriptions, so
 * each show needs its hide before the next. OnCleanup then removes the cards and cleans up the
 * views.
 */
namespace Korvane.Meta.Windows.Hangar;

/// <summary>Where the player looks at the helicopters, unlocks them, levels them up and researches their perks.</summary>
public partial class HangarWindow : BoundWindow<HangarLayout>
{
    /// <summary>
    /// OnCleanup reads this field and not the property, which throws while the popup has not been
    /// made.
    /// </summary>
    private AbilityPopupView? _abilityPopupView;

    protected PerkTreeView PerkTreeView => field ??= new(Layout.PerkTreeLayout);
    protected ItemsPlateView ItemsPlateView => field ??= new(Layout.ItemsPlateLayout);

    protected AbilityPopupView AbilityPopupView
    {
        get => _abilityPopupView ?? throw new InvalidOperationException("The hangar is not initialised.");
        set => _abilityPopupView = value;
    }

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.BackButton, OnBackClick),
        (Layout.LevelUpHelicopterButton.Button, OnLevelUpClick),
        (Layout.UnlockHelicopterButton, OnUnlockClick),
        (Layout.ToShopButton, ToShopClick),
        (Layout.InfoButton, OnInfoClick),
    ];

    protected override bool CoversBase => true;

    private static UserHelicoptersService UserHelicopters => PlayerStateService.Instance.UserHelicoptersService;

    private SchemesResourcePanelView SchemesResourcePanelView => field ??= new(Layout.SchemesResourcePanelLayout);
    private BlueprintsRequirementView BlueprintsRequirementView => field ??= new(Layout.BlueprintsRequirementLayout);
    private HelicopterPreview Preview => field ??= new(this, Layout.HelicopterImage, Layout.RotateArea);
    /// <summary>
    /// A lazy query: each loop walks the tree's branches anew instead of using a stored list.
    /// </summary>
    private IEnumerable<PerkSlotView> PerkSlots => PerkTreeView.GetBranches().SelectMany(branch => branch.Slots);

    protected override string GetPrefabPath() => ResourcesList.UiWindowHangarWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        PerkTreeView.Init();
        ItemsPlateView.Init();
        SchemesResourcePanelView.Init();
        InitAbilityPopupView();
        // Makes the cards but selects none; the first selection waits for OnShow.
        InitHelicopters();
    }

    protected override void OnShow()
    {
        Preview.Resume();
        // Creation events are not heard while the window is hidden, so this runs before the
        // selection is checked and before the handler goes back on.
        ReplaceBuiltHelicopters();
        // True on the first show; later shows keep the player's selection. The sequence must hold
        // at least one card.
        if (Helicopter is null)
            SelectHelicopter(Helicopters[_helicopterSequence[0]]);

        UserHelicopters.EventUserHelicopterCreated += OnHelicopterCreated;
        UserItemsService.Instance.EventUserItemsUpdated += OnUserItemsUpdated;
        // Called once by hand, because items may have changed while the handler was off.
        OnUserItemsUpdated();
        SubscribePerks();

        base.OnShow();
        AbilityPopupView.RefreshAnimation();
    }

    protected override void OnUpdate(float dt)
    {
        Preview.Update(dt);
        UpdateConstructionInvisible();
        ItemsPlateView.Update(dt);
    }

    protected override void OnHide()
    {
        Preview.Suspend();
        base.OnHide();
        // Reads Current with a null check, so hiding still works when the service no longer
        // exists.
        PlayerStateService.Current?.UserHelicoptersService.EventUserHelicopterCreated -= OnHelicopterCreated;
        UserItemsService.Current?.EventUserItemsUpdated -= OnUserItemsUpdated;
        UnsubscribePerks();
    }

    protected override void OnCleanup()
    {
        CleanupHelicopters();
        PerkTreeView.Cleanup();
        _abilityPopupView?.Cleanup();
        ItemsPlateView.Cleanup();
        SchemesResourcePanelView.Cleanup();
        BlueprintsRequirementView.Cleanup();
    }

    protected virtual void InitAbilityPopupView()
    {
        AbilityPopupView = new(Layout.AbilityPopupLayout, Layout.AbilityBackButton);
        AbilityPopupView.Init();
    }

    /// <summary>Makes every slot and chest of the tree deaf.</summary>
    protected void UnsubscribePerks()
    {
        PerkTreeView.GetExperienceBars().EventChestClick -= PerkChestClick;
        foreach (var slot in PerkSlots)
        {
            slot.EventUserPerkSlot -= UserPerkSlotClick;
            slot.EventStaticPerkSlot -= StaticPerkSlotClick;
            slot.SetEnabled(false);
        }
    }

    /// <summary>
    /// Does nothing while the preview has no stage.
    /// </summary>
    private void PlayLevelUpEffect() => Preview.Stage?.PlayLevelUp(Helicopter?.VisualKey);

    private void SubscribePerks()
    {
        // UnsubscribePerks has to undo this before the next call. Handlers added twice would send
        // two collect requests for one click on a chest.
        PerkTreeView.GetExperienceBars().EventChestClick += PerkChestClick;
        foreach (var slot in PerkSlots)
        {
            slot.EventUserPerkSlot += UserPerkSlotClick;
            slot.EventStaticPerkSlot += StaticPerkSlotClick;
            slot.SetEnabled(true);
        }
    }

    private void OnUserItemsUpdated()
    {
        // Comes first because RefreshUnlock compares the selected card with
        // _firstNotConstructible. Of the two refreshes after it, at most one acts, depending on
        // whether the selected helicopter is owned.
        RefreshConstructionSequence();
        RefreshLevelUp();
        RefreshUnlock();
    }
}
