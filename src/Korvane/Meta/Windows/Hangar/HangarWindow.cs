using Korvane.Meta.Views;
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Hangar;

/// <summary>Where the player looks at the helicopters, unlocks them, levels them up and researches their perks.</summary>
public partial class HangarWindow : BoundWindow<HangarLayout>
{
    private readonly int _hangarAnimation = Animator.Hash("hangar");
    private IMetaView? _metaView;
    private RenderObjectLayout? _renderObject;
    private int _cameraCullingMask;

    protected PerkTreeView PerkTreeView => field ??= new(Layout.PerkTreeLayout);
    protected AbilityPopupView? AbilityPopupView { get; set; }
    protected ItemsPlateView ItemsPlateView => field ??= new(Layout.ItemsPlateLayout);

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.BackButton, OnBackClick),
        (Layout.LevelUpHelicopterButton.Button, OnLevelUpClick),
        (Layout.UnlockHelicopterButton, OnUnlockClick),
        (Layout.ToShopButton, ToShopClick),
        (Layout.InfoButton, OnInfoClick),
    ];

    private static UserHelicoptersService UserHelicopters => PlayerStateService.Instance.UserHelicoptersService;

    private SchemesResourcePanelView SchemesResourcePanelView => field ??= new(Layout.SchemesResourcePanelLayout);
    private BlueprintsRequirementView BlueprintsRequirementView => field ??= new(Layout.BlueprintsRequirementLayout);
    private RenderObjectRotateView RotateView => field ??= new(_renderObject, Layout.RotateArea);
    private Camera? BaseCamera => _metaView?.CameraView.Layout?.Camera;
    private IEnumerable<PerkSlotView> PerkSlots => PerkTreeView.GetBranches().SelectMany(branch => branch.Slots);

    protected override string GetPrefabPath() => ResourcesList.UiWindowHangarWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        _metaView = (GameApplication.Instance.CurrentScene as MetaScene)?.MetaView;
        _renderObject = _metaView?.MetaLayout.ObjectRender;
        _cameraCullingMask = BaseCamera?.CullingMask ?? Layers.Everything;

        PerkTreeView.Init();
        ItemsPlateView.Init();
        SchemesResourcePanelView.Init();
        InitAbilityPopupView();
        InitHelicopters();

        // The tutorial, or a request that failed, leaves these disabled on the pooled template.
        Layout.LevelUpHelicopterButton.Button.Interactable = true;
        Layout.UnlockHelicopterButton.Interactable = true;
    }

    protected override void OnShow()
    {
        BaseCamera?.CullingMask = 0;
        _renderObject?.Init();
        ReplaceBuiltHelicopters();
        if (Helicopter is null)
            SelectHelicopter(Helicopters[_helicopterSequence[0]]);
        else
            ShowModel();

        RotateView.Init();
        RotateView.HasRotate = Helicopter is INormalHelicopter;
        Layout.HelicopterImage.Owner.Active = true;

        UnsubscribeData();
        UserHelicopters.EventUserHelicopterCreated += OnHelicopterCreated;
        UserItemsService.Instance.EventUserItemsUpdated += OnUserItemsUpdated;
        OnUserItemsUpdated();
        SubscribePerks();

        base.OnShow();
        AbilityPopupView?.RefreshAnimation();
    }

    protected override void OnUpdate(float dt)
    {
        RotateView.Update(dt);
        UpdateConstructionInvisible();
        ItemsPlateView.Update(dt);
    }

    protected override void OnHide()
    {
        BaseCamera?.CullingMask = _cameraCullingMask;
        RotateView.Cleanup();
        _renderObject?.Clear();
        base.OnHide();
        UnsubscribeData();
        UnsubscribePerks();
    }

    protected override void OnCleanup()
    {
        CleanupHelicopters();
        PerkTreeView.Cleanup();
        AbilityPopupView?.Cleanup();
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

    /// <summary>Lends the model stage to the window that <paramref name="open"/> shows, until that is hidden.</summary>
    protected void OpenOverPreview(Func<WindowView> open)
    {
        RotateView.Cleanup();
        _renderObject?.Clear();
        Layout.HelicopterImage.Owner.Active = false;
        open().OnHideEvent += RestorePreview;
    }

    private void RestorePreview(WindowView child)
    {
        // A window that closes all the others closes the hangar before its child.
        if (!NeedUpdate)
            return;

        Layout.HelicopterImage.Owner.Active = true;
        _renderObject?.Init();
        ShowModel();
        RotateView.Init();
        WindowsService.Instance.HideHud();
    }

    private void ShowModel() => _renderObject?.ShowHelicopterModel(this, Helicopter?.VisualKey, _hangarAnimation);

    private void PlayLevelUpEffect()
    {
        if (ResourceManager.FindSettings<HelicopterVisualSettings>(Helicopter?.VisualKey) is not { } settings)
            return;

        _renderObject?.PlaySimpleFx(settings.LevelUpFx, settings.LevelUpPlaceholder);
        _renderObject?.PlaySurfaceFx(settings.LevelUpFxSurface);
    }

    private void SubscribePerks()
    {
        UnsubscribePerks();
        PerkTreeView.GetExperienceBars().EventChestClick += PerkChestClick;
        foreach (var slot in PerkSlots)
        {
            slot.EventUserPerkSlot += UserPerkSlotClick;
            slot.EventStaticPerkSlot += StaticPerkSlotClick;
            slot.SetEnabled(true);
        }
    }

    private void UnsubscribeData()
    {
        PlayerStateService.Current?.UserHelicoptersService.EventUserHelicopterCreated -= OnHelicopterCreated;
        UserItemsService.Current?.EventUserItemsUpdated -= OnUserItemsUpdated;
    }

    private void OnUserItemsUpdated()
    {
        RefreshConstructionSequence();
        RefreshLevelUp();
        RefreshUnlock();
    }
}
