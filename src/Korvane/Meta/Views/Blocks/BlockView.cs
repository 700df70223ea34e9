/*
 * Keeps one block's fog, marker, bubble, road and timer in step with the block's state. The
 * constructor finds the settings and makes the road; Init takes the fog mask and the marker from
 * their pools, subscribes to events and draws the current state at once. Later changes arrive
 * through OnUserBlockUpdated and are animated, with sound. OnClick finishes, offers or refuses the
 * unlocking by state, while a tap on the bubble is passed on through EventBlockClick. Cleanup
 * undoes the subscriptions and returns the pooled objects, so it belongs after Init.
 */
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Meta.Views;

/// <summary>A block of the map: a marker in the fog until it is unlocked, then a clearing with a road to it.</summary>
public sealed class BlockView : IView<BlockLayout?>
{
    private const float FogLiftSeconds = 1.6f;

    /// <summary>Of the clearing's width; the rest is its soft rim.</summary>
    private const float ClearShare = 0.8f;

    private readonly IMetaView _metaView;
    private readonly BlockVisualSettings? _visualSettings;
    private readonly SceneObject _blocksContainer;
    private readonly WaitingView _waitingView;
    /// <summary>
    /// Comes from the meta view, and Cleanup here leaves it alone.
    /// </summary>
    private readonly TimingView? _timingView;
    private readonly RoadView? _roadView;
    private SceneObject? _fogOfWar;
    private Renderer? _fogOfWarRenderer;
    /// <summary>
    /// Besides driving the scale, it tells HasFogOver whether the fog is still lifting.
    /// </summary>
    private Tween? _fogLifting;
    private Tween? _fogParting;
    private Tween? _sinking;

    public BlockView(UserBlock userBlock, IMetaView metaView)
    {
        UserBlock = userBlock;
        _metaView = metaView;
        var parameters = userBlock.GetStaticData();
        _visualSettings = ResourceManager.FindSettings<BlockVisualSettings>(parameters.Visual);
        _waitingView = new(metaView.GetHudLayout().TimingContainer, userBlock);
        _timingView = metaView.GetTimingView(userBlock);
        _blocksContainer = metaView.MetaLayout.BlocksContainer;
        if (_visualSettings?.Road is { } road)
        {
            // A block already unlocked gets its finished road straight away; any other waits for
            // AnimateRoadCompletion.
            var isComplete = userBlock.State == UserBlockState.unlock;
            _roadView = new(-1, road, parameters.RoadPosition, parameters.RoadRotation, _blocksContainer, isComplete);
        }
    }

    public event ObjectClick? EventBlockClick;

    public UserBlock UserBlock { get; }

    public BlockLayout? Layout { get; private set; }

    /// <summary>The marker to tap. A block that has none has no bubble either.</summary>
    public SceneObject? UnlockObject { get; private set; }

    public BlockBubbleView? BlockBubbleView { get; private set; }

    public void Init()
    {
        // The constructor tolerates missing settings and just makes no road. Here they are
        // required, and the exception comes before anything is subscribed or taken from a pool.
        var settings = _visualSettings ?? throw new InvalidOperationException($"Block {UserBlock.Id} has no visual settings.");
        CreateFogMask(settings);
        // Another block's change or a new player level can make this block available, so both
        // refresh the bubble. Only the block's own update redraws everything.
        PlayerStateService.Instance.UserBlocksService.EventUserBlockUpdated += UpdateBlockBubble;
        PlayerStateService.Instance.UserService.EventUserLevelUp += UpdateBlockBubble;
        UserBlock.EventUserBlockUpdated += OnUserBlockUpdated;
        UserBlock.EventTimingChanged += TimingChanged;
        if (!string.IsNullOrWhiteSpace(settings.UnlockObjectKey))
            CreateUnlockObject(settings.UnlockObjectKey);

        // Needs the mask, the marker and the bubble to exist, because it shows, hides or refreshes
        // them.
        UserBlockView(init: true);
        TimingChanged();
        _waitingView.Init();
        _roadView?.Init();
    }

