/*
 * Plays the building side of the base through its windows: unlocking blocks and slots, then
 * building, upgrading, speeding up and stashing towers. A test arranges the account, taps its way
 * through the windows, waits for the server's answers and compares coins, gems, builders and tower
 * state. Edits of the account are followed by a relaunch, which is how the client comes to see
 * them. StartLongUpgrade builds on Own to get a tower with a running timer, and OpenSpeedUp leads
 * from such a tower to its speed-up window.
 */
using Korvane.Meta.Windows.Shop;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Meta.Windows.Towers;
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Tests.Windows;

/// <summary>
/// The sums expected below start from 3000 coins, 100 gems and two free builders, so a change to
/// the starting account shifts them.
/// </summary>
public sealed class ConstructionTests() : BuilderTest(level: 8)
{
    [Fact]
    public void Unlocking_takes_the_price_and_a_builder_and_needs_a_free_one()
    {
        var (block, slot) = (Game.NextBlock, Game.FirstLockedSlot);
        Game.TapBlock(block);
        Assert.Equal("1m 0s", Game.Find<UnlockBlockLayout>().TimeValue.Text);
        Game.Tap<UnlockBlockLayout>(window => window.UnlockButton.Button);
        Game.WaitForAnswers();
        // The block costs 400 coins, 3000 - 400 = 2600, and holds one of the two builders.
        Assert.Equal((UserBlockState.unlocking, 2600, 1), (Game.Block(block).State, Game.Coins, Game.FreeBuilders));

        Game.TapSlot(slot);
        Game.Tap<UnlockSlotLayout>(window => window.UnlockButton.Button);
        Game.WaitForAnswers();
        Assert.Equal(UserSlotState.unlocking, Game.Slot(slot).State);

        // Both builders are at work by now, so another locked slot can be looked at but not
        // started: its button is dead and no duration is shown.
        Game.TapSlot(Game.FirstLockedSlot);
        var refusal = Game.Find<UnlockSlotLayout>();
        Assert.False(refusal.UnlockButton.Button.Interactable || refusal.TimeObject.Active);
        Assert.True(Game.Shows("<b>2</b>/2"));
        Game.Tap(refusal.CloseBack);

        var build = Game.OpenTower(Game.FirstTowerSlot).TowerBuildLayout;
        Assert.False(build.UpgradeButtom.Button.Interactable || build.TimeObject.Active);
        Assert.True(build.BuildersLimitObject.Active);
    }

    [Fact]
    public void The_timer_of_a_block_is_finished_for_a_gem_a_started_minute()
    {
        Game.EditAccount(player =>
        {
            // Block 2 is handed over finished while block 3 is only started, which leaves a timer
            // running on it.
            player.Base.Furnish([2], [], [], []);
            player.Base.UnlockBlock(3);
        });
        Game.Relaunch();
        Game.WaitForBase();

        Game.TapTimer(Game.Block(3));
        Game.Tap<SpeedUpLayout>(window => window.PaidButton);
        Game.WaitForAnswers();

        Assert.Equal((UserBlockState.unlock, 96), (Game.Block(3).State, Game.Gems));
    }

    [Fact]
    public void A_price_beyond_the_purse_turns_red_and_offers_coins_instead_of_building()
    {
        var button = Game.ChooseTower(Game.FirstEmptySlot, "sentry_1").TowerBuildLayout.BuildButton;
        // The purse shrinks while the window is already open, so the price has to change colour
        // without being opened anew.
        Items.SetItemValue(StaticItems.CurrencySoft, 149);
        Assert.Equal(button.UnavailableColor, button.Costs[0].Text.Color);

        Game.Tap(button.Button);

        Assert.IsType<AdditionalPurchaseWindow>(Game.Window);
        // The offer lies on top of the tower window, which makes two, and both builders are free
        // because nothing was started.
        Assert.Equal((2, 2), (WindowsService.Instance.WindowsCount, Game.FreeBuilders));
    }

