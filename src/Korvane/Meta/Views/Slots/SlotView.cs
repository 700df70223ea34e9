/*
 * Shows one slot: its model, its bubble, its timer and its dust. Updates of the slot or its block
 * lead to UserSlotView, which swaps the pooled model to match the state, and Layout.State records
 * what the model was taken for. Taps on the bubble or the timer leave through EventSlotClick,
 * while OnClick decides what a tap does. MetaView must have made the slot's timer first, as the
 * constructor looks it up once, and the block's view before the first Update.
 */
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Meta.Views;

/// <summary>A place to build on. It has a model for each state, until a finished tower or a building takes its place.</summary>
public sealed class SlotView : IView<SlotLayout?>
{
    private static readonly Color SelectionTint = new(1, 0.9215686f, 0.0156863f);

    private readonly IMetaView _metaView;
    private readonly WaitingView _waitingView;
    private readonly TimingView? _timingView;
    private Tween? _growth;
    /// <summary>
    /// Nothing sets this back, so UserSlotView makes no more models once it is true.
    /// </summary>
    private bool _hided;
    /// <summary>
    /// Kept so that UserSlotView can pass it on again after a change of model.
    /// </summary>
    private bool _hasMoveCamera;

    public SlotView(UserSlot userSlot, IMetaView metaView)
    {
        var bubbles = metaView.GetHudLayout().TimingContainer;
        UserSlot = userSlot;
        _metaView = metaView;
        // Throws if the player has no such block.
        UserBlock = PlayerStateService.Instance.UserBlocksService.UserBlocks[userSlot.GetStaticData().BlockId];
        _waitingView = new(bubbles, userSlot);
        _timingView = metaView.GetTimingView(userSlot);
        SlotBubbleView = new(bubbles, this);
    }

    public event ObjectClick? EventSlotClick;

    public UserSlot UserSlot { get; }

    public UserBlock UserBlock { get; }

    public SlotLayout? Layout { get; private set; }

    /// <summary>None once a building has hidden the slot's model.</summary>
    public SlotBubbleView? SlotBubbleView { get; private set; }

    /// <summary>
    /// Tied to the renderer of the present model, so it is replaced and dropped together with
    /// Layout.
    /// </summary>
    public SurfaceView? SurfaceView { get; private set; }

    /// <summary>True until the fog that lifts from the block has cleared the slot.</summary>
    public bool IsInFog { get; private set; }

    private SlotVisualSettings Look => UserSlot.GetStaticData().VisualSettings
        ?? throw new InvalidOperationException($"Slot {UserSlot.Id} has no visual settings.");

    public void Init()
    {
        UserSlot.EventUserSlotUpdated += OnUserSlotUpdated;
        UserBlock.EventUserBlockUpdated += OnUserBlockUpdated;
        PlayerStateService.Instance.UserSlotsService.EventUserSlotUpdated += UpdateSlotBubble;
        PlayerStateService.Instance.UserService.EventUserLevelUp += UpdateSlotBubble;
        // The bubble is set up first, because UserSlotView refreshes it.
        SlotBubbleView?.Init();
        SlotBubbleView?.EventBubbleClick += OnBubbleClick;
        // No sound, growth or dust while the base loads: the flag silences the sound, and the
        // other two come from OnUserSlotUpdated.
        UserSlotView(init: true);
        UserSlot.EventTimingChanged += TimingChanged;
        // Run once by hand, so the timer shows a timing that began before this view existed.
        TimingChanged();
        _waitingView.Init();
    }

    public void Cleanup()
    {
        UserSlot.EventUserSlotUpdated -= OnUserSlotUpdated;
        UserBlock.EventUserBlockUpdated -= OnUserBlockUpdated;
        PlayerStateService.Instance.UserSlotsService.EventUserSlotUpdated -= UpdateSlotBubble;
        PlayerStateService.Instance.UserService.EventUserLevelUp -= UpdateSlotBubble;
        UserSlot.EventTimingChanged -= TimingChanged;
        DestroyLayout();
        _waitingView.Cleanup();
        RemoveBubble();
    }

    public void Update(float dt)
    {
        _waitingView.Update(dt);
        UpdateFog();
        SlotBubbleView?.Update(dt);
    }

    public void Select()
    {
        SlotBubbleView?.Layout?.Owner.Active = false;
        SurfaceView?.SetParams(SelectionTint, 1);
    }

    public void Unselect()
    {
        SlotBubbleView?.Layout?.Owner.Active = true;
        SurfaceView?.Clear();
    }

    /// <summary>Gives the slot over to a building, for good.</summary>
    public void HideSlot()
    {
        // Set before the test, so a slot that has no model yet does not get one later.
        _hided = true;
        if (Layout is null)
            return;

        RemoveBubble();
        // The model is switched off here and goes back to its pool in Cleanup.
        Layout.Owner.Active = false;
    }

    public void UpdateHasMoveCamera(bool hasMoveCamera)
    {
        _hasMoveCamera = hasMoveCamera;
        SlotBubbleView?.UpdateHasMoveCamera(hasMoveCamera);
    }

