/*
 * Pictures the tasks window arriving, paying out a task, cooling down and giving its chest. Play
 * depends on Seed, which prepares the tasks and the reputation beforehand.
 */
using Korvane.Meta.Windows.Rewards;
using Korvane.Server.Rules;

namespace Korvane.Tour;

internal sealed class TasksLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(Seed, Options);
        var tasks = game.OpenTasks();
        Shoot(game, "TasksWindow.Arriving", settle: 0.2f);
        Shoot(game, settle: 1);

        game.Tap(tasks.Slots["slot_1"].Layout.CollectButton);
        Shoot(game, "TasksWindow.Collecting", settle: 0.15f);
        Shoot(game, "TasksWindow.Cooldown", settle: 4);
        game.Tap(tasks.Layout.CollectButton);
        game.WaitForWindow<BonusCaseWindow>();
        Shoot(game, "TasksWindow.Chest");
        game.CollectRewards();
    }

    /// <summary>
    /// The slots get different progress for a varied picture, and slot_1 must be ready to collect,
    /// since Play taps its button.
    /// </summary>
    private static void Seed(Player player)
    {
        player.MakeRich();
        player.Wallet["reputation"] = 90;
        player.Tasks.Assign("slot_1", "task_double_tap", progress: 2);
        player.Tasks.Assign("slot_2", "task_drawing_board");
        player.Tasks.Assign("slot_3", "task_clean_sweep", progress: 44);
    }
}
