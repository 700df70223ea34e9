/*
 * Opens the windows of the two producing buildings and moves the clock to check what they show and
 * pay out.
 */
using Korvane.Meta.Windows.Production;

namespace Korvane.Tests.Windows;

public sealed class ProductionTests() : BuilderTest(level: 5)
{
    [Fact]
    public void The_refinery_shows_the_players_own_tanks_as_they_fill()
    {
        Game.TapBuilding(BuildingAction.ShowWorkshop);
        var window = Game.Find<BuildingFuelProductionLayout>();
        Assert.Equal(("Refinery", "100"), (window.BuildingName.Text, window.ProductionPerHourValue.Text));

        // At 100 an hour, 24.3 minutes bring 40 whole units, and the bar follows the whole number
        // in the text: 120 / 160 = 0.75.
        Game.Skip(TimeSpan.FromMinutes(24.3));
        Assert.Equal(("<b>120</b>/160", 0.75f), (window.GenerationValue.Text, window.GenerationSlider.Value));
    }

    [Fact]
    public void The_mint_can_be_collected_again_after_its_window_closed_ahead_of_the_answer()
    {
        // The second visit fails if the first one left the button blocked.
        for (var visit = 0; visit < 2; visit++)
        {
            Game.TapBuilding(BuildingAction.ShowMine);
            var (window, before) = (Game.Find<BuildingSoftProductionLayout>(), Game.Coins);
            Assert.False(window.CollectButton.Interactable);

            Game.Skip(TimeSpan.FromMinutes(10));
            // Held until the window has closed, so the zero shown meanwhile comes from the client
            // alone.
            using (HttpTraffic.Hold(exchange => exchange.Url.Contains("collect")))
            {
                Game.Tap(window.CollectButton);
                Assert.Equal("<b>0</b>/1920", window.GenerationValue.Text);
                Game.Tap(window.CloseButton);
            }

            Game.WaitForAnswers();
            // Ten minutes at 960 an hour make 160.
            Assert.Equal(before + 160, Game.Coins);
        }
    }
}
