/*
 * Covers the mailbox: collecting rewards, marking letters, polling, resending and reading league
 * reports. Most tests work on the welcome letter that the account already holds and talk to the
 * game's server. Those that need malformed answers or exact request paths switch to a scripted
 * server through Scripted, which replaces the service's address after the account has been loaded.
 */
using Korvane.Tests.Network;

namespace Korvane.Tests.Accounts;

public sealed class MailTests : AccountTest
{
    private static MailService Post => MailService.Instance;

    private static int PollPeriod => StaticDataService.Instance.StaticParametersService.MailTimePeriod;

    /// <summary>
    /// Looked up anew on each use, so assertions see the letter as it is held now. Single also
    /// fails the test if a merge duplicated it.
    /// </summary>
    private static Mail Welcome => Post.Mails.Values.Single(mail => mail.MessageStatisticId == "letter_welcome");

    [Fact]
    public void Collecting_a_letters_reward_brings_its_items_into_the_account()
    {
        // The amounts are taken before the request, with the reward's counts added, so the
        // comparison below shows that the answer brought the items in.
        var expected = Welcome.Reward?.Items.ConvertAll(item => (item.ItemId, Items.AmountOf(item.ItemId) + item.Count));
        Assert.NotNull(expected);

        // The callback runs before the lock is released, so code inside it still sees the letter
        // as locked.
        Await(() => Post.ConsumeRewardsMail(Welcome, response => Calls.Add($"{response.Error} while locked: {Welcome.Locked}")));

        AssertCalls("Ok while locked: True");
        Assert.Equal((true, false), (Welcome.Reward?.Consumed, Welcome.Locked));
        Assert.Equal(expected, expected.Select(item => (item.ItemId, Items.AmountOf(item.ItemId))));
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_reward_whose_answer_was_lost_is_known_to_be_collected()
    {
        Post.ConsumeRewardsMail(Welcome, null);
        // The server has granted the reward, but the client gets no word of it. The letter must
        // still end up consumed, with the items matching the server's.
        LoseAnswer("/consume-rewards");
        Game.WaitForAnswers();

        Assert.True(Welcome.Reward?.Consumed);
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void Marks_go_out_as_integers_and_come_back_on_the_same_message()
    {
        var mail = Welcome;
        Assert.Equal(1, Post.GetUnreadMailCount());

        Post.FavouriteMail(mail, null);
        // The mark shows at once, before the server has confirmed it, and the lock lasts until the
        // answer.
        Assert.True(mail is { Favourite: true, Locked: true });
        Game.WaitForAnswers();
        Await(() => Post.FavouriteMail([mail], false, null));
        Await(() => Post.DeleteMail(mail));
        // A deleted letter drops out of the unread count although it has not been read yet.
        Assert.Equal(0, Post.GetUnreadMailCount());
        Await(() => Post.ReadMail(mail));

        Assert.True(mail is { Favourite: false, Deleted: true, Read: true, Locked: false });
        Assert.Equal(
            ["'favourite':1", "'favourite':0", "'delete':1", "'read':1"],
            Sent.Select(request => BodyOf(request).Replace('"', '\'').Replace($"{{'ids':['{mail.Id}'],", "").TrimEnd('}')));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_poll_after_a_failed_one_asks_from_the_same_point(bool full)
    {
        Game.EditAccount(player => player.Mail.Send("Missed", ""));
        Skip(5);
        Post.UpdateMail(full);
        LoseAnswer("/messages");
        Assert.DoesNotContain(Post.Mails.Values, mail => mail.Caption == "Missed");

        // The two skips add up to one poll period after the failed request, which brings the
        // second poll; the third comes a full period later.
        Skip(PollPeriod - 5);
        Skip(5);
        Assert.Contains(Post.Mails.Values, mail => mail.Caption == "Missed");
        Skip(PollPeriod);

        var polls = Sent.Select(request => request.Url).Where(url => url.Contains("/messages")).ToList();
        // The second poll repeats the first one's URL, so the missed letter is not passed over; a
        // full update has no "since" to repeat. After the success the third poll asks from a new
        // point.
        Assert.Equal((3, polls[0], !full), (polls.Count, polls[1], polls[0].Contains("?since=")));
        Assert.NotEqual(polls[1], polls[2]);
    }

    [Fact]
    public void What_has_no_box_or_the_wrong_shape_is_skipped_and_the_rest_is_handled()
    {
        using var server = Scripted();
        // Four entries are dropped: one is not an object, one has no type, one has type 3 and one
        // has no id. The last is created, and its read value of 2 does not count as read.
        server.Answer(200, """[7, {"id": "a"}, {"id": "b", "type": 3}, {"type": 1}, {"id": "c", "type": 2, "read": 2}]""");
        server.Answer(200, "{}");
        server.Answer(200, "[]");
        Post.EventMailCreated += mail => Calls.Add($"created {mail.Id}, read: {mail.Read}");

        Await(() => Post.UpdateMail(full: true));
        Await(() => Post.ReadMail(Welcome));
        Await(() => Post.ConsumeRewardsMail(Welcome, _ => Calls.Add("collected")));

        AssertCalls("created c, read: False, collected");
        Assert.False(Welcome.Locked);
        // Collecting ends with a fetch of the account, even though the answer to the collect was
        // an array.
        Assert.Equal("/players/me", server.Last.Path);
    }

    /// <summary>
    /// Escaping turns the slash and the question mark into data, so the id stays one path segment.
    /// Dots are not changed by escaping, and a segment of one or two dots would be resolved away,
    /// so those ids fail on the client before a request is sent. The lock is released either way.
    /// </summary>
    [Theory]
    [InlineData("a/../b?c", "/messages/a%2F..%2Fb%3Fc/consume-rewards")]
    [InlineData("..", null)]
    [InlineData(".", null)]
    public void A_message_id_cannot_choose_another_endpoint(string id, string? path)
    {
        using var server = Scripted();
        var mail = new Mail(id, []);

        Await(() => Post.ConsumeRewardsMail(mail, response => Calls.Add($"{response.Error}")));

        AssertCalls(path is null ? "Client" : "Ok");
        Assert.Equal((path, false), (server.Paths.FirstOrDefault(sent => sent.EndsWith("consume-rewards")), mail.Locked));
    }

    [Fact]
    public void A_resending_request_waits_between_attempts_and_reports_only_the_last()
    {
        var settings = App.GameSettings.NetworkSettings;
        var request = MainRequest.CreateGetRequest(
            MailService.GetUrl("/nowhere"), (_, response) => Calls.Add($"{response.HttpCode}"), resending: true);

        Await(request.Send);
        for (var attempt = 1; attempt <= settings.MailResendNumber; attempt++)
        {
            // The period has not passed yet, so this update must neither send nor report. The one
            // after the skip moves the request on.
            Await(() => request.Update(0));
            Assert.Equal((attempt, 0), (CountSent("/nowhere"), Calls.Count));
            Skip(settings.MailResendPeriod);
            Await(() => request.Update(0));
        }

        AssertCalls("404");
    }

    [Fact]
    public void League_reports_are_read_as_the_server_writes_them()
    {
        Arrange(player => player.League.Join("bronze"));
        // One second past the end, so that the season is closed and its reports have been sent.
        Skip(Game.OnServer.League.Season.EndsAt + 1 - Now);
        var payloads = Post.Mails.Values.Select(mail => mail.Payload).ToList();
        var letters = Game.OnServer.Account.Letters.ConvertAll(letter => letter.Body);

        var (attacker, shotDown) = letters.OfType<Server.Accounts.AttackReport>().First();
        var attack = payloads.OfType<EnemyAttackPayload>().First();
        Assert.Equal(
            (attacker.Name, attacker.AvatarId, attacker.Attack, attacker.Defence, attacker.Level, shotDown),
            (attack.Name, attack.AvatarId, attack.Attack, attack.Defence, attack.Level, attack.Stars));

        var (result, nextLeagueId, reward) = letters.OfType<Server.Accounts.SeasonReport>().Single();
        var season = payloads.OfType<SeasonResultsPayload>().Single();
        Assert.Equal(
            (result.LeagueId, nextLeagueId, result.Stars, result.Place),
            (season.LeagueId, season.NextLeagueId, season.StarsEarned, season.Place));
        Assert.Equal(reward, season.Reward.Select(item => KeyValuePair.Create(item.Id, item.Count)));
    }

    /// <summary>
    /// Points the service at a scripted server. The caller queues the answers and disposes of the
    /// server.
    /// </summary>
    private static ScriptedServer Scripted()
    {
        var server = new ScriptedServer();
        NetworkService.Instance.ServerUrl = server.Url;
        return server;
    }
}
