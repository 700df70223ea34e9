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
        Given(player => player.Mail.Send("Caption", "Text", []));
        var ids = Player.Account.Letters.ConvertAll(letter => letter.Id);
        Wait(10);
        var since = $"GET /messages?since={Now}";
        Assert.Empty(Ok(since).AsArray());

        Ok("PATCH /messages", new { ids = ids[1..], read = 1 });
        var marked = Ok("PATCH /messages", new { ids = ids[1..], favourite = 1 }).At("0");
        Assert.Equal((1, 1, 0), (marked.Number("read"), marked.Number("favourite"), marked.Number("deleted")));
        Assert.Null(marked["rewards"]);
        Refused("PATCH /messages", new { ids = new[] { ids[0], "none" }, read = 1 }, "Unknown message");

        Ok("PATCH /messages", new { ids = ids[1..], delete = 1 });
        Assert.Equal(1, Assert.Single(Ok(since).AsArray())?.Number("deleted"));
        Assert.Equal(ids[0], Assert.Single(Ok("GET /messages").AsArray())?.Text("id"));
    }

    [Fact]
    public void Each_scheduled_letter_arrives_once_and_names_items_that_exist()
    {
        Given(player => player.Career.ReachLevel(Data.PlayerLevels.Count));
        Given(player => player.Career.ReachLevel(Data.PlayerLevels.Count));

        Assert.Equal(Data.Letters.Select(letter => letter.Id), Player.Account.Letters.Select(letter => letter.Topic));
        Bundle?[] rewards =
            [.. Data.Letters.Select(l =>
                l.Rewards), Data.Seasons.PromotionReward, Data.Seasons.StayReward, Data.Seasons.RelegationReward];
        Assert.All(rewards.SelectMany(bundle => bundle ?? []), item => Assert.NotNull(Data.Items.Find(item.Key)));
    }
}
