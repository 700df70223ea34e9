/*
 * Runs a pool of builders, each of which can follow one construction at a time. The start methods
 * claim a free builder through ClaimBuilder and send the request. When the player state then shows
 * a block or slot unlocking, or a new tower being built, Bind gives that object's timer to the
 * claimed builder. Update has to be called regularly, since that is how a builder notices that its
 * timer has run out.
 */
namespace Korvane.Services.UserData;

/// <summary>
/// Limits how many blocks, slots and towers are worked on at once. A start claims a builder before its request leaves, and
/// the timer that the answer brings binds it.
/// </summary>
public sealed class BuildersService : Service<BuildersService>
{
    public List<BuilderModel> Builders { get; } = [];

    public int Max => StaticDataService.Instance.StaticParametersService.MaxConcurrentBuildings;

    private static PlayerStateService Account => PlayerStateService.Instance;

    /// <summary>
    /// Takes the first match in list order, or null if no builder is in that state.
    /// </summary>
    public BuilderModel? GetBuilder(BuilderState state)
    {
        foreach (var builder in Builders)
        {
            if (builder.State == state)
                return builder;
        }

        return null;
    }

    public BuilderModel? GetFreeBuilder() => GetBuilder(BuilderState.Free);

    public BuilderModel? GetPrepareBuilder() => GetBuilder(BuilderState.Prepare);

    /// <summary>
    /// A Ready builder is not free: it blocks a new start until its construction's timer is cleared
    /// or the construction is discarded.
    /// </summary>
    public bool CanBuild() => GetFreeBuilder() is not null;

    public void UnlockBlock(int blockId, ResultCallback? callback) =>
        NetworkService.Instance.UnlockBlock(blockId, ClaimBuilder(callback));

    public void UnlockSlot(int slotId, ResultCallback? callback) =>
        NetworkService.Instance.UnlockSlot(slotId, ClaimBuilder(callback));

    public void CreateTower(int slotId, string towerId, ResultCallback? callback) =>
        NetworkService.Instance.CreateTower(slotId, towerId, ClaimBuilder(callback));

    public void UpgradeTower(int towerId, ResultCallback? callback) =>
        NetworkService.Instance.UpgradeTower(towerId, ClaimBuilder(callback));

    public void Update(float dt)
    {
        foreach (var builder in Builders)
            builder.Update(dt);
    }

    protected override bool InitImpl()
    {
        SectionHubs.Observe(ConfigEvents.StaticParameters, OnStaticParametersData);
        // The created event is enough for towers, because an upgrade too arrives as a new tower.
        // Slots and blocks exist beforehand, so they are followed through their own update events.
        Account.UserTowersService.EventUserTowerCreated += TowerCreated;
        Account.UserSlotsService.EventSlotsSet += OnSlotsSet;
        Account.UserBlocksService.EventBlocksSet += OnBlocksSet;
        return true;
    }

    protected override void CleanupImpl() => Builders.Clear();

    protected override void TearDownImpl()
    {
        SectionHubs.Leave(this);
        Account.UserTowersService.EventUserTowerCreated -= TowerCreated;

        Account.UserSlotsService.EventSlotsSet -= OnSlotsSet;
        // The handlers sit on the single slots, so they are taken off one by one. Taking off a
        // handler that is not attached does nothing.
        foreach (var slot in Account.UserSlotsService.UserSlots.Values)
            slot.EventUserSlotUpdated -= SlotUnlocking;

        Account.UserBlocksService.EventBlocksSet -= OnBlocksSet;
        foreach (var block in Account.UserBlocksService.UserBlocks.Values)
            block.EventUserBlockUpdated -= BlockUnlocking;
    }

    // Without a free builder the request still goes out, for the server to refuse.
    private ResultCallback ClaimBuilder(ResultCallback? callback)
    {
        // The closure keeps hold of this very builder, so that a failure frees the one claimed
        // here and not another that happens to be in Prepare.
        var claimed = GetFreeBuilder();
        claimed?.SetPrepare();
        return response =>
        {
            // On success the builder stays in Prepare, where Bind finds it once the player state
            // brings the construction.
            if (response.Error != ErrorType.Ok)
            {
                // Only once: by the time a resend fails, the builder may be at work on something else.
                claimed?.SetFree();
                claimed = null;
            }

            callback?.Invoke(response);
            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        };
    }

    private void OnStaticParametersData(Notification<ConfigEvents> notification)
    {
        // The pool only grows. With three builders, a Max of 3 adds none, a Max of 5 adds two, and
        // a Max of 2 removes none.
        while (Builders.Count < Max)
            Builders.Add(new BuilderModel());
    }

    private void OnBlocksSet()
    {
        foreach (var block in Account.UserBlocksService.UserBlocks.Values)
            block.EventUserBlockUpdated += BlockUnlocking;
    }

    private void OnSlotsSet()
    {
        // The event follows a rebuild that made new UserSlot objects, so handlers do not pile up
        // on a slot.
        foreach (var slot in Account.UserSlotsService.UserSlots.Values)
            slot.EventUserSlotUpdated += SlotUnlocking;
    }

    private void BlockUnlocking(UserBlock block)
    {
        if (block.State == UserBlockState.unlocking)
            Bind(block);
    }

    private void SlotUnlocking(UserSlot slot)
    {
        // The event comes with each change of state, but only the turn to unlocking needs a
        // builder.
        if (slot.State == UserSlotState.unlocking)
            Bind(slot);
    }

    private void TowerCreated(UserTowerParameters tower)
    {
        if (tower.State == UserTowerState.building)
            Bind(tower);
    }

    /// <summary>
    /// A prepared builder goes first, as a start has claimed it. A free one serves constructions
    /// that were not started through this service, such as those already running when the player
    /// state arrives. With neither, the construction goes on without a builder.
    /// </summary>
    private void Bind(TimedObject construction) => (GetPrepareBuilder() ?? GetFreeBuilder())?.SetTiming(construction);
}
