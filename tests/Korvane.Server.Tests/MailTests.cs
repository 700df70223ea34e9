/*
 * Checks the mailbox through GET and PATCH /messages and the consume-rewards route. Letters get
 * there through player.Mail or by reaching a level, and the tests then follow their flags, their
 * rewards and their removal. A deleted letter leaves the plain list, but a poll with since still
 * returns it, so that clients learn of the deletion.
 */
namespace Korvane.Server.Tests;

public sealed class MailTests : ServerTest
{
    [Fact]
    public void The_rewards_of_a_letter_are_collected_once()
    {
        var welcome = Ok("GET /messages").At("0");
        var (request, gems) = ($"POST /messages/{welcome["id"]}/consume-rewards", Player.Wallet[ItemIds.Gems]);
        Assert.Equal(("SYSTEM", 0), (welcome.Text("type"), welcome.Number("rewards.consumed")));

        Assert.Equal(1, Ok(request, new { }).Number("rewards.consumed"));

        var enclosed = welcome.Entry("rewards.items", "id", ItemIds.Gems).Number("count");
        Assert.Equal(gems + enclosed, Ok("GET /players/me").Item(ItemIds.Gems));
        Refused(request, because: "no rewards");
    }

    [Fact]
    public void Flags_are_set_one_by_one_and_a_poll_returns_what_changed_since()
    {
        // This letter encloses nothing and becomes ids[1], after the welcome letter at ids[0].
        Given(player => player.Mail.Send("Caption", "Text", []));
        var ids = Player.Account.Letters.ConvertAll(letter => letter.Id);
        // Puts both letters before the time of the poll, which therefore starts out empty.
        Wait(10);
        var since = $"GET /messages?since={Now}";
        Assert.Empty(Ok(since).AsArray());

        // An id given twice yields one letter in the answer.
        Assert.Single(Ok("PATCH /messages", new { ids = new[] { ids[1], ids[1] }, read = 1 }).AsArray());
        var marked = Ok("PATCH /messages", new { ids = ids[1..], favourite = 1 }).At("0");
        Assert.Equal((1, 1, 0), (marked.Number("read"), marked.Number("favourite"), marked.Number("deleted")));
        Assert.Null(marked["rewards"]);
        Refused("PATCH /messages", new { ids = new[] { ids[0], "none" }, read = 1 }, "Unknown message");

        Ok("PATCH /messages", new { ids = ids[1..], delete = 1 });
        Assert.Equal(1, Assert.Single(Ok(since).AsArray())?.Number("deleted"));
        Assert.Equal(ids[0], Assert.Single(Ok("GET /messages").AsArray())?.Text("id"));
    }

    [Fact]
    public void Each_scheduled_letter_arrives_once()
    {
        Given(player => player.Career.ReachLevel(Data.PlayerLevels.Count));
        // Reaching the same level again must not send anything twice.
        Given(player => player.Career.ReachLevel(Data.PlayerLevels.Count));

        Assert.Equal(Data.Letters.Select(letter => letter.Id), Player.Account.Letters.Select(letter => letter.Topic));
    }

    [Fact]
    public void A_report_that_has_made_room_for_a_newer_one_can_still_be_marked_by_a_client_that_lists_it()
    {
        var report = new AttackReport(Player.Career.Profile, ShotDown: 0);
        Given(player => player.Mail.Report("defence_result", report, Now));
        var oldest = Player.Account.Letters[^1].Id;
        // Forty newer reports push the first one out. Marking it then answers with deleted set to
        // 1 instead of refusing an unknown message.
        Given(player => Enumerable.Range(0, 40).ToList().ForEach(_ => player.Mail.Report("defence_result", report, Now)));

        Assert.Equal(1, Ok("PATCH /messages", new { ids = new[] { oldest }, read = 1 }).At("0").Number("deleted"));

        // After eight days the next report clears the old one from the account itself.
        Wait(8 * 24 * 60 * 60);
        Given(player => player.Mail.Report("defence_result", report, Now));
        Assert.DoesNotContain(Player.Account.Letters, letter => letter.Id == oldest);
    }
}
