/*
 * Drives the mail list and its letters through the game's own windows, then checks both what the
 * rows show and what the server holds. Each test starts with four seeded letters, from newest to
 * oldest Gift, Note, Attack and Season, and only Gift has rewards to collect. Taps send requests,
 * so a test calls WaitForAnswers before it looks at their effect on the server or the list. Edits
 * made with EditAccount change the server's account, and the client learns of them through a
 * relaunch or MailService.UpdateMail.
 */
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Inbox;
using static Korvane.Testing.MailSeeds;

namespace Korvane.Tests.Windows;

public sealed class MailWindowTests() : SocialTest(player => player.SendEveryKindOfLetter())
{
    /// <summary>
    /// Queried anew at each use, so an assertion sees the rows as they are at that moment.
    /// </summary>
    private IEnumerable<string> Titles => Game.MailRows.Select(row => row.Title.Text);

    /// <summary>
    /// Read from the server's mail and not from the rows, so it proves that a deletion got there.
    /// </summary>
    private IEnumerable<string> KeptOnServer => Game.OnServer.Mail.List(since: null).Select(letter => letter.Caption);

    [Fact]
    public void Every_kind_of_letter_is_listed_newest_first_read_and_deleted()
    {
        var list = Game.OpenMail().Layout;
        Assert.Equal([Gift, Note, Attack, Season], Titles);

        var note = Game.OpenLetter<MailDetailsWindow>(Note).Layout;
        Assert.StartsWith("Clear skies", note.MailText.Text);
        Assert.False(note.RewardLayout.Owner.Active);
        Game.CloseLetter();

        var attack = Game.OpenLetter<EnemyAttackWindow>(Attack).Layout;
        Assert.Equal(("NightHawk", "1840", "7"), (attack.NameText.Text, attack.DefenceText.Text, attack.LevelText.Text));
        Assert.Equal([true, true, false], attack.Stars.Select(star => star.Active));
        Assert.Contains("two", attack.ResultText.Text);
        Assert.Same(ResourceManager.Sprites["UITextures/Avatars/ace"], attack.Avatar.Sprite);
        Game.CloseLetter();

        var season = Game.OpenLetter<SeasonResultsWindow>(Season).Layout;
        Assert.Equal(("4", "23", "5"), (season.Place.Text, season.Stars.Text, season.Tickets.Text));
        Game.Tap(season.StarsButton!);
        Game.WaitUntil(() => Game.Shows("League stars"), seconds: 2);
        Game.CloseLetter();
        // Opening a letter is what marks it read on the server. Gift is the one letter not opened
        // above, so it alone is left.
        Assert.Equal([Gift], Game.OnServer.Account.Letters.Where(letter => !letter.Read).Select(letter => letter.Caption));

        // Selecting all takes three of the four letters, because a letter with uncollected rewards
        // has no toggle. All three have been read by now, which is why there is nothing to mark as
        // read.
        Game.Tap(list.SelectToggle);
        Assert.Equal(("3", true), (list.ActionPanel.Counter.Text, list.SelectToggle.IsOn));
        Assert.False(list.ActionPanel.MarkAsReadButton.Interactable);
        Game.Tap(list.ActionPanel.DeleteButton);
        Game.WaitForAnswers();
        Assert.Equal([Gift], Titles);
        Assert.Equal([Gift], KeptOnServer);
    }

    [Fact]
    public void The_list_keeps_its_place_behind_a_letter_but_reopens_at_the_newest()
    {
        Game.EditAccount(player =>
        {
            // Twelve more letters make 16 rows, with Season at the bottom, so reaching it scrolls
            // the list down.
            for (var day = 0; day < 12; day++)
                player.Mail.Send($"Day {day}", "Nothing to report.");
        });
        Game.Relaunch();
        var window = Game.OpenMail().Layout;
        var list = Game.Find<ScrollView>();

        Game.OpenLetter<SeasonResultsWindow>(Season);
        Game.CloseLetter();
        // A vertical position of 0 is the bottom of the list and 1 is the top.
        Assert.InRange(list.VerticalPosition, 0, 0.1f);

        Game.Tap(window.CloseButton);
        Game.OpenMail();
        Assert.Equal(1, list.VerticalPosition, precision: 2);
    }

    [Fact]
    public void A_gift_can_be_selected_only_once_it_is_collected()
    {
        // The coins are read before anything is collected, as the base for the 300 that the letter
        // adds.
        var (coins, list) = (Game.Coins, Game.OpenMail().Layout);
        Assert.True(Game.MailRow(Gift) is { Icon.Active: true, SelectToggle.Owner.Active: false });

        var rewards = Game.OpenLetter<MailDetailsWindow>(Gift).Layout.RewardLayout;
        Assert.Equal(3, rewards.RewardLayout.Children.Count);
        Game.Tap(rewards.CollectButton);
        Game.WaitForAnswers();
        Assert.Equal(coins + 300, Game.Coins);
        Assert.True(rewards is { CollectUnavailableButton.Active: true, CollectButton.Owner.Active: false });
        Assert.Single(Reports("Mail Resources Collected"));

        Game.CloseLetter();
        // A missing icon gives null, which Assert.False rejects too, so the icon has to exist and
        // be hidden.
        Assert.False(Game.MailRow(Gift).Icon?.Active);
        Game.Tap(Game.MailRow(Gift).SelectToggle);
        Game.Tap(list.ActionPanel.DeleteButton);
        Game.WaitForAnswers();
        Assert.DoesNotContain(Gift, KeptOnServer);
    }

