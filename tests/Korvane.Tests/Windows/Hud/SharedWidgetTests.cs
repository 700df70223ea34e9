/*
 * Drives the interface pieces that several windows share: confirmation and warning dialogs, the
 * buy button, the item plates and the alpha fader. The tests act through taps, changed item values
 * and elapsed game time, then read texts, colours and active flags from the layouts. Pieces wanted
 * on their own are built by Put under the windows container; the others are reached through the
 * HUD or an opened window. The counting and fading tests depend on the exact order of steps and
 * waits, because they look at values halfway through an animation.
 */
using Korvane.Content.Interface;
using Korvane.Meta;
using Korvane.Meta.Windows.Options;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Tests.Windows;

public sealed class SharedWidgetTests() : BuilderTest(level: 5)
{
    [Fact]
    public void A_dialog_stays_bound_once_when_a_window_beneath_it_closes_by_itself()
    {
        var beneath = WindowsService.Instance.ShowWindow<GameSettingsWindow>(WindowShowType.HidePreview);
        var (dialog, confirmations) = (ConfirmWindow.Ask("ui_text_ok"), 0);
        dialog.EventConfirmed += () => confirmations++;

        WindowsService.Instance.HideWindow(beneath);
        Game.Tap(dialog.Layout.ConfirmButton);
        // This answers a second question. The count must stay at 1, so the handler added for the
        // first question may not hear this answer.
        Game.Tap(ConfirmWindow.Ask("ui_text_ok").Layout.ConfirmButton);

        Assert.Equal(1, confirmations);
    }

    [Fact]
    public void A_price_says_what_is_lacking_and_what_that_costs_in_exchange()
    {
        var button = Put<ButtonBuyLayout>(() => Kit.BuyButton("ui_text_ok", Tone.Go, out _));
        var block = button.Costs[0];
        var blueprints = Items["blueprint_equip_01"];

        // Asking for five more than is held makes the shortage 5 whatever the account starts with.
        // The 10 gems expected in exchange come to 2 for each missing blueprint.
        button.ShowRequirements(blueprints, blueprints.Value + 5);
        Assert.Equal((5, button.UnavailableColor), (button.GetNotEnoughItem(), block.Text.Color));
        Assert.Equal(new ItemCost(StaticItems.CurrencyHard, 10), button.GetItemToExchange());

        // Holding exactly the cost counts as enough, so the colour returns to its base and nothing
        // is left to exchange.
        Items.SetItemValue(blueprints.Type, button.Cost);
        button.RefreshRequirements();
        Assert.Equal(button.BaseColor, block.Text.Color);
        Assert.Null(button.GetItemToExchange());

        // Coins have no rate of exchange.
        button.ShowRequirements(Items[StaticItems.CurrencySoft], 15_000);
        // The account holds 3,000 coins, so 15,000 - 3,000 leaves 12,000 lacking, while the text
        // shortens the full price to one decimal.
        Assert.Equal(("15.0k", 12_000), (block.Text.Text, button.GetNotEnoughItem()));
        Assert.Null(button.GetItemToExchange());

        // Parsing null gives a cost without items: the price block is hidden and the shortage is
        // 0.
        button.ShowRequirements(CostParameters.Parse(null));
        Assert.Equal((false, 0), (block.Owner.Active, button.GetNotEnoughItem()));
    }

    [Fact]
    public void The_coins_count_up_with_the_flying_icons_and_end_on_the_real_balance()
    {
        var coins = Game.Hud.Layout.ItemsPlateLayout.CoinsValueText;
        // The icons announce 1,000 coins while the balance rises by 1,321. The count therefore
        // runs within 3001 to 4000 at first and has to end on 4321, not on 4000.
        UiEffectsService.Instance.SoftCollectComplete(Game.CameraFocus, 1000);
        Items.SetItemValue(StaticItems.CurrencySoft, 4321);
        Assert.Equal("3000", coins.Text);

        Game.WaitUntil(() => coins.Text != "3000");
        Assert.InRange(int.Parse(coins.Text), 3001, 4000);
        Game.WaitUntil(() => coins.Text == "4321", seconds: 10);
    }

