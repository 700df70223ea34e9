/*
 * Drives blocks, slots, towers and buildings through their requests and checks the builders,
 * events, analytics and timers that follow. The tests of a whole piece of work prepare the
 * server's account with ReachLevel or Arrange, send requests through Await or Answer and move the
 * clock with Skip, and several end by comparing the client with the server. The tests of merging
 * rules feed hand-written sections to Receive instead and make no such comparison, because the
 * server does not know those sections. Events land in Calls in the order they are raised, and
 * AssertCalls checks that order too.
 */
using Korvane.Server.Data;

namespace Korvane.Tests.Accounts;

public sealed class BaseObjectTests : AccountTest
{
    private const string Booster = "booster_5m";

    private static UserTowersService Towers => Account.UserTowersService;

    private static UserBuildingsService Buildings => Account.UserBuildingsService;

    /// <summary>
    /// Evaluated anew by each assertion, so the same expression shows the builders before an
    /// answer, after it and once the time is up.
    /// </summary>
    private static IEnumerable<BuilderState> Builders => BuildersService.Instance.Builders.Select(builder => builder.State);

    [Fact]
    public void A_block_and_its_slot_are_unlocked_by_builders_as_the_clock_moves()
    {
        var (block, slot) = (Account.UserBlocksService.UserBlocks[2], Slot(201));
        Assert.Equal((1, 3, false), (block.PrevBlockId, block.NextBlockId, block.IsAvailable()));
        ReachLevel(6);
        Assert.True(block.IsAvailable());
        Assert.False(Account.UserBlocksService.UserBlocks[3].IsAvailable());

        // Not awaited, so that the moment before the answer can be seen: the block is locked and
        // its builder is in Prepare. The answer then releases the lock and moves the builder to
        // Process.
        block.Unlock();
        Assert.True(block.Locked);
        Assert.Equal([BuilderState.Prepare, BuilderState.Free], Builders);
        Game.WaitForAnswers();
        Assert.Equal((UserBlockState.unlocking, false), (block.State, block.Locked));
        Assert.Equal([BuilderState.Process, BuilderState.Free], Builders);
        Assert.Equal(block.GetTimeLeft(), Account.UserBlocksService.GetMaxUnlockingTime());
        Game.AssertAgreesWithServer();
        Sent.Clear();

        // Running out of time makes the builder Ready but does not finish the block, which still
        // needs its own Complete request.
        Skip(block.GetTimeLeft());
        Assert.Equal([BuilderState.Ready, BuilderState.Free], Builders);
        Await(() => block.Complete());
        Await(() => slot.Unlock());
        Await(() => slot.SpeedUpAndComplete(Gems, 0, (success, id) => Calls.Add($"{success} {id}")));

        AssertCalls("True 201");
        Assert.Equal((UserBlockState.unlock, UserSlotState.unlocked), (block.State, slot.State));
        // The block was waited for, so its report lists no spent resources, while the slot's
        // report names the gems that cut its time short.
        Assert.Equal(
            ["Block Unlock Completed []", $"Block Slot Unlock Completed [\"{Gems}\"]"],
            Game.TakeEvents().Select(sent => $"{sent["event"]} {sent["properties"]?["spend_resources_type"]?.ToJsonString()}"));
        Assert.Equal(2, CountSent("/task-slots"));
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_tower_is_built_sped_up_upgraded_stashed_and_put_back()
    {
        ReachLevel(6);
        var first = Answer(done => Slot(106).CreateTower("sentry_1", done));
        Assert.Same(first, Towers.TowerParametersForSlotId(106));
        // A first-level tower takes its duration from its own construction parameters. After the
        // upgrade below, the duration comes from the upgrading parameters of the level it came
        // from.
        Assert.Equal(first.GetStaticData().ConstructionParameters?.Time, first.GetTimingDuration());
        Await(() => first.SpeedUp(Booster));
        Assert.True(first.IsTimingReady());
        Assert.Same(first, Answer(first.Complete));

        // An upgrade answers with a new id and the old id stops resolving, so the test goes on
        // with the tower that Answer looked up.
        var second = Answer(first.Upgrade);
        Assert.Null(Towers.TowerForId(first.Id));
        Assert.Equal(("sentry_2", first.GetUpgradingParameters()?.Time), (second.TowerId, second.GetTimingDuration()));
        Game.AssertAgreesWithServer();
        Answer(done => second.SpeedUpAndComplete(Gems, 0, done));

        Answer(second.StashTower);
        Assert.Null(Towers.TowerParametersForSlotId(106));
        // The stashed tower still counts for its type: the 2 are this one and the tower that the
        // account started with.
        Assert.Equal((1, 2), (Towers.TowersInStash("sentry"), Towers.TowersForType("sentry").Count));
        Game.AssertAgreesWithServer();

        Answer(done => second.UnstashTower(Slot(106), done));
        Assert.Same(second, Towers.TowerParametersForSlotId(106));
        // Creating, upgrading, stashing and putting back leave no report. SpeedUpAndComplete adds
        // a completion but no separate "Speed Up", so that entry comes from the booster alone.
        Assert.Equal(["Speed Up", "Tower Build Completed", "Tower Build Completed"], TakeReports());
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void Finished_work_on_a_tower_flies_the_experience_that_the_server_grants_for_it()
    {
        ReachLevel(6);
        var flown = 0f;
        UiNotificationService.Instance.NotificationCenter.AddObserver(
            flight => flown = Assert.IsType<UiPredictData>(flight.Data).Delta, UiEvents.PredictXp);

        var built = Answer(done => Slot(106).CreateTower("sentry_1", done));
        Finish(built);
        Finish(Answer(built.Upgrade));

        // Runs once for a construction and once for an upgrade. The effect has to be requested
        // before the completion, because it flies a predicted amount, and the experience is read
        // first so that the difference covers just this one step.
        void Finish(UserTowerParameters tower)
        {
            var before = Account.UserService.Experience;
            UiEffectsService.Instance.TowerUpgradeComplete(tower.Id, tower.Position);
            Answer(done => tower.SpeedUpAndComplete(Gems, 0, done));
            Assert.Equal(Account.UserService.Experience - before, flown);
        }
    }

    [Fact]
    public void A_building_is_upgraded_without_a_builder_or_a_report_and_keeps_producing()
    {
        ReachLevel(6);
        Await(Building("headquarters").Upgrade);
        Await(() => Building("headquarters").SpeedUpAndComplete(Gems, 0));
        Await(Building("mine").Upgrade);
        // The type "mine" and the id "mint_2" belong to the same building, so it is looked up by
        // type and then recognised by id.
        var mint = Building("mine");
        Assert.Equal(("mint_2", UserTowerState.building), (mint.BuildingId, mint.State));
        Assert.Equal([BuilderState.Free, BuilderState.Free], Builders);

        Await(() => mint.SpeedUp(Booster));
        // The booster has already shortened the wait, so skipping the full duration is enough to
        // make the building ready.
        Skip(mint.GetTimingDuration());
        Await(() => mint.Complete());

        Assert.Equal(mint.Id, GeneratorBuildingService.Instance.GeneratorForItemType(Coins)?.BuildingId);
        Assert.Empty(TakeReports());
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_lost_answer_keeps_the_lock_frees_the_builder_and_reports_nothing_until_the_resend_succeeds()
    {
        ReachLevel(2);
        var slot = Slot(107);

        slot.Unlock(() => Calls.Add("unlocking"));
        // The server has carried out the unlock but the client cannot know it. The slot therefore
        // stays locked against a second request, while the builder goes back to Free until the
        // resend is answered.
        LoseAnswer("/slots/107");
        Assert.True(slot.Locked);
        Assert.Equal([BuilderState.Free, BuilderState.Free], Builders);
        Game.WaitUntil(() => !slot.Locked);
        Assert.Same(slot, BuildersService.Instance.Builders[0].Timing);

        slot.SpeedUp(Booster, () => Calls.Add("sped up"));
        // Two answers are lost in a row, yet the callback and the "Speed Up" report each come
        // once, after the attempt that succeeds.
        LoseAnswer("/speed-up");
        LoseAnswer("/speed-up");
        Game.WaitUntil(() => !slot.Locked);

        AssertCalls("unlocking, sped up");
        Assert.Equal(["Speed Up"], TakeReports());
        Game.AssertAgreesWithServer();
    }

    /// <summary>
    /// The four rows cover a running timer, a state given as a number, a state whose wrong case is
    /// not recognised, and a finished block. In the last row the timer event is raised, yet
    /// FinishTs reads -1, because the sent 50 is dropped outside the unlocking state.
    /// </summary>
    [Theory]
    [InlineData("'state': 'unlocking', 'finish_ts': 50", "timer, block, section", 50)]
    [InlineData("'state': 1", "block, section", -1)]
    [InlineData("'state': 'Unlocking'", "section", -1)]
    [InlineData("'state': 'unlock', 'finish_ts': 50", "timer, block, section", -1)]
    public void A_block_raises_its_timer_before_its_state_and_keeps_a_timer_only_while_unlocking(
        string entry, string events, int finishTs)
    {
        var block = Account.UserBlocksService.UserBlocks[2];
        block.EventTimingChanged += () => Calls.Add("timer");
        block.EventUserBlockUpdated += _ => Calls.Add("block");
        Account.UserBlocksService.EventUserBlockUpdated += () => Calls.Add("section");

        // The number 7 and the unknown block 999 must be skipped without stopping the entry for
        // block 2 behind them.
        Receive($"'blocks': [7, {{'block_id': 999}}, {{'block_id': 2, {entry}}}]");

        AssertCalls(events);
        Assert.Equal(finishTs, block.FinishTs);
    }

    [Fact]
    public void A_tower_that_moves_leaves_its_old_slot_and_a_new_one_displaces_only_the_tower_on_its_own()
    {
        var moved = Tower(Towers.AllTowerId().Single());
        // The handler looks the tower up by id, so the event has to be raised while the tower is
        // still in the collection; otherwise the lookup fails the test.
        Towers.EventUserTowerRemoved += id => Calls.Add($"removed {Tower(id).Id}");
        Towers.EventUserTowerCreated += tower => Calls.Add($"created {tower.Id}");

        // Entries are applied in order. The moved tower goes to slot 106, so 90 enters slot 105
        // without displacing it; 91 then arrives at 105 and removes 90. The moved tower and 91
        // remain.
        Receive($"'towers': {{'upset': [{{'id': {moved.Id}, 'slot_id': 106}}, {NewTower(90)}, {NewTower(91)}]}}");

        AssertCalls("created 90, removed 90, created 91");
        Assert.Same(moved, Towers.TowerParametersForSlotId(106));
        Assert.Equal(Slot(106).Position, moved.Position);
        Assert.Equal([moved.Id, 91], Towers.AllTowerId());

        static string NewTower(int id) => $"{{'id': {id}, 'tower_id': 'sentry_1', 'slot_id': 105, 'place': 'inMap', 'state': 1}}";
    }

    [Fact]
    public void A_new_building_displaces_none_and_one_of_a_single_level_has_no_duration()
    {
        var standing = Buildings.BuildingParametersForSlotId(101);
        Configure("'buildings': [{'id': 'shed_1', 'type': 'shed'}]");

        Receive("'buildings': {'upset': [{'building_id': 'shed_1', 'slot_id': 101, 'state': 'built', 'finish_ts': 50}]}");

        Assert.Same(standing, Buildings.BuildingParametersForSlotId(101));
        // The entry has no id, so Id is 0. It is already built, so the sent finish time of 50 is
        // dropped for -1, and with no other level configured the duration is 0.
        Assert.Equal((0, -1, 0), (Building("shed").Id, Building("shed").FinishTs, Building("shed").GetTimingDuration()));
    }

    [Fact]
    public void Resuming_the_tutorial_neither_adds_builders_nor_leaves_one_on_a_discarded_construction()
    {
        Arrange(player =>
        {
            player.Tutorial.JumpTo(Act.BuildTower);
            player.Base.BuildTower(105, "sentry_1");
            player.Tutorial.BeginAct();
        });

        ResumeTutorial();

        Assert.Equal([BuilderState.Process, BuilderState.Free], Builders);
        // Comparing by reference proves that the builder holds the tower that was sent again, not
        // the object dropped by the cleanup.
        Assert.Same(Towers.TowerParametersForSlotId(105), BuildersService.Instance.Builders[0].Timing);
    }

    private static UserSlot Slot(int id) => Account.UserSlotsService.UserSlots[id];

    private static UserBuildingParameters Building(string type) =>
        Assert.IsType<UserBuildingParameters>(Buildings.BuildingForType(type));

    /// <summary>
    /// Changes the server's account and fetches it, so both sides start out equal, with enough
    /// currency for the work and an empty list of sent requests.
    /// </summary>
    private void ReachLevel(int level) => Arrange(player =>
    {
        player.Career.ReachLevel(level);
        player.Wallet.TopUp(new() { [Coins] = 5000, [Gems] = 500, [Booster] = 5 });
    });

    /// <summary>
    /// Sends a request and returns the tower whose id its callback receives, once the answers are
    /// handled. The success flag is ignored; if the callback never runs, the id stays -1 and the
    /// lookup fails the test.
    /// </summary>
    private UserTowerParameters Answer(Action<Action<bool, int>> request)
    {
        var towerId = -1;
        Await(() => request((_, id) => towerId = id));
        return Tower(towerId);
    }
}
