/*
 * Tests what the game lays over its scenes: error and version notices, loaders that block input,
 * the choice between accounts, tooltips and flying icons. Most tests show an overlay through its
 * service, tap it as a player would and then check the texts, the callbacks in Calls or what is
 * left in the containers. Closing and flying take simulated time, so the waits between a tap and a
 * check matter.
 */
namespace Korvane.Tests.Core;

public sealed class OverlayTests : CoreTest
{
    [Fact]
    public void Both_buttons_of_an_error_run_its_latest_callback_and_by_default_restart()
    {
        GameApplication.ShowError("500", "Replaced", () => Calls.Add("old"));
        // The second error takes over the overlay while the first is still open: its texts and its
        // callback replace the old ones, so "old" is never called.
        GameApplication.ShowError("404", "Not found", () => Calls.Add("new"));
        Assert.Equal(["404", "Not found", "Restart"], Game.Texts);
        Game.Tap<ErrorContentLayout>(error => error.CloseButton);
        AssertCalls("new");
        Assert.False(GameApplication.HasShowErrorShow);

        GameApplication.ShowError("500", "Broken");
        Game.Tap<ErrorContentLayout>(error => error.RestartButton);
        // Without a callback the button restarts the game, seen here by "first" being left.
        AssertCalls("cleanup first, destroy first, unload first");
        Assert.NotEmpty(Game.Find<LoaderSceneContentLayout>().LoaderText.Text);
    }

    [Fact]
    public void The_other_notices_do_what_their_buttons_say()
    {
        var browser = new MemoryUrlOpener();
        // Catches the address in memory, so that the market link can be checked without a browser.
        Device.UrlOpener = browser;

        GameApplication.ShowConnectionError("Disconnection", () => Calls.Add("retry"));
        Game.Tap<ConnectionLostErrorContentLayout>(notice => notice.RestartButton);
        GameApplication.ShowNeedReload();
        Game.Tap<NeedReloadContentLayout>(notice => notice.ReloadButton);
        // The reload restarts the game, so the next notice has to wait until the base is back.
        Game.WaitForBase();
        GameApplication.ShowNewVersion();
        Game.Tap<NewVersionContentLayout>(notice => notice.InMarketButton);

        AssertCalls("retry, cleanup first, destroy first, unload first");
        Assert.Equal([new Uri(GameSettingsService.AndroidUrl!)], browser.Opened);
        // This notice stays after its button is tapped, unlike the error overlay, which closes.
        Assert.True(Game.Shows<NewVersionContentLayout>());
    }

    [Fact]
    public void The_reconnection_loader_retries_after_its_delay_unless_it_is_hidden_first()
    {
        var delay = Game.Ui.ConnectionErrorLoaderLayout.reconnectionDelaySec;
        GameApplication.ShowConnectionError(() => Calls.Add("dropped"));
        // Hiding must also cancel the pending retry; otherwise "dropped" would be called along
        // with "retry".
        GameApplication.HideConnectionError();
        GameApplication.ShowConnectionError(() => Calls.Add("retry"));

        // The two waits bracket the moment: nothing 0.2 s before the delay is over, one call 0.2 s
        // after it.
        Game.Wait(delay - 0.2f);
        AssertCalls("");
        Game.Wait(0.4f);
        AssertCalls("retry");
        Assert.True(Game.Shows<ConnectionErrorLoaderLayout>());
    }

    [Fact]
    public void The_request_loader_and_the_block_screen_keep_taps_out_from_their_first_frame()
    {
        var button = Place(Align.Center, new Button());
        (Action, Action)[] blockers = [(LoaderRequest.Show, LoaderRequest.Hide), (BlockScreen.Show, BlockScreen.Hide)];
        // No frame is stepped between showing and testing, so a blocker that took effect only at
        // the next frame would fail.
        foreach (var (show, hide) in blockers)
        {
            show();
            Assert.False(Game.CanTap(button));
            hide();
            Assert.True(Game.CanTap(button));
        }
    }

    [Fact]
    public void Of_two_accounts_the_tapped_one_is_chosen_and_an_avatar_id_cannot_name_another_file()
    {
        var choice = Game.Ui.HaveTwoAccountsLayout;
        // Fetched before any account is shown, while the icon still has the layout's own sprite.
        var placeholder = choice.secondInfo.icon.Sprite;
        // One account is not enough for a choice, so the other panel is shown.
        choice.Show([Account("one", "rookie")], id => Calls.Add(id!));
        Assert.Equal((false, true), (choice.haveAccounts.Active, choice.dontHaveAccounts.Active));

        choice.Show([Account("one", "rookie"), Account("two", "../../../icons/coin")], id => Calls.Add(id!));
        Assert.Equal(("two", "7"), (choice.secondInfo.nickname.Text, choice.secondInfo.level.Text));
        // The id spells a path that climbs out of the avatars' folder to another picture; it must
        // be refused and the placeholder kept.
        Assert.Same(placeholder, choice.secondInfo.icon.Sprite);
        Game.Tap(choice.second);

        AssertCalls("two");
        Assert.False(choice.Owner.Active);

        static JsonObject Account(string id, string avatar) =>
            new() { ["user_id"] = id, ["profile"] = new JsonObject { ["name"] = id, ["level"] = 7, ["avatar_id"] = avatar } };
    }