    public void OnClick()
    {
        if (UserSlot.Locked || _timingView is { AnimationPlay: true } || !UserSlot.IsAvailable())
            return;

        switch (UserSlot.State)
        {
            case UserSlotState.unlocked:
                _metaView.SetTowerModel(this);
                // Leaves at once, since the shared ending below would close the tower mode just
                // opened.
                return;
            case UserSlotState.locked:
                WindowsService.Instance.ShowWindow<UnlockSlotWindow>(WindowShowType.Default, this);
                break;
            case UserSlotState.unlocking:
                SlotUnlockingClick();
                break;
        }

        _metaView.HideTowerMode();
    }

    private static string? SoundOf(UserSlotState state) => state switch
    {
        UserSlotState.unlocking => SoundsService.SoundsLayout.StartSlotUnlocking,
        UserSlotState.unlocked => SoundsService.SoundsLayout.FinishSlotUnlocking,
        UserSlotState.building => SoundsService.SoundsLayout.StartTowerConstruction,
        UserSlotState.built => SoundsService.SoundsLayout.FinishTowerConstruction,
        _ => null,
    };

    private void SlotUnlockingClick() => UserSlot.FinishOrOfferSpeedUp(() => UserSlot.Complete(null));

    private void UserSlotView(bool init)
    {
        var state = UserSlot.State;
        // Nothing changes while the block is not unlocked; OnUserBlockUpdated calls again when it
        // is.
        if (_hided || UserBlock.State != UserBlockState.unlock || Layout?.State == state)
            return;

        // A built slot has no model, for the tower stands there. A state without a model of its
        // own leaves the present one in place.
        if (state == UserSlotState.built)
            DestroyLayout();
        else if (ModelOf(state) is { } path)
            ShowLayout(path);

        if (!init)
            SoundsService.PlaySound(SoundOf(state));
        UpdateSlotBubble();
        UpdateHasMoveCamera(_hasMoveCamera);
    }

    private string? ModelOf(UserSlotState state) => state switch
    {
        UserSlotState.locked => Look.MapSlotLocked,
        UserSlotState.unlocking => Look.MapSlotUnlocking,
        UserSlotState.unlocked => Look.MapSlotUnlocked,
        UserSlotState.building => Look.MapSlotConstructing,
        _ => null,
    };

    private void ShowLayout(string path)
    {
        // Two states with the same model keep the object, so OnUserSlotUpdated sees no change and
        // neither growth nor dust follows.
        if (Layout?.SlotPath == path)
            return;

        DestroyLayout();
        Layout = ResourceManager.PoolOf(path).Take<SlotLayout>(_metaView.MetaLayout.SlotsContainer);
        Layout.State = UserSlot.State;
        Layout.SlotId = UserSlot.Id;
        Layout.SlotPath = path;
        (Layout.Owner.Position, Layout.Owner.EulerAngles) = (UserSlot.Position, UserSlot.Rotation);
        SurfaceView = new(Layout.Owner.Find<RendererLayout>());
    }

    private void DestroyLayout()
    {
        // A tint left on would come out of the pool with the next slot's model.
        SurfaceView?.Clear();
        // A tween left running would go on scaling a model that has returned to the pool.
        _growth?.Complete();
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
        SurfaceView = null;
        _waitingView.DestroyLayout();
    }

    private void RemoveBubble()
    {
        SlotBubbleView?.EventBubbleClick -= OnBubbleClick;
        SlotBubbleView?.Cleanup();
        // With null here a second call does nothing, as when Cleanup follows HideSlot.
        SlotBubbleView = null;
    }

    private void TimingChanged() => _timingView?.Refresh(UserSlot, UserSlot.Position, OnBubbleClick);

    private void OnUserSlotUpdated(UserSlot slot)
    {
        // Compared by object: from building to built the model becomes null, so nothing grows but
        // dust rises.
        var before = Layout;
        UserSlotView(init: false);
        if (Layout == before)
            return;

        _growth = Layout?.Owner.Grow();
        RaiseDust();
    }

    // It hides that something else stands on the slot now. An effect begins on its second update, which would be too late.
    private void RaiseDust()
    {
        var dust = FxService.Instance.PlaySimple(Look.Dust, UserSlot.Position);
        dust?.Update(0);
        dust?.Update(0);
    }

    private void OnUserBlockUpdated(UserBlock block)
    {
        // Fog first, so that the bubble UserSlotView refreshes is chosen from the present fog.
        UpdateFog();
        UserSlotView(init: false);
    }

    private void UpdateFog()
    {
        var isInFog = _metaView.BlockViews[UserBlock.Id].HasFogOver(UserSlot.Position);
        // This runs each frame, so the bubble is refreshed only on a change.
        if (isInFog == IsInFog)
            return;

        IsInFog = isInFog;
        UpdateSlotBubble();
    }

    private void UpdateSlotBubble() => SlotBubbleView?.RefreshView();

    private void OnBubbleClick() => EventSlotClick?.Invoke(UserSlot.Id, true);
}