    [Fact]
    public void What_came_in_unseen_is_counted_up_before_the_players_eyes_and_a_price_is_paid_at_once()
    {
        var window = Game.OpenTasks();
        Items.SetItemValue(StaticItems.CurrencySoft, 4000);
        // Two seconds is longer than a whole count may take below, so a count that ran behind the
        // open window would be over before the HUD is seen again.
        Game.Wait(2);
        Game.Tap(window.Layout.BackButton);
        AssertCountsUp(from: 3000, to: 4000);

        Items.SetItemValue(StaticItems.CurrencySoft, 5000);
        GameApplication.LoadScene(new MetaScene());
        Game.WaitForBase();
        AssertCountsUp(from: 4000, to: 5000);

        Items.SetItemValue(StaticItems.CurrencySoft, 6000);
        Game.Step(5);
        // A fall is not counted. The new amount has to stand there without one more frame,
        // although a rise to 6000 was set just five frames earlier.
        Items.SetItemValue(StaticItems.CurrencySoft, 100);
        Assert.Equal("100", Coins());

        void AssertCountsUp(int from, int to)
        {
            // The upper bound of to - 1 catches a text that jumps straight to the new balance.
            Assert.InRange(int.Parse(Coins()), from, to - 1);
            Game.WaitUntil(() => Coins() == $"{to}", seconds: 1);
        }

        // Reads the HUD afresh at every call, so the checks after LoadScene look at the current
        // one and not at a layout captured before.
        string Coins() => Game.Hud.Layout.ItemsPlateLayout.CoinsValueText.Text;
    }

    [Fact]
    public void A_window_that_opens_in_the_last_moment_of_the_counting_shows_the_whole_amount()
    {
        Items.SetItemValue(StaticItems.CurrencySoft, 100);
        // No whole number lies between 100 and 101, so a count cut short near its end would
        // visibly be stuck at 100.
        Items.SetItemValue(StaticItems.CurrencySoft, 101);
        Game.Wait(0.8f);
        WindowsService.Instance.ShowWindow<ShopWindow>(WindowShowType.HidePreview);
        Game.Wait(1);
        Assert.Equal("101", Game.Find<ItemsPlateLayout>().CoinsValueText.Text);
    }

    [Fact]
    public void The_fuel_gauge_counts_down_until_the_tanks_are_full_and_its_icon_explains_it()
    {
        var plate = Game.Hud.Layout.ItemsPlateLayout;
        var (gauge, fuel) = (plate.FuelLayout!, Items[StaticItems.Fuel]);
        // A value of 80 with the bar at 0.5 puts the full tanks at 160.
        Assert.Equal(("80", 0.5f, true), (gauge.FuelValue.Text, gauge.Fuel.Value, gauge.Timer.Active));
        Game.WaitUntil(() => gauge.TimerText.Text == "00:01", seconds: 45);
        Game.WaitUntil(() => gauge.FuelValue.Text == "81", seconds: 2);

        // If a unit takes no more than 45 seconds, the 79 still missing need at most 59 minutes
        // and 15 seconds, so an hour fills the tanks.
        Game.Skip(TimeSpan.FromHours(1));
        Game.WaitUntil(() => !gauge.Timer.Active);
        Assert.Equal(1, gauge.Fuel.Value);

        Game.Hud.SetEnable(false);
        Game.Tap(plate.FuelIconButton!);
        Assert.True(Game.Shows(fuel.Visual!.Description));
    }

    [Fact]
    public void The_plate_of_a_window_opens_the_shop_over_it_and_leads_back()
    {
        var window = Game.OpenTower(Game.FirstTowerSlot);
        Game.Tap(window.ItemsPlateLayout.CoinsButton);
        var shop = Game.WaitForWindow<ShopWindow>();
        Assert.False(window.Owner.Active);

        WindowsService.Instance.HideWindow(shop);
        // The HUD stays hidden because the tower window is open again, yet its timing container
        // must be visible, so that container cannot depend on the HUD's own object being active.
        Assert.Equal((false, true), (Game.Hud.Layout.Owner.Active, Game.Hud.Layout.TimingContainer.IsActiveInHierarchy));
        Assert.True(Game.Base.MetaLayout.ObjectRender.Object?.IsActiveInHierarchy);
        Game.Tap(window.CloseButton);
        Assert.True(Game.Hud.Layout.Owner.Active);
    }

