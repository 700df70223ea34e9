/*
 * Checks collecting coins from the mint, both with room in the store and without. Time is skipped
 * so that the mint has something to give and raises a GeneratorLayout bubble. With room, a tap
 * pays out and removes the bubble; with a full store it leaves coins and bubble alone and shows a
 * message.
 */
using Korvane.Meta.Views;

namespace Korvane.Tests.Base;

public sealed class CollectingTests
{
    [Fact]
    public void The_mint_raises_a_bubble_that_collects_and_goes()
    {
        using var game = TestGame.AtBase();
        var coins = game.Coins;
        Assert.Empty(game.All<GeneratorLayout>());

        game.Skip(TimeSpan.FromMinutes(10));
        var bubble = game.Find<GeneratorLayout>();
        game.Wait(1);
        // Ten minutes yield 100, and the bar reads 100 of 1200, about 0.083.
        Assert.Equal("+100", bubble.ItemCountText.Text);
        Assert.Equal(100 / 1200f, bubble.Progress[0].Value, 0.001f);

        game.TapBubble(bubble);
        game.WaitForAnswers();

        Assert.Equal((coins + 100, coins + 100), (game.Coins, game.OnServer.Wallet["currency_soft"]));
        Assert.Empty(game.All<GeneratorLayout>());
        Assert.Null(game.Window);
        Assert.Single(game.TakeEvents(), report => report["event"]?.ToString() == "Oil Derrick Soft Collected");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-20)]
    public void A_full_store_is_told_at_any_zoom_and_the_bubble_stays(int notches)
    {
        // Adding exactly the free room fills the store, so the coins read next are also its limit.
        using var game = TestGame.AtBase(player => player.Wallet["currency_soft"] += player.Wallet.RoomFor("currency_soft"));
        var coins = game.Coins;
        game.Skip(TimeSpan.FromMinutes(10));
        var mint = game.Building(BuildingAction.ShowMine).UserBuilding.Position;
        game.TurnWheel(Screen.Size / 2, notches);
        game.Base.CameraView.SetPosition(mint, smooth: false);
        game.Wait(1);

        game.TapBuilding(BuildingAction.ShowMine);
        game.Wait(0.5f);

        Assert.True(game.Shows("store is full"));
        Assert.True(game.Shows<GeneratorLayout>());
        Assert.Equal((coins, null), (game.Coins, game.Window));

        // Moves the view 60 units back from the mint; the message has to stay visible.
        game.Base.CameraView.SetPosition(mint - game.Base.MetaLayout.CameraLayout.TargetMain.Forward * 60, smooth: false);
        game.Wait(0.5f);
        Assert.True(game.Shows("store is full"));
    }
}