    [Fact]
    public void A_tower_is_built_finished_for_gems_and_upgraded_and_is_still_there_after_a_restart()
    {
        var slot = Game.FirstEmptySlot;
        Game.BuildTower(slot, "harpoon_1");
        Assert.Equal((2220, 1, true), (Game.Coins, Game.FreeBuilders, Game.Hud.Layout.MainPanel.IsActiveInHierarchy));

        Game.Tap(OpenSpeedUp(slot).PaidButton);
        Game.WaitForAnswers();
        // The building takes 270 seconds, which is 4.5 minutes and so five started ones: 100 - 5 =
        // 95 gems.
        Assert.Equal((UserTowerState.built, 95, null), (Game.TowerOn(slot)?.State, Game.Gems, Game.Window));

        Game.Wait(3);
        var window = Game.OpenTower(slot);
        var structure = window.TowerSpecificationLayout.Structure;
        Assert.Equal(("480", "+60"), (structure.CurrentValue.Text, structure.NextValue.Text));
        Game.Tap(window.TowerBuildLayout.UpgradeButtom.Button);
        Game.WaitForAnswers();
        Assert.Equal(["harpoon_1", "harpoon_2"], Game.TakeEvents("Tower Build Started", "tower_id"));

        Game.Relaunch();
        Game.WaitForBase();
        window = Game.OpenTower(slot);
        // The tower carries the id of its next level from the start of the upgrade, while the
        // window still shows the old level. It cannot be stashed as long as the work runs.
        Assert.Equal("harpoon_2", Game.TowerOn(slot)?.TowerId);
        Assert.Equal("Lvl 1", window.TowerSpecificationLayout.TowerCurrentLevel.Text);
        Assert.False(window.TowerStashLayout.ToStashButton.Interactable);
    }

    /// <summary>
    /// Of the 270 seconds that the building takes, 230 leave a rest short enough to finish for
    /// free, and 270 leave only the completion to be tapped.
    /// </summary>
    [Theory]
    [InlineData(230)]
    [InlineData(270)]
    public void An_open_window_follows_the_timer_to_a_finish_that_costs_nothing(int secondsPassed)
    {
        var slot = Game.FirstEmptySlot;
        Game.BuildTower(slot, "harpoon_1");
        var timer = Game.OpenTower(slot).TowerUpgradingLayout;
        Game.Skip(TimeSpan.FromSeconds(135));
        Game.WaitForAnswers();
        Assert.Equal(0.5f, timer.SpeedUpState.Progress.Value, tolerance: 0.02);

        // With the 135 seconds before, this comes to one more than secondsPassed, which makes up
        // for the second that the client adds. For 230 it skips 96 and stops at 231, some 40
        // seconds early; for 270 it skips 136 and stops at 271, when the timer has run out.
        Game.Skip(TimeSpan.FromSeconds(secondsPassed - 134));
        Assert.False(timer.SpeedUpState.Owner.Active);
        Game.Tap((secondsPassed < 270 ? timer.SpeedUpFreeState : timer.CompleteState).Button);
        Game.WaitForAnswers();
        Assert.Equal((UserTowerState.built, 100), (Game.TowerOn(slot)?.State, Game.Gems));
    }

    [Fact]
    public void A_booster_shortens_a_longer_timer_and_finishes_a_shorter_one()
    {
        var slot = StartLongUpgrade();
        var window = OpenSpeedUp(slot);
        var cards = window.BoostContainer.FindAllInChildren<ItemLayout>();
        Assert.Equal(["3", "1", "0"], cards.Select(card => card.Values[0].Text));
        Assert.False(Game.CanTap(cards[2].Button));

        Game.Tap(cards[0].Button);
        Game.WaitForAnswers();
        // The booster takes 300 of the 340 seconds. The 40 that are left fall within the free
        // finish, so the free button replaces the paid one.
        Assert.Equal(("2", true, false), (cards[0].Values[0].Text, window.FreeContainer.Active, window.PaidContainer.Active));

        // The same booster is now worth more than the time left, so it ends the upgrade and the
        // window closes. Two of the three are used.
        Game.Tap(cards[0].Button);
        Game.WaitForAnswers();
        Assert.Equal((UserTowerState.built, 1, null), (Game.TowerOn(slot)?.State, Items.AmountOf("booster_5m"), Game.Window));
    }

    [Fact]
    public void A_timer_that_ends_before_a_booster_is_answered_leaves_nothing_blocked()
    {
        var window = OpenSpeedUp(StartLongUpgrade());
        // The answer to the booster is held back for the length of this block while the clock runs
        // past the 340 seconds. The upgrade therefore ends on the client first, and the tower's
        // info window appears before the answer gets through.
        using (HttpTraffic.Hold(exchange => exchange.Url.Contains("speed")))
        {
            Game.Tap(FirstBooster());
            Assert.True(Game.Ui.RequestLoader.Active);
            HttpTraffic.WaitUntilIdle(TimeSpan.FromSeconds(5));
            Game.Skip(TimeSpan.FromMinutes(10));
            Game.WaitForWindow<TowerInfoWindow>();
        }

        Game.WaitForAnswers();
        Assert.False(Game.Ui.RequestLoader.Active);
        Game.Tap<TowerInfoLayout>(tower => tower.CloseButton);
        Game.Synchronise();

        var slot = Game.FirstEmptySlot;
        Game.BuildTower(slot, "mender_1");
        window = OpenSpeedUp(slot);
        Assert.True(Game.CanTap(window.PaidButton) && Game.CanTap(FirstBooster()));

        // Reads the captured variable at each call, so after the reassignment above it finds the
        // card in the newer window.
        Button FirstBooster() => window.BoostContainer.Children[0].Get<ItemLayout>().Button;
    }

