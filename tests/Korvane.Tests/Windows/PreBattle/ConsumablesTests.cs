/*
 * Walks through the consumables window: what it offers for a selected item, given the free slots
 * and the stock, and what is saved when it closes. The account is arranged with two open slots,
 * three items in stock and one that has run out. The steps build on each other, since every use or
 * removal changes what the next selection is offered.
 */
using Korvane.Meta.Windows.Consumables;

namespace Korvane.Tests.Windows;

public sealed class ConsumablesTests
{
    private const int LevelWithTwoSlots = 6;

    [Fact]
    public void The_window_offers_what_the_slots_and_the_stock_allow_and_closing_saves_the_choice()
    {
        using var game = TestGame.AtBase(player =>
        {
            player.Career.ReachLevel(LevelWithTwoSlots);
            player.CatchUp();
            player.SilencePopups();
            player.Wallet["piercing_rounds"] = player.Wallet["targeting_chip"] = player.Wallet["power_cell"] = 2;
            player.Wallet["repair_drone"] = 0;
        });
        var preBattle = game.OpenPreBattle().Layout;
        var locked = preBattle.ConsumablesSlotsContainer.Children[2].Get<ConsumableLayout>();
        Assert.Equal((false, "lvl 10"), (game.CanTap(locked.Button), locked.Level.Text));

        var window = game.OpenConsumables().Layout;
        var (use, remove) = (window.UseButton, window.RemoveButton);
        Select("repair_drone", offers: use.Owner);
        // With none in stock the use button is shown but cannot be tapped.
        Assert.Equal((false, true), (game.CanTap(use), window.Inactive.Active));
        Select("piercing_rounds", offers: use.Owner);
        game.Tap(use);
        // No targeting chip was put in, yet it counts as in use while the piercing rounds hold a
        // slot. It is offered again once they are removed, so the two exclude each other.
        Select("targeting_chip", offers: window.AlreadyInUseLabel);
        Select("power_cell", offers: use.Owner);
        game.Tap(use);
        Select("repair_drone", offers: window.NoSlotsLabel);
        Select("piercing_rounds", offers: remove.Owner);
        game.Tap(remove);
        Select("targeting_chip", offers: use.Owner);

        // The packaged consumables all fit. In a narrower list, which the pooled template keeps, they have to scroll.
        window.ScrollRect.Element.SizeDelta -= new Vector2(window.ScrollRect.Element.Size.X / 2, 0);
        game.Tap(window.CloseBack);
        game.WaitForAnswers();
        // Removing the rounds empties the first slot, and the power cell stays in the second
        // instead of moving up.
        Assert.Equal([new("slot_2", "power_cell")], game.OnServer.Account.Consumables);
        game.Tap(preBattle.BackButton);

        game.OpenPreBattle();
        window = game.OpenConsumables(slot: 1).Layout;
        Assert.Equal(("Power Cell", "2", true), (window.Name.Text, window.Count.Text, window.Inuse.Active));
        // Slot 1 counts from zero and is the saved slot_2. Its item is selected on opening and the
        // list scrolls to its far end, 1, to show it.
        Assert.Equal(1, window.ScrollRect.HorizontalPosition, 0.01f);
        game.Tap(window.SlotsContainer.Children[0].Get<ConsumableLayout>().Button);
        Select("targeting_chip", offers: use.Owner);
        Assert.Equal(0, window.ScrollRect.HorizontalPosition, 0.01f);

        void Select(string itemId, SceneObject offers)
        {
            game.TapConsumable(itemId);
            SceneObject[] choices = [use.Owner, remove.Owner, window.NoSlotsLabel, window.AlreadyInUseLabel];
            // Single fails unless exactly one of the four choices is active, so an extra button or
            // label is caught as well as a wrong one.
            Assert.Same(offers, Assert.Single(choices, choice => choice.Active));
        }
    }
}
