/*
 * Checks the task board: how tasks gain progress, pay out, cool down and are drawn, and what the
 * reputation chest costs. The request tests assign a known task to a slot, play a battle or build,
 * and read the slot back through FirstSlot. The tests about drawing work directly on a Player and
 * collect many goals with DrawnGoals, since a single draw would prove little.
 */
namespace Korvane.Server.Tests;

public sealed class TaskTests : ServerTest
{
    /// <summary>
    /// Each read sends a request, so the slot is seen as it is after the latest step or Wait.
    /// </summary>
    private JsonNode FirstSlot => Ok("GET /task-slots").At("slots.0");

    [Fact]
    public void A_done_task_pays_reputation_and_its_slot_cools_down_a_little_longer_each_time()
    {
        var (slot, task) = (Data.TaskSlots["slot_1"], Data.Tasks["task_double_tap"]);
        Given(player => player.Tasks.Assign(slot.Id, task.Id));
        Win(StartRaid("kestrel_1"));
        Assert.Equal(1, FirstSlot.Number("task.current_progress"));
        Refused("POST /task-slots/slot_1/complete", because: "not done");
        Win(StartRaid("kestrel_1"));

        Assert.Equal(task.ReputationAward, Ok("POST /task-slots/slot_1/complete", new { }).Item(ItemIds.Reputation));

        // The tutorial's task was the first of the day.
        var pause = 60 * (slot.GenerationTimeMin + slot.GenerationIncrementMin);
        Assert.Equal(("COOLDOWN", Now + pause), (FirstSlot.Text("state"), FirstSlot.Number("next_task_generation_time")));
        Refused("POST /task-slots/slot_1/complete", because: "no task");
        Wait(pause);
        Assert.Equal(("IN_PROGRESS", 0), (FirstSlot.Text("state"), FirstSlot.Number("task.current_progress")));

        // Throwing a task away lengthens the pause just as completing one does.
        Ok("DELETE /task-slots/slot_1", new { slot_id = slot.Id });
        Assert.Equal(Now + pause + 60 * slot.GenerationIncrementMin, FirstSlot.Number("next_task_generation_time"));
    }

    /// <summary>
    /// Each row goes through the same win, upgrade, clearing and building, so the number tells how
    /// much of that the task counts. A zero means that none of it fits the goal.
    /// </summary>
    [Theory]
    [InlineData("task_dawn_patrol", 1)]
    [InlineData("task_tower_toppler", 1)]
    [InlineData("task_bag_of_tricks", 2)]
    [InlineData("task_bird_of_prey", 1)]
    [InlineData("task_stir_the_nest", 0)]
    [InlineData("task_fair_fight", 1)]
    [InlineData("task_against_the_odds", 0)]
    [InlineData("task_contender", 0)]
    [InlineData("task_breaking_ground", 1)]
    [InlineData("task_tune_up", 0)]
    [InlineData("task_room_to_grow", 1)]
    [InlineData("task_promotion", 1)]
    public void A_task_counts_only_what_it_asks_for(string taskId, int progress)
    {
        Given(player => player.Tasks.Assign("slot_1", taskId));

        Win(StartRaid("kestrel_1", difficulty: 1));
        Ok("PATCH /helicopters/kestrel_1");
        // The slot has to be cleared and finished before a tower can stand on it. The tower's id
        // is read from the answer because the server assigns it.
        Ok("PUT /slots/107", new { state = 1 });
        Ok("POST /batch", FinishNow("/slots/107", new { state = 2 }));
        var tower = Ok("POST /towers", new { slot_id = 107, tower_id = "sentry_1" }).Number("player_state.towers.upset.0.id");
        Ok("POST /batch", FinishNow($"/towers/{tower}", new { }));

        Assert.Equal(progress, FirstSlot.Number("task.current_progress"));
    }

    [Fact]
    public void A_slot_opens_with_its_level()
    {
        Assert.Equal("EMPTY", Ok("GET /task-slots").Text("slots.2.state"));
        Refused("DELETE /task-slots/slot_3", because: "no task");

        GivenRich();

        Assert.Equal("elite", Data.Tasks[Ok("GET /task-slots").Text("slots.2.task.task_id")].Pool);
    }

    // The base is as far as level 4 allows, but for one tower that may still need the upgrade to sentry_3.
    [Theory]
    [InlineData("sentry_3", new string[0])]
    [InlineData("sentry_2", new[] { nameof(Counter.TowersUpgraded) })]
    public void No_task_asks_for_building_that_the_level_does_not_allow(string oneTower, string[] possible)
    {
        // Kept in a local so that the edits and the draws work on one object, since the property
        // calls Inspect at each read.
        var player = Player;
        player.Career.ReachLevel(4);
        player.Account.Towers.Clear();
        player.Base.Furnish([2], [107, 108, 201, 202, 203, 204], [], [new(oneTower, 105)]);
        player.Base.Furnish([], [], [], [.. player.Base.EmptySlots.Select(slot => new Placement("sentry_3", slot.Id))]);

        var drawn = DrawnGoals(player).Select(goal => goal.Counter);
        // Except also removes duplicates, so fifty draws shrink to the kinds of goal. Perks and
        // helicopters are set aside because they do not depend on the base.
        Assert.Equal(possible, drawn.Except([Counter.PerksResearched, Counter.HelicopterUpgrades]).Select(Enum.GetName));
    }

    [Fact]
    public void No_task_asks_for_more_perks_than_are_left()
    {
        GivenRich();
        GivenResearched(levelsLeft: 2);

        var research = DrawnGoals(Player).Where(goal => goal.Counter == Counter.PerksResearched);

        // With two levels left, the research goals drawn must ask for one. At least one such goal
        // has to be drawn, as an empty result would not equal the list.
        Assert.Equal([1], research.Select(goal => goal.Count).Distinct());
    }

    [Fact]
    public void The_chest_costs_reputation()
    {
        // This pays for one chest and is one short of a second. At a cost of 100, 199 becomes 99,
        // and the next attempt is refused.
        Given(player => player.Wallet[ItemIds.Reputation] = Data.Static.ChestCost * 2 - 1);
        var gems = Player.Wallet[ItemIds.Gems];

        var answer = Ok("POST /players/me/collect-reputation-chest", new { });

        Assert.Equal(Data.Static.ChestCost - 1, answer.Item(ItemIds.Reputation));
        Assert.Equal(gems + answer.Number($"reward.{ItemIds.Gems}"), answer.Item(ItemIds.Gems));
        Assert.Equal(TaskBoard.ChestDrop, answer.Text("drop_id"));
        Refused("POST /players/me/collect-reputation-chest", because: "Not enough");
    }

    /// <summary>
    /// Changes the player that is passed in: each round empties the slots and lets CatchUp fill
    /// them again. It relies on slot_2 having a task afterwards, so the player's level must have
    /// opened that slot.
    /// </summary>
    private List<TaskGoal> DrawnGoals(Player player) => [.. Enumerable.Range(0, 50).Select(_ =>
    {
        player.Account.TaskSlots.Clear();
        player.Tasks.CatchUp();
        return Data.Tasks[player.Account.TaskSlots["slot_2"].TaskId!].Goal;
    })];
}
