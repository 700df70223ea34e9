/*
 * Plays the choice of a new helicopter after one is lost in a raid. The constructor attacks with
 * the kestrel and loses it, so a test starts with the switch window open and the raid still
 * running. From there the tests switch, buy missing fuel, leave or run out of time. xUnit builds a
 * new instance for each test case, and Dispose ends its game.
 */
using Korvane.Meta.Windows.Shop;
using Korvane.Play.Windows;

namespace Korvane.Tests.Windows;

public sealed class SwitchHelicopterTests : IDisposable
{
    private readonly TestGame _game;
    private readonly SwitchHelicopterLayout _window;

    public SwitchHelicopterTests()
    {
        _game = TestGame.AtBase(player => player.MakeRich()).Prepared(game =>
        {
            game.AttackByTaps("kestrel");
            game.LoseHelicopter();
        });
        _window = _game.Find<SwitchHelicopterLayout>();
    }

    /// <summary>
    /// Read from the button's label, so it follows the selected card and must be read while the
    /// window is open.
    /// </summary>
    private int ShownCost => int.Parse(_window.GoButton.Costs[0].Text);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_helicopter_that_has_not_flown_takes_over_for_its_fuel()
    {
        Assert.Equal(("2", false), (_window.AttemptsValue.Text, _game.BattleHud.NeedUpdate));
        _game.Tap(_game.HelicopterCard("kestrel").Layout.Used.ActionButton);
        Assert.True(_game.HelicopterCard("wasp").Selected);

        _game.TapHelicopter("goliath");
        _game.Tap(_window.InfoButton);
        _game.Tap<HelicopterInfoLayout>(info => info.CloseButton);
        Assert.NotNull(_game.ModelOnStage);
        // Worked out before the switch, which closes the window and spends the fuel.
        var left = _game.Fuel - ShownCost;
        _game.SwitchTo("goliath");
        Assert.Equal(("goliath_6", left), (_game.Helicopter?.helicopterId.Id, _game.OnServer.Wallet["fuel"]));
        Assert.Equal((null, true), (_game.Window, _game.BattleHud.NeedUpdate));

        var next = _game.LoseHelicopter();
        Assert.Equal("1", next.Layout.AttemptsValue.Text);
        // Sorted below, because the order of the cards is not part of what is tested.
        var used = next.Helicopters.Values.Where(card => card.Layout.Used.Owner.Active);
        Assert.Equal(["goliath", "kestrel"], used.Select(card => card.Type).Order());
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(7, 3)]
    public void Missing_fuel_is_bought_with_gems_also_after_a_look_into_the_shop(int lacking, int price)
    {
        Assert.False(_window.BuyButton.Owner.Active);
        // Leaves the player exactly the given amount short, for example 7 below the price on the
        // button.
        _game.Hold(StaticItems.Fuel, ShownCost - lacking);
        var gems = _game.Gems;
        Assert.False(_game.CanTap(_window.GoButton.Button));

        _game.Tap(_window.BuyButton);
        // The dialog's plate must lie over the one in the window, within 2 units horizontally.
        Assert.Equal(PlaceOf(_window.ItemsPlateLayout), PlaceOf(_game.Find<ConfirmLayout>().ItemsPlateLayout), tolerance: 2);
        _game.Tap<ConfirmLayout>(dialog => dialog.ItemsPlateLayout.GoldButton);
        _game.Tap<ShopLayout>(shop => shop.CloseButton);
        // Closing the shop returns to the dialog; the battle must not resume before the purchase
        // is confirmed.
        Assert.False(_game.BattleHud.NeedUpdate);
        _game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        _game.WaitForBattle();

        // The held fuel and the bought fuel together equal the price, so none is left.
        Assert.Equal(("wasp_6", 0, gems - price), (_game.Helicopter?.helicopterId.Id, _game.Fuel, _game.Gems));

        static float PlaceOf(ItemsPlateLayout plate) => plate.GoldButton.Element.ScreenRect.X;
    }

    [Fact]
    public void Leaving_asks_first_and_then_ends_the_raid_as_lost()
    {
        _game.Tap(_window.LeaveButton);
        Assert.Null(_game.ModelOnStage);
        _game.Tap<ConfirmLayout>(dialog => dialog.CancelButton);
        // The model was taken off the stage for the question and has to come back when the player
        // stays.
        Assert.NotNull(_game.ModelOnStage);

        _game.LeaveRaid();
        _game.WaitForWindow<ResultsWindow>();
        Assert.Equal((false, null), (_game.RaidResult?.IsWin, _game.OnServer.Account.Raid));
        _game.LeaveResults();
    }

    [Fact]
    public void The_time_out_over_the_window_leads_back_to_the_base()
    {
        _game.Tap(_window.InfoButton);
        _game.Skip(TimeSpan.FromHours(1));
        _game.Tap<ConfirmLayout>(notice => notice.ConfirmButton);
        _game.WaitForBase();

        Assert.Null(_game.Window);
        // A further attack shows that the expired raid does not block a new one.
        _game.AttackByTaps("wasp");
    }
}
