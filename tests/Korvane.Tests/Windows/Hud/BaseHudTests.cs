/*
 * Checks the base screen's HUD: account plate and badges, league timer, builders button, tower
 * panel, offers, ticket notifier, attack notices and the tutorial's version of it. Most tests
 * change the account or the clock, let the client catch up through Synchronise, Skip or Wait, and
 * then read the layout. The player starts at level 5, on which the tower and builder expectations
 * depend. EnterTutorial reloads the scene to swap the normal HUD for the tutorial one.
 */
using Korvane.Meta;
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Towers;

namespace Korvane.Tests.Windows;

public sealed class BaseHudTests() : BuilderTest(level: 5)
{
    /// <summary>
    /// Looked up on each use, so it still gives the current layout after a relaunch or a scene
    /// change has replaced the HUD.
    /// </summary>
    private MetaHudLayout Hud => Game.Hud.Layout;

    [Fact]
    public void The_player_plate_and_the_badges_follow_the_account()
    {
        Game.EditAccount(player =>
        {
            player.Career.Rename("Maverick");
            player.Career.ChooseAvatar("veteran");
            player.Career.SetExperience(255);
        });
        Game.Synchronise();

        var plate = Hud.UserInfoLayout;
        Assert.Equal(("Maverick", "veteran"), (plate.NameText.Text, plate.AvatarImage.Sprite?.Name));
        Assert.Equal(("5", 0.75f), (plate.LevelValueText.Text, plate.LevelProgress.Value));
        Assert.True(Hud.ShopCounterObject.Active && Hud.LeagueCounterObject.Active);

        // A hundred letters go past two digits, so the badge is capped at "99+"; with no tickets
        // left the league badge goes out.
        Game.EditAccount(player =>
        {
            player.Wallet["league_ticket"] = 0;
            for (var i = 0; i < 100; i++)
                player.Mail.Send("Hello", "again");
        });
        Game.Relaunch();
        Game.WaitForBase();
        Assert.Equal(("99+", false), (Hud.MailCounterValueText.Text, Hud.LeagueCounterObject.Active));
    }

    [Fact]
    public void The_league_timer_shows_only_while_the_contest_runs()
    {
        var length = UserLeagueService.Instance.GetLeagueStaticParameter()!.ContestDuration;
        // Each pair gives the start relative to now. The first second counts as running and the
        // moment after the full length does not. The last case ends in 3630 seconds and must stay
        // last, because the text below is read from it; its 30 spare seconds keep the timer from
        // slipping to 59 minutes.
        foreach (var (startsIn, runs) in new[] { (1, false), (0, true), (-length, false), (3630 - length, true) })
        {
            SetLeagueTime("league_started_at", startsIn);
            Assert.Equal(runs, Hud.LeagueTimeObject.Active);
        }

        Game.Hud.Update(0);
        Assert.Equal("1h 0m", Hud.LeagueTime.Text);
    }

    [Fact]
    public void A_league_pass_without_a_league_asks_the_server_once_for_each_change()
    {
        // Lets the requests of the start-up finish, so that they are not counted below.
        Game.Wait(2);
        var requests = 0;
        HttpTraffic.Started += exchange => requests += exchange.Url.EndsWith("/players/me") ? 1 : 0;
        // Without this configuration there is no league to be found, which is the condition under
        // which a change of items makes the client ask for the player again.
        StaticDataService.Instance.LeaguesService.LeagueConfigParameters.Clear();

        for (var change = 1; change <= 2; change++)
        {
            Items.SetItemValue(StaticItems.CurrencySoft, change);
            Game.WaitForAnswers();
            // Comparing inside the loop catches both a missing request and a repeated one, which a
            // total at the end could let cancel out.
            Assert.Equal(change, requests);
        }
    }

    [Fact]
    public void The_opening_scene_switches_off_all_buttons_but_the_leagues_and_the_builders()
    {
        Button[] switchedOff = [Hud.AttackButton, Hud.HangarButton, Hud.TasksButton, Hud.ItemsPlateLayout.GoldButton];
        Game.Wait(3);

        Game.Hud.ShowConstructBase();
        Game.Step();
        Assert.True(Hud.VignetteBlood.Active);
        Assert.DoesNotContain(switchedOff, Game.CanTap);
        Assert.True(Game.CanTap(Hud.LeagueButton) && Game.CanTap(Hud.BuilderUiLayout.BuilderAvailable));

        Game.Hud.HideConstructBase();
        // The buttons come back together with the end of the fade, so they are tested only after
        // the vignette has gone.
        Game.WaitUntil(() => !Hud.VignetteBlood.Active, seconds: 1);
        Assert.All(switchedOff, button => Assert.True(Game.CanTap(button)));
    }