    [Fact]
    public void The_league_plate_times_only_a_ticket_that_comes_within_the_contest()
    {
        var view = new LeagueItemsPlateView(Put<LeagueItemsPlateLayout>(() => Kit.LeaguePlate(out _)));
        view.Init();
        Assert.Equal(("5", 0.5f), (view.Layout.LeagueTicketsValueText.Text, view.Layout.LeagueTicketsSlider.Value));

        SetLeagueTime("league_started_at", -60);
        // With a contest that began a minute ago, a ticket due in 10,000,000 seconds (about 115
        // days) comes too late to be timed, and one due a second ago has nothing left to count.
        foreach (var (restoreIn, isTimed) in new[] { (10_000_000, false), (125, true), (-1, false) })
        {
            SetLeagueTime("ticket_restore_at", restoreIn);
            view.Update(0);
            Assert.Equal(isTimed, view.Layout.LeagueTicketsTimer.Active);
        }

        // The text dates from the 125 second case (2 x 60 + 5). The last case hid the timer
        // without changing it.
        Assert.Equal("2m 5s", view.Layout.LeagueTicketsTimeText.Text);
        view.Cleanup();
    }

    [Fact]
    public void A_confirmation_closes_before_it_reports_and_can_refuse_to_be_cancelled()
    {
        var windows = WindowsService.Instance;
        var dialog = windows.ShowWindow<ConfirmWindow>(WindowShowType.Default);
        var layout = dialog.Layout;
        List<int> windowsAtConfirmation = [];
        dialog.Init("Buy fuel?", "Buy", Items[StaticItems.CurrencyHard], 7, showItems: true);
        // Recording the window count shows the order: 0 means the dialog had already closed when
        // it reported. A single entry also shows that cancelling the second dialog reports
        // nothing.
        dialog.EventConfirmed += () => windowsAtConfirmation.Add(windows.WindowsCount);
        dialog.SetCancelEnable(false);
        Assert.True(Game.Shows("<b>7</b>"));
        Assert.False(Game.CanTap(layout.CloseBack) || Game.CanTap(layout.CancelButton));
        Game.Tap(layout.ConfirmButton);

        windows.ShowWindow<ConfirmWindow>(WindowShowType.Default).Init("Leave?", "Leave", null, 7, showItems: false);
        // The layout comes from the first dialog and serves the second one too, so the ban on
        // cancelling must not carry over to the tap below.
        Assert.False(layout.Item.Active || layout.ItemsPlateLayout.Owner.Active);
        Game.Tap(layout.CloseBack);

        Assert.Null(Game.Window);
        Assert.Equal([0], windowsAtConfirmation);
    }

    /// <summary>
    /// Both durations include about 0.25 seconds of closing: 3 + 0.25 when left alone, 0.25 after a
    /// tap. The tolerance takes in the time spent waiting for the text to appear.
    /// </summary>
    [Theory]
    [InlineData(false, 3.25f)]
    [InlineData(true, 0.25f)]
    public void A_warning_goes_after_three_seconds_or_at_a_tap(bool tapped, float seconds)
    {
        var warning = WindowsService.Instance.ShowWindow<WarningWindow>(WindowShowType.Default, "Mind the gap");
        Game.WaitUntil(() => Game.Shows("Mind the gap"), seconds: 0.15f);
        if (tapped)
            Game.Tap(warning.Layout.CloseButton);

        var start = Frame.Time;
        Game.WaitUntil(() => !warning.IsOpen);
        Assert.Equal(seconds, Frame.Time - start, tolerance: 0.15);
    }

    [Fact]
    public void A_panel_waits_before_it_fades_in_but_not_before_it_fades_out()
    {
        var fader = Put<AnimateAlphaLayout>(() => Kit.Group().With(new UiGroup()).With(new AnimateAlphaLayout()));
        var group = fader.Owner.Get<UiGroup>();

        fader.SetActive(true, animate: true);
        Game.Step(2);
        Assert.Equal(0, group.Alpha);
        Game.WaitUntil(() => group.Alpha > 0.999f, seconds: 1);

        fader.SetActive(false, animate: true);
        Game.Step();
        // One frame takes the alpha from nearly 1 to 0.4, which leaves no room for a delay like
        // the one before fading in.
        Assert.Equal(0.4f, group.Alpha, tolerance: 0.01);
    }

    private T Put<T>(Func<SceneObject> build) where T : Behaviour =>
        new Template("Widget", build).Instantiate(Game.Ui.WindowsContainer).Get<T>();
}