    [Fact]
    public void A_tower_goes_to_the_stash_only_when_confirmed_and_comes_out_on_another_slot()
    {
        var (from, to) = (Game.FirstTowerSlot, Game.FirstEmptySlot);
        var window = Game.OpenTower(from);
        Game.Tap(window.TowerStashLayout.ToStashButton);
        Assert.False(Game.Hud.Layout.Owner.Active);
        Game.Tap<ConfirmLayout>(dialog => dialog.CancelButton);
        Assert.NotNull(Game.Base.MetaLayout.ObjectRender.Object);
        Game.Tap(window.CloseButton);
        Assert.NotNull(Game.TowerOn(from));

        Game.StashTower(from);
        Assert.Null(Game.TowerOn(from));

        window = Game.ChooseTower(to, "sentry_1", fromStash: true);
        Assert.False(window.TowerBuildLayout.UpgradeButtom.Owner.IsActiveInHierarchy);
        Game.Tap(window.UnstashButton);
        Game.WaitForAnswers();
        // Taking a tower out of the stash costs nothing, so all 3000 coins are still there.
        Assert.Equal(("sentry_1", 3000, true), (Game.TowerOn(to)?.TowerId, Game.Coins, Game.Hud.Layout.MainPanel.Active));
    }

    [Fact]
    public void A_locked_type_a_type_at_its_limit_and_a_top_level_offer_no_button()
    {
        var slot = Game.FirstEmptySlot;
        Game.EditAccount(player =>
        {
            // Each mender is stashed before the next is put down, which frees the one slot they
            // share. Stashed towers count towards the limit, so four of them reach it with none
            // standing.
            for (var i = 0; i < 4; i++)
            {
                player.Base.Furnish([], [], [], [new("mender_1", slot)]);
                player.Base.Stash(player.Account.Towers[^1].Id);
            }
        });
        // Own relaunches the client, and that also brings it the stashed menders from the edit
        // above.
        var topLevel = Own("sentry_8");

        var window = Game.ChooseTower(slot, "spire_1");
        var build = window.TowerBuildLayout;
        Assert.Equal(("???", "9"), (window.TowerSpecificationLayout.Dps.CurrentValue.Text, build.LevelRequiredLevel.Text));
        AssertShowsOnly(build.LevelRequiredObject);

        Game.Tap(Game.TowerCard("mender_1"));
        Assert.Equal(("<b>4</b>/4", "4"), (build.BuildTowersLimitMaxValue.Text, window.TowerStashLayout.InStashValue.Text));
        AssertShowsOnly(build.BuildTowersLimitMaxObject);

        // The layout taken from the first window is read again here, so this step relies on the
        // window keeping its layout between openings.
        Game.OpenTower(topLevel);
        AssertShowsOnly(build.MaxLevelObject);

        // Compares the whole list of active children, so a button left visible beside the expected
        // line fails too. It then closes the window, which clears the way for the next step.
        void AssertShowsOnly(SceneObject line)
        {
            Assert.Equal([line], build.Owner.Children.Where(child => child.Active));
            Game.Tap(window.CloseButton);
        }
    }

    /// <summary>Gives the player a finished tower on a new slot, which is returned.</summary>
    private int Own(string towerId)
    {
        // Read before the edit, because afterwards this slot is no longer locked and the property
        // would name another.
        var slot = Game.FirstLockedSlot;
        Game.EditAccount(player => player.Base.Furnish([], [slot], [], [new(towerId, slot)]));
        Game.Relaunch();
        Game.WaitForBase();
        return slot;
    }

    /// <summary>Takes 340 seconds, a little more than the smallest booster is worth.</summary>
    private int StartLongUpgrade()
    {
        var slot = Own("harpoon_1");
        Game.Tap(Game.OpenTower(slot).TowerBuildLayout.UpgradeButtom.Button);
        Game.WaitForAnswers();
        return slot;
    }

    /// <summary>
    /// Needs a timer running on the slot with more left than the free finish allows, since it goes
    /// through the button of that state.
    /// </summary>
    private SpeedUpLayout OpenSpeedUp(int slot)
    {
        Game.Tap(Game.OpenTower(slot).TowerUpgradingLayout.SpeedUpState.Button);
        return Game.WaitForWindow<SpeedUpWindow>().Layout;
    }
}