    [Fact]
    public void Flying_coins_still_find_their_plate_after_a_resize()
    {
        Screen.Resize(1024, 768);
        // The layout needs frames to settle at the new size before the rectangle is read.
        Game.Step(2);

        var counter = Hud.ItemsPlateLayout.CoinsValueText.Element.ScreenRect;
        Assert.True(counter.Contains(UiEffectsService.Instance.SoftCurrencyPosition.XY));
    }

    [Fact]
    public void The_builders_button_leads_to_a_free_slot_and_later_to_the_finished_work()
    {
        // Two builders are free at first. The new tower takes one and the upgrade the other, at
        // which point the button disappears; it returns in its other form when a job is finished.
        var (builders, slot, sentry) = (Hud.BuilderUiLayout, Game.FirstEmptySlot, Game.FirstTowerSlot);
        Assert.Equal("2", builders.NotificationText.Text);
        AssertLeadsTo(builders.BuilderAvailable, slot);

        Game.BuildTower(slot, "mender_1");
        Assert.Equal("1", builders.NotificationText.Text);
        Game.Tap(Game.OpenTower(sentry).TowerBuildLayout.UpgradeButtom.Button);
        Game.WaitForAnswers();
        Assert.False(builders.Owner.Active);

        Game.Skip(TimeSpan.FromSeconds(40));
        Game.WaitUntil(() => builders.Owner.Active);
        AssertLeadsTo(builders.BuilderComplete, sentry);

        void AssertLeadsTo(Button button, int slotId)
        {
            var place = Game.Slot(slotId).Position;
            // Moves the camera some 42 units away first, so that arriving within 1 unit can only
            // be the button's doing.
            Game.PanTo(place + new Vector3(30, 0, 30));
            Game.Tap(button);
            Game.WaitUntil(() => Vector3.Distance(Game.CameraFocus, place) < 1, seconds: 5);
        }
    }

    [Fact]
    public void The_tower_panel_lists_what_fits_the_slot_and_keeps_its_tab_for_another()
    {
        var (panel, stashedFrom, empty) = (Game.Hud.CreateTowerView, Game.FirstTowerSlot, Game.FirstEmptySlot);
        Game.TapSlot(empty);
        Assert.False(Hud.MainPanel.Active);

        // One of each case, whatever else the catalogue holds: open, opened at this very level, locked, for another kind of slot.
        string[] samples = ["sentry_1", "mender_1", "harpoon_1", "railgun_1"];
        // The filter makes the test independent of further towers in the catalogue. The railgun is
        // for another kind of slot, and its presence in either list would break the equality.
        Assert.Equal(["sentry_1", "mender_1"], Listed<TowerNormalItemView>().Where(samples.Contains));
        Assert.Equal(["harpoon_1"], Listed<TowerLockedItemView>().Where(samples.Contains));

        // Nothing is stashed yet, so the tab shows its message instead of cards.
        Game.Tap(Hud.TowerPanel.StashButton);
        Assert.True(Hud.TowerPanel.StashMessage.Owner.Active);
        Game.WaitForCamera();
        Game.Tap(Game.OpenGround());
        Assert.True(Hud.MainPanel.Active);

        // With the tower stashed, its card still counts 1 of 10 and is marked as being in the
        // stash.
        Game.StashTower(stashedFrom);
        Game.TapSlot(empty);
        var sentry = panel.Towers.OfType<TowerNormalItemView>().Single(item => item.Tower.Id == "sentry_1").Layout.Normal;
        Assert.Equal(("1", "10"), (sentry.BuildCurrentValue.Text, sentry.BuildLimitValue.Text));
        Assert.True(sentry.InStashOblect.Active);

        // The tab is chosen at one slot and the other slot is tapped next; stash cards in the list
        // prove that the choice was kept.
        Game.Tap(Hud.TowerPanel.StashButton);
        Game.TapSlot(stashedFrom);
        Assert.Equal(stashedFrom, panel.SlotView?.UserSlot.Id);
        Assert.Equal(["sentry_1"], Listed<TowerStashItemView>());

        IEnumerable<string> Listed<T>() where T : ITowerItem => panel.Towers.OfType<T>().Select(item => item.Tower.Id);
    }

    [Fact]
    public void The_tower_panel_and_the_buttons_fade_into_each_other_and_a_double_click_meets_neither()
    {
        // Counts the dissolves that keep the scene: one for opening the panel and one for closing
        // it. Switching the tab and the second click must add none.
        var changes = 0;
        Screen.Dissolving += Count;
        Game.TapSlot(Game.FirstEmptySlot);
        Assert.InRange(AlphaOf(Hud.TowerPanel.Owner), 0.1f, 0.9f);
        Game.WaitForCamera();
        Assert.Equal((1, 1), (changes, AlphaOf(Hud.TowerPanel.Owner)));

        Game.Tap(Hud.TowerPanel.StashButton);
        // This point closes the panel and lies where the returning buttons fade in, so the click
        // that follows at once would open a window if they already took input.
        Game.Tap(new Vector2(Screen.Width - 50, 50));
        Assert.InRange(AlphaOf(Hud.MainPanel), 0.1f, 0.9f);
        Game.TapAgainAtOnce();
        Screen.Dissolving -= Count;
        Assert.Equal((2, true, null), (changes, Hud.MainPanel.Active, Game.Window));

        void Count(bool isSceneKept) => changes += isSceneKept ? 1 : 0;
        static float AlphaOf(SceneObject panel) => panel.Get<UiGroup>().Alpha;
    }

