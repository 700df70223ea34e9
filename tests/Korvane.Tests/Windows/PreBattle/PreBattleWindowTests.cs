/*
 * Plays the window in which a raid is prepared, from the choice of helicopter, difficulty and
 * supplies to the attack, in its ordinary, league and tutorial forms. Each test runs its own
 * TestGame at the base, often with an account arranged beforehand; the resistance theory alone
 * needs none. What the window promises is read before the attack and compared afterwards with the
 * raid, match and wallet on the server. Stock and account are also changed while a window is open,
 * to see that prices, cards and buttons follow.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Shop;
using Korvane.Play.Battles;
using Korvane.Play.Windows;
using Korvane.Server.Accounts;
using Korvane.Server.Data;

namespace Korvane.Tests.Windows;

public sealed class PreBattleWindowTests
{
    [Fact]
    public void A_raid_starts_as_it_was_prepared_and_the_choices_are_remembered()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var window = game.OpenPreBattle().Layout;
        // Taken before anything is chosen, so that what the raid costs can be measured as a
        // difference.
        var (fuel, rounds) = (game.Fuel, game.OnServer.Wallet["piercing_rounds"]);
        Assert.True(game.HelicopterCard("kestrel").Selected);

        game.TapHelicopter("goliath");
        game.ChooseDifficulty(2);
        game.TakeOnBoard("piercing_rounds");
        // Cost and rewards are read after the helicopter and difficulty are set, since the
        // server's raid must match what the player saw last.
        var cost = int.Parse(window.AttackButton.Costs[0].Text);
        var rewards = window.RewardsLayout;
        var promised = new Prize(int.Parse(rewards.SoftCount.Text), int.Parse(rewards.ExperienceCount.Text));
        game.TapAttack();
        game.WaitForRaid();

        var raid = game.OnServer.Account.Raid;
        // The card is chosen by type, but the raid names the record of the level owned, goliath_6.
        Assert.Equal(("goliath_6", 2, promised), (raid?.HelicopterId, raid?.Match.Difficulty, raid?.Prize));
        Assert.Equal((fuel - cost, rounds - 1), (game.Fuel, game.OnServer.Wallet["piercing_rounds"]));
        Assert.Equal("goliath_6", game.Helicopter?.helicopterId.Id);

        game.Relaunch();
        var again = game.OpenPreBattle();
        Assert.Equal(("goliath", 2), (again.Helicopter?.Type, again.DifficultySelectorView.Index));
    }

    [Fact]
    public void Supplies_and_a_difficulty_are_kept_from_the_moment_they_are_chosen()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        game.OpenPreBattle();
        game.ChooseDifficulty(2);
        game.TakeOnBoard("piercing_rounds");

        // No raid is started and the window is not closed first, so both choices must have been
        // stored when they were made.
        game.Relaunch(isKilled: true);

        var again = game.OpenPreBattle();
        Assert.Equal(2, again.DifficultySelectorView.Index);
        Assert.Contains("piercing_rounds", again.ConsumablesSlots.GetItemIdsBySlotId().Values);
    }

    [Fact]
    public void The_base_is_hidden_while_the_window_is_open_also_after_the_shop_and_back_when_it_closes()
    {
        using var game = TestGame.AtBase();
        var camera = game.Base.MetaLayout.CameraLayout.Camera;
        var mask = camera.CullingMask;

        var window = game.OpenPreBattle().Layout;
        game.Tap(window.ItemsPlateLayout.FuelButton!);
        game.Tap<ShopLayout>(shop => shop.CloseButton);
        // A culling mask of 0 draws no layer. Closing the shop must not bring the base back,
        // because the pre-battle window is still open beneath it.
        Assert.Equal((0, false), (camera.CullingMask, game.Base.MetaHud.NeedUpdate));
        Assert.NotNull(game.ModelOnStage);

        game.Tap(window.BackButton);
        Assert.Equal((mask, true, null), (camera.CullingMask, game.Base.MetaHud.NeedUpdate, game.ModelOnStage));
    }

    [Fact]
    public void Cards_stand_in_order_sound_only_for_a_change_and_take_in_a_new_helicopter()
    {
        // The account lists its helicopters back to front, so the order of the cards cannot simply
        // be the order in which they arrive.
        using var game = TestGame.AtBase(player => player.Account.Helicopters.Reverse());
        Preferences.SetString(PreBattleBaseWindow.SelectedHelicopterKey, "goliath");
        var window = game.OpenPreBattle();
        var sounds = game.Listen();
        // The stored goliath is not owned yet, so the choice falls back to the first card.
        Assert.Equal(("kestrel", 0), (window.Helicopter?.Type, window.Helicopter?.GetGameObject().SiblingIndex));

        game.TapHelicopter("wasp");
        game.TapHelicopter("wasp");
        // The second tap hits the card already selected and has to stay silent.
        Assert.Single(sounds, SoundsService.SoundsLayout.SelectHelicopter);
        Assert.Equal("Wasp", window.Layout.HelicopterInfoPlateLayout.HelicopterName.Text);

        game.EditAccount(player => player.Hangar.Add("mantis_1"));
        game.Synchronise();
        // The new helicopter is selected at once and stands third, after kestrel and wasp.
        Assert.Equal(("mantis", 2), (window.Helicopter?.Type, window.Helicopter?.GetGameObject().SiblingIndex));
        Assert.False(game.HelicopterCard("wasp").Selected);

        game.Tap(window.Layout.ItemsPlateLayout.GoldButton);
        // This one arrives while the shop covers the window. The selection stays on the mantis,
        // but the new card must be there to tap afterwards.
        game.EditAccount(player => player.Hangar.Add("goliath_1"));
        game.Synchronise();
        game.Tap<ShopLayout>(shop => shop.CloseButton);
        Assert.Equal("mantis", window.Helicopter?.Type);
        game.TapHelicopter("goliath");
        Assert.Equal("goliath", window.Helicopter?.Type);
    }

    [Fact]
    public void The_specifications_put_the_model_away_and_it_returns_as_it_was_turned()
    {
        using var game = TestGame.AtBase();
        var window = game.OpenPreBattle();
        var (area, before) = (window.Layout.RotateArea.ScreenRect.Center, game.ModelOnStage?.LocalEulerAngles.Y ?? 0);
        game.Drag(area, area + new Vector2(100, 0));
        var turned = game.ModelOnStage?.LocalEulerAngles.Y ?? 0;
        // A drag of 100 to the right turns the model by -30 degrees, which is 0.3 degrees per
        // unit.
        Assert.Equal(before - 30, turned, tolerance: 0.1);

        game.Tap(window.Layout.InfoButton);
        var info = game.WaitForWindow<HelicopterInfoWindow>().Layout;
        Assert.Null(game.ModelOnStage);
        Assert.Equal(("Kinetic", $"{window.Helicopter?.Helicopter.Parameters.Dps}"), (info.AttackType.Text, info.Dps.Text));
        Assert.Equal("Rocket Salvo", Assert.Single(game.All<HelicopterInfoAbilityLayout>()).AnilityName.Text, ignoreCase: true);

        game.Tap(info.CloseBack);
        // The model left the stage while the specifications were open, so the angle must have been
        // kept elsewhere and applied again.
        Assert.Equal(turned, game.ModelOnStage?.LocalEulerAngles.Y ?? 0, tolerance: 0.1);
    }

    /// <summary>
    /// The values 0.125 and 0.375 are exact in binary, so they are true halves: 12.5 goes down to
    /// 12 and 37.5 up to 38. Zero is shown without a percent sign.
    /// </summary>
    [Theory]
    [InlineData(0.125f, "12%")]
    [InlineData(0.375f, "38%")]
    [InlineData(0, "0")]
    public void A_resistance_is_rounded_to_the_even_percent(float value, string shown) =>
        Assert.Equal(shown, HelicopterInfoWindow.GetRoundResist(value));

    [Fact]
    public void Coins_that_would_not_fit_are_marked_and_explained()
    {
        using var game = TestGame.AtBase();
        var rewards = game.OpenPreBattle().Layout.RewardsLayout;
        // Leaves exactly enough room for the reward now shown. With a limit of 10,000 and a reward
        // of 400 the player would hold 9,600, which still fits. The higher reward of difficulty 2
        // does not, and going back to 1 clears the mark.
        var room = UserItemsService.Instance[StaticItems.CurrencySoft].MaxValue - int.Parse(rewards.SoftCount.Text);
        game.Hold(StaticItems.CurrencySoft, room);

        game.ChooseDifficulty(2);
        game.Tap(rewards.SoftButton!);
        Assert.Equal((true, false), (rewards.SoftBorder.Active, rewards.SoftCount.Owner.Active));
        Assert.True(game.Shows("Your coin store is full"));

        game.ChooseDifficulty(1);
        Assert.Equal((false, true), (rewards.SoftBorder.Active, rewards.SoftCount.Owner.Active));
    }

    [Fact]
    public void Missing_fuel_is_bought_at_the_price_shown_with_the_gems_held_on_confirming()
    {
        using var game = TestGame.AtBase(player => (player.Wallet["fuel"], player.Wallet["currency_hard"]) = (10, 0));
        var window = game.OpenPreBattle().Layout;
        Assert.Equal((true, false), (game.CanTap(window.AttackButton.Button), window.BuyButton.Owner.Active));

        // The raid costs 10 fuel, so 7 are now missing, and the dialog asks 3 gems for them.
        game.Hold(StaticItems.Fuel, 3);
        Assert.False(game.CanTap(window.AttackButton.Button));
        game.Tap(window.BuyButton);
        var dialog = game.WaitForWindow<ConfirmWindow>().Layout;
        Assert.Equal("<b>3</b>", dialog.ItemValue.Text);

        // The gems arrive after the dialog opened with none, so confirming has to look at the
        // current balance. Of the 5, 2 remain.
        game.Hold(StaticItems.CurrencyHard, 5);
        game.Tap(dialog.ConfirmButton);
        // A second confirmation reminds the player of a possible level-up; confirming it goes on
        // to the raid.
        game.Tap<ConfirmLayout>(levelUpReminder => levelUpReminder.ConfirmButton);
        game.WaitForRaid();
        Assert.Equal((0, 2), (game.Fuel, game.Gems));
    }

    /// <summary>
    /// The raid costs 10 fuel. Holding 10 leaves nothing to buy, so the dialog says Free; holding 6
    /// leaves 4 to buy for 2 gems. Either way fuel and gems end at 0.
    /// </summary>
    [Theory]
    [InlineData(10, 0, "Free")]
    [InlineData(6, 2, "<b>2</b>")]
    public void Fuel_from_the_dialogs_own_shop_comes_off_its_price(int fuel, int gems, string price)
    {
        using var game = TestGame.AtBase(player => player.Wallet["fuel"] = 0);
        game.Tap(game.OpenPreBattle().Layout.BuyButton);
        var dialog = game.WaitForWindow<ConfirmWindow>().Layout;

        game.Tap(dialog.ItemsPlateLayout.FuelButton!);
        game.Hold(StaticItems.Fuel, fuel);
        game.Hold(StaticItems.CurrencyHard, gems);
        game.Tap<ShopLayout>(shop => shop.CloseButton);
        // Read after the shop has closed and before confirming, so it is the recalculated price
        // that the player agrees to.
        var shown = dialog.ItemValue.Text;
        game.Tap(dialog.ConfirmButton);
        game.Tap<ConfirmLayout>(levelUpReminder => levelUpReminder.ConfirmButton);
        game.WaitForRaid();

        Assert.Equal((price, 0, 0), (shown, game.Fuel, game.Gems));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Fuel_that_cannot_be_paid_for_leads_to_an_offer_and_starts_nothing(bool hasExchangeRate)
    {
        using var game = TestGame.AtBase(player => player.Wallet["fuel"] = 0);
        game.ExpectError("Unsupported item for this window");
        // Without a rate no gem price can be named, so the offer is for fuel itself and comes
        // without a confirmation. With a rate, the single gem held is too little and the offer is
        // for gems.
        if (!hasExchangeRate)
            game.Configure(ConfigEvents.ExchangesRate, "[]");

        game.Tap(game.OpenPreBattle().Layout.BuyButton);
        if (hasExchangeRate)
        {
            game.Hold(StaticItems.CurrencyHard, 1);
            game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        }

        game.WaitForWindow<AdditionalPurchaseWindow>();
        game.WaitForAnswers();
        // The logged error ends with the item's id, which tells the two offers apart.
        Assert.EndsWith(hasExchangeRate ? StaticItems.CurrencyHard : StaticItems.Fuel, game.LoggedErrors[^1]);
        Assert.Null(game.OnServer.Account.Match);
    }

    [Fact]
    public void A_helicopter_that_can_level_up_is_pointed_out_and_leads_to_its_place_in_the_hangar()
    {
        // The window opens on the kestrel, which has no experience and so shows no level-up
        // button. The wasp has plenty.
        using var game = TestGame.AtBase(player =>
            (player.Hangar["kestrel_1"].Experience, player.Hangar["wasp_2"].Experience) = (0, 10_000));
        var window = game.OpenPreBattle().Layout;
        Assert.False(window.LevelUpButton.Owner.Active);

        game.TapHelicopter("wasp");
        game.Tap(window.AttackButton.Button);
        // Cancelling the reminder stops the attack and stays in the window, where the level-up
        // button can then be tapped.
        game.Tap<ConfirmLayout>(reminder => reminder.CancelButton);
        game.Tap(window.LevelUpButton);

        game.WaitForWindow<HangarWindow>();
        Assert.Equal("2", game.Find<HelicopterNormalItemLayout>(card => card.Selected.Owner.Active).Selected.Level.Text);
        // A count of 1 means that the hangar took the place of the pre-battle window instead of
        // lying over it.
        Assert.Equal((1, null), (WindowsService.Instance.WindowsCount, game.OnServer.Account.Match));
    }

    [Fact]
    public void A_helicopter_at_its_highest_level_is_promised_no_experience()
    {
        using var game = TestGame.AtBase(player =>
            player.Hangar["wasp_2"].RecordId = player.Data.Helicopters.Last(record => record.Type == "wasp").Id);
        var rewards = game.OpenPreBattle().Layout.RewardsLayout;

        game.TapHelicopter("kestrel");
        Assert.True(rewards.Experience.Active);
        game.TapHelicopter("wasp");
        Assert.Equal((false, true), (rewards.Experience.Active, rewards.Soft.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_what_is_left_to_gain_is_promised_before_and_after_a_lost_raid(bool isFinished)
    {
        using var game = TestGame.AtBase(player =>
        {
            player.MakeBuilder(isFinished ? player.Data.PlayerLevels.Count : 5);
            // Fills the coin store to its limit in both cases, so the reward has no room and the
            // hint to spend some applies.
            player.Wallet["currency_soft"] += player.Wallet.RoomFor("currency_soft");
            // A finished player gets the last record and full perks for every helicopter. For the
            // other case the list is empty and the loop does nothing.
            foreach (var helicopter in isFinished ? player.Account.Helicopters : [])
            {
                var type = player.Hangar.RecordOf(helicopter).Type;
                helicopter.RecordId = player.Data.Helicopters.Last(record => record.Type == type).Id;
                foreach (var (branch, slot) in player.Perks.SlotsOf(helicopter))
                    helicopter.SetPerkLevel(branch, slot, slot.Levels.Count);
            }
        });
        game.Tap(game.OpenPreBattle().Layout.RewardsLayout.SoftButton!);
        game.Wait(1);
        // The hint that the store grows with the level makes sense only while there are levels
        // left.
        Assert.Equal((true, !isFinished), (game.Shows("Spend some first"), game.Shows("grows with your level")));

        game.TapAttack();
        game.WaitForRaid();
        Assert.Equal("1", game.LoseHelicopter().Layout.AttemptsValue.Text);
        game.SwitchTo("wasp");
        game.Hurt(game.Helicopter!, 1);
        game.WaitForWindow<ResultsWindow>();
        game.Wait(1);
        // Advice about levels and perks is left out once both are complete. The one about easier
        // targets remains for everyone.
        Assert.Equal(
            (!isFinished, !isFinished, true),
            (game.Shows("Level up your helicopters"), game.Shows("Research more perks"), game.Shows("easier targets")));
    }

    [Fact]
    public void A_league_raid_takes_a_ticket_and_no_fuel_even_for_the_second_helicopter()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var (fuel, tickets) = (game.Fuel, game.OnServer.Wallet["league_ticket"]);
        var window = game.OpenLeagueRaid().Layout;
        var coins = int.Parse(window.RewardsLayout.SoftCount.Text);
        Assert.False(window.RewardsLayout.MoreButton.Owner.Active);

        game.TapAttack();
        game.WaitForRaid();
        Assert.IsType<PlayBattleLeague>(BattlesService.Instance.CurrentBattle);
        // The prize equals the coins shown beforehand, and exactly one ticket is gone.
        Assert.Equal((coins, tickets - 1), (game.OnServer.Account.Raid?.Prize.Coins, game.OnServer.Wallet["league_ticket"]));

        var next = game.LoseHelicopter().Layout;
        // The window for the next helicopter offers no paid start and hides its fuel gauge, since
        // the ticket covers the whole raid.
        Assert.Equal((false, false), (next.GoButton.Owner.Active, next.ItemsPlateLayout.FuelLayout?.Owner.Active));
        game.SwitchTo("wasp");
        // Fuel is compared with the amount from before the raid, so a charge at either start would
        // show.
        Assert.Equal(("wasp_6", fuel), (game.Helicopter?.helicopterId.Id, game.Fuel));
    }

    [Fact]
    public void Without_a_ticket_an_ordinary_raid_is_offered()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var window = game.OpenLeagueRaid().Layout;
        // The ticket is taken while the window is open, so the attack button has to react without
        // reopening it.
        game.Hold("league_ticket", 0);
        Assert.False(game.CanTap(window.AttackButton.Button));

        game.Tap(window.BuyButton);
        game.Tap<ConfirmLayout>(offer => offer.ConfirmButton);

        game.WaitForWindow<PreBattleWindow>();
        // The ordinary window replaces the league one, which leaves a single window open.
        Assert.Equal(1, WindowsService.Instance.WindowsCount);
    }

    [Fact]
    public void The_tutorial_allows_only_its_helicopter_and_then_only_the_attack()
    {
        using var game = TestGame.AtBase();
        game.EditAccount(player => player.Account.CompletedAct = Act.TaskOpen);
        // The tutorial is set to its step by hand before the window opens, instead of being played
        // up to that point.
        var tutorial = TutorialService.Instance;
        (tutorial.IsTutorial, tutorial.TutorialAct) = (true, TutorialAct.ThirdFlight);
        tutorial.Step = (int)Acts.ThirdFlight.SelectHelicopter;
        var window = WindowsService.Instance.ShowWindow<PreBattleTutorialWindow>(WindowShowType.Default);
        var layout = window.Layout;
        Button[] others = [layout.BackButton, layout.NextDifficultButton, layout.ItemsPlateLayout.GoldButton];

        game.TapHelicopter("kestrel");
        // At this step the attack is locked too. The tap on the kestrel has not moved the tutorial
        // on, and the arrow still points at the wasp.
        Assert.DoesNotContain([layout.AttackButton.Button, .. others], game.CanTap);
        AssertArrowOn(game.HelicopterCard("wasp").GetGameObject());

        game.TapHelicopter("wasp");
        game.TapHelicopter("kestrel");
        // Once the wasp is chosen, the tap on the kestrel is refused and the attack becomes the
        // next target.
        Assert.Equal("wasp", window.Helicopter?.Type);
        Assert.DoesNotContain(others, game.CanTap);
        AssertArrowOn(layout.AttackButton.Button.Element);

        game.TapAttack();
        game.WaitForAnswers();
        Assert.True(tutorial.IsAt(Acts.ThirdFlight.Battle));
        Assert.Equal(RaidKind.Tutorial, game.OnServer.Account.Match?.Kind);
        // The forced choice must not be stored as the player's own preference.
        Assert.False(Preferences.Has(PreBattleBaseWindow.SelectedHelicopterKey));
        game.WaitUntil(() => BattlesService.Instance.CurrentBattle is PlayBattleTutorial);

        void AssertArrowOn(UiObject target)
        {
            Assert.True(game.Ui.TutorialArrow.Active);
            // Compares the horizontal position alone, so the arrow may stand above or below its
            // target.
            Assert.Equal(target.ScreenRect.Center.X, game.Ui.TutorialArrow.Position.X, tolerance: 1);
        }
    }
}