    public void Cleanup()
    {
        PlayerStateService.Instance.UserBlocksService.EventUserBlockUpdated -= UpdateBlockBubble;
        PlayerStateService.Instance.UserService.EventUserLevelUp -= UpdateBlockBubble;
        UserBlock.EventUserBlockUpdated -= OnUserBlockUpdated;
        UserBlock.EventTimingChanged -= TimingChanged;
        // Withdrawn from the fog service before the mask returns to its pool, from where another
        // block may take it.
        if (_fogOfWarRenderer is not null)
            FogOfWarService.Instance.RemoveRenderer(_fogOfWarRenderer);

        // The tweens end before their objects are released; one left running would go on moving an
        // object that the pool may have lent out again.
        _fogLifting?.Complete();
        _fogParting?.Complete();
        _sinking?.Complete();
        ResourceManager.Release(_fogOfWar);
        ResourceManager.Release(UnlockObject);
        _waitingView.Cleanup();
        _roadView?.Cleanup();
        BlockBubbleView?.EventBubbleClick -= OnBubbleClick;
        BlockBubbleView?.Cleanup();
    }

    public void Update(float dt)
    {
        _waitingView.Update(dt);
        BlockBubbleView?.Update(dt);
        _roadView?.Update(dt);
    }

    /// <summary>
    /// Bubble, timer and opening fog all take their place from here. Without a marker it falls back
    /// to the block's own position.
    /// </summary>
    public Vector3 GetPosition() => UnlockObject?.Position ?? UserBlock.Position;

    public void UpdateHasMoveCamera(bool hasMoveCamera) => BlockBubbleView?.UpdateHasMoveCamera(hasMoveCamera);

    /// <summary>Whether the fog, while it lifts, still lies over a point of the block.</summary>
    public bool HasFogOver(Vector3 point) => _fogLifting is { IsActive: true } && _fogOfWarRenderer is { } clearing
        && Vector2.Distance(point.XZ, clearing.Owner.Position.XZ) > clearing.Owner.WorldScale.X * ClearShare / 2;

    public void OnClick()
    {
        // Locked is a flag apart from the locked state: it stops taps whatever the state is.
        if (UserBlock.Locked || _timingView is { AnimationPlay: true })
            return;

        // Availability is tested first, so the last case means that the required block is open but
        // this one is still unavailable, and the player is told the level. Other locked blocks,
        // and unlocked ones, ignore the tap. BlockBubbleView.ChooseState tests in the same order.
        switch (UserBlock.State)
        {
            case UserBlockState.unlocking:
                BlockUnlockingClick();
                break;
            case UserBlockState.locked when UserBlock.IsAvailable():
                WindowsService.Instance.ShowWindow<UnlockBlockWindow>(WindowShowType.Default, this);
                break;
            case UserBlockState.locked when UserBlock.IsRequirementBlockUnlocked():
                WarnOfLevel();
                break;
        }
    }

    private static string? SoundOf(UserBlockState state) => state switch
    {
        UserBlockState.unlocking => SoundsService.SoundsLayout.StartBlockUnlocking,
        UserBlockState.unlock => SoundsService.SoundsLayout.FinishBlockUnlocking,
        _ => null,
    };

    private void WarnOfLevel()
    {
        var warning = LocalizationService.FormattedStringWithKey("code_text_level_required", UserBlock.GetLevelRequired());
        WarningWindow.TellText(warning);
        SoundsService.PlaySound(SoundsService.SoundsLayout.WarningSound);
    }

    /// <summary>
    /// A finished timer completes the block, one in its free moments is sped up at a price of 0,
    /// and otherwise the speed-up window opens.
    /// </summary>
    private void BlockUnlockingClick() => UserBlock.FinishOrOfferSpeedUp(() => UserBlock.Complete(null));