    [Fact]
    public void A_refused_collect_is_not_reported_and_shows_whether_it_can_be_tried_again()
    {
        Game.OpenMail();
        var rewards = Game.OpenLetter<MailDetailsWindow>(Gift).Layout.RewardLayout;
        // The flag changes on the server after the client has loaded the letter. The client
        // therefore still offers the button, and it is the server that refuses.
        SetRewardsTaken(true);

        Game.Tap(rewards.CollectButton);
        Game.WaitForAnswers();
        Assert.Empty(Reports("Mail Resources Collected"));
        Assert.True(rewards.CollectUnavailableButton.Active);

        SetRewardsTaken(false);
        // The open letter gets its button back without being reopened, once the update has brought
        // the cleared flag.
        MailService.Instance.UpdateMail(full: true);
        Game.WaitForAnswers();
        Assert.True(Game.CanTap(rewards.CollectButton));

        void SetRewardsTaken(bool taken) =>
            Game.EditAccount(player => player.Account.Letters.ForEach(letter => letter.RewardsTaken = taken));
    }

    [Fact]
    public void A_selected_letter_leaves_the_selection_when_it_is_read_and_stays_open_until_the_server_knows()
    {
        var list = Game.OpenMail().Layout;
        Game.Tap(Game.MailRow(Note).SelectToggle);
        Game.Tap(Game.MailRow(Attack).SelectToggle);

        // While the request that marks the letter read is held, closing must leave the letter on
        // screen. The end of the block lets the answer through, and the second CloseLetter then
        // works.
        using (HttpTraffic.Hold(exchange => exchange.Url.EndsWith("/messages")))
        {
            Game.Tap(Game.MailRow(Note).Button);
            Game.CloseLetter();
            Assert.IsType<MailDetailsWindow>(Game.Window);
        }

        Game.WaitForAnswers();
        Game.CloseLetter();
        // Note and Attack were selected and reading Note took it out, so the deletion below
        // removes Attack alone.
        Assert.Equal("1", list.ActionPanel.Counter.Text);
        Game.Tap(list.ActionPanel.DeleteButton);
        Game.WaitForAnswers();
        Assert.Equal([Gift, Note, Season], Titles);
    }

    [Fact]
    public void The_bar_marks_letters_read_and_closing_first_drops_the_selection()
    {
        var list = Game.OpenMail().Layout;
        Assert.False(Game.CanTap(list.ActionPanel.DeleteButton));
        Game.Tap(list.SelectToggle);
        Game.Tap(list.ActionPanel.MarkAsReadButton);
        Game.WaitForAnswers();
        // Four unread letters less the three that can be selected leave Gift.
        Assert.Equal(1, MailService.Instance.GetUnreadMailCount());

        Game.Tap(Game.MailRow(Season).SelectToggle);
        // With a letter selected, the first tap on the close button only clears the selection. The
        // second one closes the window.
        Game.Tap(list.CloseButton);
        Game.Wait(0.5f);
        Assert.False(Game.MailRow(Season).SelectToggle.IsOn || Game.CanTap(list.ActionPanel.DeleteButton));

        Game.Tap(list.CloseButton);
        Assert.True(Game.Window is null && Game.Shows<MetaHudLayout>());
    }

    [Fact]
    public void A_season_report_that_arrives_joins_the_open_list_and_tells_where_the_player_went()
    {
        // The outcome follows from the two leagues: a higher one is a promotion, a lower one a
        // relegation. Staying reads as kept in silver but as champion in diamond. The name shown
        // is that of the league the player ends in.
        Game.OpenMail();
        (string From, string To, string Outcome, string Name)[] cases =
        [
            ("silver", "gold", "promoted", "Gold League"),
            ("silver", "silver", "kept", "Silver League"),
            ("silver", "bronze", "relegated", "Bronze League"),
            ("diamond", "diamond", "champion", "Diamond League"),
        ];

        foreach (var (from, to, outcome, name) in cases)
        {
            // Lets the clock move on between reports, since each new one has to come first in the
            // list: row 0 is the one tapped.
            Game.Wait(1);
            Game.EditAccount(player => player.SendSeasonReport(from, to, player.Now, place: 1));
            MailService.Instance.UpdateMail(full: false);
            Game.WaitForAnswers();

            Game.Tap(Game.MailRows[0].Button);
            var letter = Game.WaitForWindow<SeasonResultsWindow>().Layout;
            Assert.Contains(outcome, letter.ResultText.Text);
            Assert.Equal(name, letter.LeagueNameText.Text);
            Assert.Equal(["40", "1500", "50"], Game.All<ItemLayout>().Select(item => item.Values[0].Text));
            // The letter stays open until the server knows that it was read, so closing it has to
            // wait for the answer.
            Game.WaitForAnswers();
            Game.CloseLetter();
        }
    }
}