    /// <summary>
    /// The tooltip goes above its button where there is room. At the top left there is none, so it
    /// opens below.
    /// </summary>
    [Theory]
    [InlineData(Align.Center, true)]
    [InlineData(Align.BottomRight, true)]
    [InlineData(Align.TopLeft, false)]
    public void A_tooltip_opens_on_the_screen_beside_its_button_and_closes_at_the_next_touch(Align place, bool above)
    {
        var button = Place(place, new Button());
        TooltipsService.Instance.SubscribeSimpleTooltip(button, "Stale", "");
        // Subscribing again replaces the earlier text. The 192 characters make a large panel,
        // which near a corner has to be moved to stay within the safe area.
        TooltipsService.Instance.SubscribeSimpleTooltip(button, "Fuel", string.Concat(Enumerable.Repeat("For a raid. ", 16)));

        Game.Tap(button);
        // The tooltip has no time limit: after five seconds it is still open.
        Game.Wait(5);
        var panel = Assert.Single(Game.All<SimpleTooltipLayout>()).Element.ScreenRect;
        Assert.True(Screen.SafeArea.Contains(panel.Min) && Screen.SafeArea.Contains(panel.Max));
        Assert.Equal(above, panel.Y > button.Element.ScreenRect.Center.Y);
        Assert.True(Game.Shows<SimpleTooltipLayout>());

        Game.Tap(new Vector2(1, 1));
        // The touch only starts the closing; the panel is still there in this frame and gone 0.3 s
        // later.
        Assert.Single(Game.All<SimpleTooltipLayout>());
        Game.Wait(0.3f);
        Assert.Empty(Game.Ui.TooltipsContainer.Children);

        // As a restart within the game does.
        TooltipsService.Instance.Cleanup();
        // Cleanup has dropped the subscription, so tapping the button opens nothing.
        Game.Tap(button);
        Screen.Resize(1024, 768);
        Game.Wait(0.3f);
        Assert.Empty(Game.Ui.TooltipsContainer.Children);
    }

    [Fact]
    public void A_tooltip_of_rows_separates_them_and_gives_them_all_back()
    {
        // Picks the entry with the most rewards, the one likeliest to need separators.
        var (difficulty, parameters) = DifficultyService.Instance.Difficulty.MaxBy(entry => entry.Value.ExpectedRewards.Count);
        var button = Place(Align.Bottom, new Button());
        TooltipsService.Instance.SubscribeTaskTooltip(button, difficulty);

        Game.Tap(button);
        var rows = Game.Find<PrebattleResultsTooltipLayout>().Container;
        // One separator between each two rows: three rewards give five children.
        Assert.Equal(parameters.ExpectedRewards.Count * 2 - 1, rows.Children.Count);
        Assert.True(Game.Shows($"{parameters.ExpectedRewards[0].Min}–{parameters.ExpectedRewards[0].Max}"));

        TooltipsService.Instance.HideCurrentTooltip();
        Game.Wait(0.3f);
        // The rows leave the container once the tooltip has closed, so the next one does not begin
        // with old rows.
        Assert.Empty(rows.Children);
    }

    [Fact]
    public void A_counter_counts_up_icon_by_icon_and_then_settles_on_the_real_value()
    {
        var counter = new PredictValueUpdater(UiEvents.PredictSoft, UiEvents.PredictSoftProgress)
        {
            OnUpdateValue = value => Calls.Add($"{value}"),
            OnComplete = () => Calls.Add("settled"),
        };
        counter.Init();
        counter.UpdateRealValue(100);

        Fly();
        // The value of 150 arrives while the icons are in flight and is held back. The counter
        // goes from 100 by 10 per icon to 130, and takes up 150 only when the last has landed.
        counter.UpdateRealValue(150);
        for (var frame = 0; frame < 90; frame++)
        {
            Game.Step();
            counter.Update(Game.FrameLength);
        }

        AssertCalls("100, 110, 120, 130, 150, settled");
        Assert.Empty(Game.Ui.EffectsContainer.Children);

        // A counter that appears in mid-flight starts from a value that holds the icons already.
        Fly();
        // This counter is created after take-off, and its 180 includes the 30 under way, so it
        // must not add them again. The first counter still counts them from 150: 160, 170, 180.
        // Neither counter's Update is called here, and no "settled" is expected.
        var late = new PredictValueUpdater(UiEvents.PredictSoft, UiEvents.PredictSoftProgress)
        {
            OnUpdateValue = value => Calls.Add($"late {value}"),
        };
        late.Init();
        late.UpdateRealValue(180);
        Game.Wait(3);
        AssertCalls("late 180, 160, 170, 180");

        Fly();
        UiEffectsService.Instance.ShowTooltipText(Vector3.Zero, "Full");
        // Cleaning up in mid-flight removes the icons and the text and sends no more progress, so
        // the counters stay silent.
        UiEffectsService.Instance.Cleanup();
        Game.Wait(3);
        AssertCalls("");
        Assert.Empty(Game.Ui.EffectsContainer.Children);

        // Thirty units shared among three icons, ten each.
        static void Fly() => UiEffectsService.Instance.AddFlyingObjects(
            null, 30, 3, Vector3.Zero, new(500, 500, 0), UiEvents.PredictSoft, UiEvents.PredictSoftProgress, null);
    }
}
