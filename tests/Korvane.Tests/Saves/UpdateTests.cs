/*
 * Writes ids that the content does not know into an account, starts the game again and plays a
 * raid to its result. This shows that a save outlives content that has been taken out.
 */
namespace Korvane.Tests.Saves;

public sealed class UpdateTests
{
    [Fact]
    public void A_save_plays_on_without_the_task_gift_offer_and_avatar_that_the_content_has_lost()
    {
        using var game = TestGame.AtBase(player => player.MakeBuilder(level: 8));
        game.EditAccount(player =>
        {
            player.Account.AvatarId = "gone";
            player.Account.Gifts["gone"] = new(player.Now, new() { ["gone"] = 1 });
            player.Account.Offers["gone"] = new(player.Now, player.Now + 3600, new() { ["fuel"] = 1 });
            player.Account.Items["gone"] = 0;
            player.Account.TaskSlots.Values.First().TaskId = "gone";

            // With one helicopter the first sortie ends the raid, whoever the opponent is.
            player.Account.Helicopters.Clear();
            player.Hangar.Add("kestrel_1");
        });

        // The launch makes the game load the account as edited, with its unknown ids.
        game.Relaunch();
        game.WaitForBase();
        game.AttackByTaps();
        game.FlySortie();

        game.WaitUntil(() => game.RaidResult is not null);
        // The slot that held "gone" must have been given a task that the server's data knows, or
        // Find returns null.
        Assert.All(game.OnServer.Account.TaskSlots.Values, slot => Assert.NotNull(game.Server.Data.Tasks.Find(slot.TaskId!)));
    }
}