    // The mask is never in the scene's own picture: only the fog service draws it.
    private void CreateFogMask(BlockVisualSettings settings)
    {
        _fogOfWar = ResourceManager.PoolOf(settings.FowMaskKey).Take(_blocksContainer, isActive: false);
        _fogOfWar.Position = UserBlock.Position;
        _fogOfWarRenderer = _fogOfWar.FindInChildren<Renderer>();
        // HasFogOver reads this width back through WorldScale: at a world width of 20, the clear
        // part reaches 20 * 0.8 / 2 = 8 units from the centre, and points beyond that count as
        // fogged.
        _fogOfWarRenderer?.Owner.LocalScale = new(settings.FowMaskWidth, settings.FowMaskHeight, 1);
    }

    private void CreateUnlockObject(string key)
    {
        var parameters = UserBlock.GetStaticData();
        UnlockObject = ResourceManager.PoolOf(key).Take(_blocksContainer);
        (UnlockObject.Position, UnlockObject.Rotation) = (parameters.UnlockObjectPosition, parameters.UnlockObjectRotation);
        Layout = UnlockObject.Get<BlockLayout>();
        Layout.BlockId = UserBlock.Id;

        // Made after the marker is placed, because the bubble's Init positions it through
        // GetPosition.
        BlockBubbleView = new(_metaView.GetHudLayout().TimingContainer, this);
        BlockBubbleView.Init();
        BlockBubbleView.EventBubbleClick += OnBubbleClick;
    }

    private void UserBlockView(bool init)
    {
        if (UserBlock.State == UserBlockState.unlock)
        {
            // Comes before the marker sinks, because the fog opens from the marker's position.
            LiftFog(atOnce: init);
            HideUnlockObject(atOnce: init);
            // For a block that was unlocked at construction this returns at once, its road being
            // complete already.
            _roadView?.AnimateRoadCompletion();
        }

        if (!init)
            SoundsService.PlaySound(SoundOf(UserBlock.State));
        UpdateBlockBubble();
    }

    private void HideUnlockObject(bool atOnce)
    {
        if (UnlockObject is not { } marker)
            return;

        // On first drawing the marker just vanishes; later it stays active until it has sunk.
        if (atOnce)
            marker.Active = false;
        else
            _sinking = marker.Sink().OnComplete(() => marker.Active = false);
    }

    private void LiftFog(bool atOnce)
    {
        if (_fogOfWar is null || _fogOfWarRenderer is null || _visualSettings is null)
            return;

        // The clearing takes over from the gap that the marker, which goes now, has kept open.
        FogOfWarService.Instance.AddRenderer(_fogOfWarRenderer);
        // On first drawing the mask keeps the position and full size that CreateFogMask gave it.
        if (atOnce)
            return;

        // It begins at the marker, which need not stand in the middle.
        _fogOfWar.Position = GetPosition();
        _fogParting = _fogOfWar.TweenPosition(UserBlock.Position, FogLiftSeconds);
        // Starts at the width of the marker's gap: a gap of 6 in a mask of 24 gives a scale of
        // 0.25, which grows to 1 while the other tween moves the mask to the block's position.
        _fogLifting = _fogOfWar.Scaled(_visualSettings.FowGapWidth / _visualSettings.FowMaskWidth)
            .TweenScale(Vector3.One, FogLiftSeconds);
    }

    /// <summary>
    /// A block past the locked state may still have no timer, in which case Refresh closes the
    /// bubble. The timer gets OnClick, so tapping it equals tapping the block.
    /// </summary>
    private void TimingChanged()
    {
        if (UserBlock.State == UserBlockState.locked)
            _timingView?.Hide();
        else
            _timingView?.Refresh(UserBlock, GetPosition(), OnClick);
    }

    private void OnUserBlockUpdated(UserBlock block) => UserBlockView(init: false);

    private void UpdateBlockBubble() => BlockBubbleView?.RefreshView();

    private void OnBubbleClick() => EventBlockClick?.Invoke(UserBlock.Id, true);
}