    [Fact]
    public void Offer_buttons_stand_by_priority_and_survive_an_offer_that_ends_and_comes_back_unseen()
    {
        // With the HUD hidden, the builder offer runs out during the 20 seconds skipped and is
        // made again, so the HUD never sees it missing. By then the other offer has 7230 seconds
        // left, hence "2h 0m" beside "1h 0m"; it stands first although it was made later.
        WindowsService.Instance.HideHud();
        Offer("offer_builder", seconds: 10);
        Offer("offer_mantis", seconds: 7250);
        Game.Skip(TimeSpan.FromSeconds(20));
        Offer("offer_builder", seconds: 3630);
        WindowsService.Instance.ShowHud();
        Game.Hud.Update(0);
        Assert.Equal(["2h 0m", "1h 0m"], Timers());

        // 61 minutes are 3660 seconds, more than the 3630 of the builder offer, so only the other
        // one is left.
        Game.Skip(TimeSpan.FromMinutes(61));
        WindowsService.Instance.ShowHud();
        Game.Hud.Update(0);
        Assert.Single(Timers());

        List<string> Timers() =>
            Game.All<SpecialOffersMetaButtonLayout>().ConvertAll(button => button.SpecialOfferTimerText.Text);

        void Offer(string id, int seconds)
        {
            Game.EditAccount(player => player.Shop.MakeOffer(id, seconds));
            Game.Synchronise();
        }
    }

    /// <summary>
    /// No new progress shows nothing, and neither does 41, which lies outside the band. Going from
    /// 0 to 3 shows a bar at 3/4; reaching 4 fills it, and the notifier rests and leaves in states
    /// of its own.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Hided", null)]
    [InlineData(0, 3, "Show", "Hide")]
    [InlineData(3, 4, "GetTicket", "HideEmpty")]
    [InlineData(40, 41, "Hided", null)]
    public void The_ticket_notifier_shows_new_progress_within_a_band(int seen, int now, string resting, string? leaving)
    {
        var (notifier, league) = (Hud.NotificationExtraTicketsLayout, UserLeagueService.Instance);
        Game.Wait(2);
        Items.SetItemValue("ticket_stub", seen);
        // The reset stands between the two writes, so that the first amount counts as seen and the
        // second as new.
        league.ResetGeneratorTicketLastAmount();
        Items.SetItemValue("ticket_stub", now);

        Game.Hud.TryShowNotifierExtraTickets();
        Game.Wait(4);
        // The new amount is recorded as seen even in the cases where nothing is shown.
        Assert.Equal((resting, now), (notifier.Animator.StateName, league.GetGeneratorTicketLastAmount()));
        if (leaving is null)
            return;

        Assert.Equal(now / 4f, notifier.Progress.Value, tolerance: 0.001);
        Game.Tap(notifier.Button);
        Assert.Equal(leaving, notifier.Animator.StateName);
        Game.WaitUntil(() => !notifier.Button.Owner.IsActiveInHierarchy, seconds: 1);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1720, 720)]
    public void The_ticket_notifier_leaves_the_mints_coins_within_reach(int width, int height)
    {
        Screen.Resize(width, height);
        // An hour gives the mint something to collect, and 3 stubs are an amount for which the
        // notifier appears.
        Game.Skip(TimeSpan.FromHours(1));
        Items.SetItemValue("ticket_stub", 3);
        Game.Hud.TryShowNotifierExtraTickets();
        Game.Wait(1);

        var coins = Game.Find<GeneratorLayout>().ItemCountText.Element.ScreenRect;
        var notifier = Hud.NotificationExtraTicketsLayout.Button.Element.ScreenRect;
        // One axis is enough to keep the rectangles apart; edges that merely touch fail, because
        // both comparisons are strict.
        Assert.True(notifier.Min.Y > coins.Max.Y || notifier.Max.X < coins.Min.X, $"{notifier} lies over {coins}.");
    }

    [Fact]
    public void Four_attack_notices_show_at_a_time_until_they_are_tapped_withdrawn_or_old()
    {
        // A view of its own lets the test feed it updates and seconds directly. Five attacks
        // arrive and the latest four of the list show, latest first, while "e" waits.
        var notices = new NotificationsView(Hud.NotificationLayout);
        var attacks = "abcde".ToDictionary(id => $"{id}", id => new ServerNotification($"{id}", $"Raider {id}", id == 'a', 50));
        notices.Init();
        notices.OnServerNotificationUpdate(attacks);
        Assert.Equal("dcba", Shown());
        Assert.True(Game.Shows("Raider d made off with 50 coins"));

        Game.Tap(Game.Find<NotificationLayout>(notice => notice.NotificationId == "b").MainButton);
        // The gap left by "b" is not filled by time passing; "e" moves up only with the next
        // update from the server.
        notices.Update(20);
        Assert.Equal("dca", Shown());

        attacks.Remove("b");
        attacks.Remove("c");
        notices.OnServerNotificationUpdate(attacks);
        Assert.Equal("eda", Shown());

        // "d" and "a" have now been up for 30 seconds and leave, while "e" has been up for 10 and
        // stays.
        notices.Update(10);
        Assert.Equal("e", Shown());

        string Shown() => string.Concat(Game.All<NotificationLayout>().Select(notice => notice.NotificationId));
    }

    /// <summary>
    /// Shown lists the visible buttons and usable the one that can be tapped. In the last case none
    /// can be, yet the arrow is still there; the shop stays hidden in each case.
    /// </summary>
    [Theory]
    [InlineData(TutorialAct.UnlockHelicopter, 1, "hangar", "hangar")]
    [InlineData(TutorialAct.SecondFlight, 1, "attack hangar", "attack")]
    [InlineData(TutorialAct.UnlockHelicopterAbility, 0, "attack hangar", "hangar")]
    [InlineData(TutorialAct.CompleteTask, 1, "attack hangar tasks", "tasks")]
    [InlineData(TutorialAct.BuildTower, 2, "attack hangar tasks", "")]
    public void The_tutorial_shows_the_buttons_met_so_far_and_offers_one(TutorialAct act, int step, string shown, string usable)
    {
        var tutorial = EnterTutorial(Acts.BuildTower.SecondDialogue);
        // The act is set before the step, because the same step number leads to different buttons
        // in different acts.
        tutorial.TutorialAct = act;
        tutorial.SetStep(step);

        (string Name, Button Button)[] buttons =
            [("attack", Hud.AttackButton), ("hangar", Hud.HangarButton), ("tasks", Hud.TasksButton), ("shop", Hud.ShopButton)];
        Assert.Equal((shown, usable), (Names(button => button.Owner.IsActiveInHierarchy), Names(Game.CanTap)));
        Assert.True(Game.Ui.TutorialArrow.Active);

        string Names(Func<Button, bool> matches) =>
            string.Join(' ', buttons.Where(each => matches(each.Button)).Select(each => each.Name));
    }

    [Theory]
    [InlineData(3000, Acts.BuildTower.ConfirmTower)]
    [InlineData(0, Acts.BuildTower.BuildTower)]
    public void The_tutorial_offers_only_its_tower_and_goes_on_once_the_server_accepts_it(int coins, Acts.BuildTower reached)
    {
        var slot = Game.FirstTowerSlot;
        // The tutorial asks for a tower on an empty slot, so the one standing there has to go
        // first.
        Game.StashTower(slot);
        var tutorial = EnterTutorial(Acts.BuildTower.ClickSlot);
        Game.TapSlot(slot);
        Assert.False(Game.CanTap(Game.TowerCard("flak_1")) || Game.CanTap(Hud.TowerPanel.StashButton));

        Game.Tap(Game.TowerCard("sentry_1"));
        var window = Game.WaitForWindow<TowerInfoTutorialWindow>();
        Assert.False(Game.CanTap(window.Layout.CloseButton));
        // The account is edited without Synchronise, so the client still lets the button be tapped
        // and the refusal for lack of coins comes from the server. The tutorial then stays at its
        // build step with the window open.
        Game.EditAccount(player => player.Wallet[StaticItems.CurrencySoft] = coins);
        Game.Tap(window.Layout.TowerBuildLayout.BuildButton.Button);
        Game.WaitForAnswers();

        Assert.Equal(reached, tutorial.CurrentStep);
        Assert.Equal((coins == 0, false), (window.IsOpen, Game.Ui.RequestLoader.Active));
    }

    private TutorialService EnterTutorial(Acts.BuildTower step)
    {
        // The state is set before the scene loads, since the scene picks its HUD while loading;
        // the wait ends only when the tutorial HUD is in place.
        var tutorial = TutorialService.Instance;
        (tutorial.TutorialAct, tutorial.Step, tutorial.IsTutorial) = (TutorialAct.BuildTower, (int)step, true);
        GameApplication.LoadScene(new MetaScene());
        Game.WaitUntil(() => WindowsService.Instance.GetHud() is MetaHudTutorialView);
        Game.WaitForBase();
        return tutorial;
    }
}
