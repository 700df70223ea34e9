/*
 * Checks which window appears over the base, either after a tap on a building or after the
 * player's level has risen. Each test starts its own game at the base, acts through it and then
 * reads the current window.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.Production;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Tests.Base;

public sealed class OpeningWindowsTests
{
    [Theory]
    [InlineData(BuildingAction.ShowMine, typeof(BuildingSoftProductionWindow))]
    [InlineData(BuildingAction.ShowWorkshop, typeof(BuildingFuelProductionWindow))]
    [InlineData(BuildingAction.ShowHangar, typeof(HangarWindow))]
    [InlineData(BuildingAction.ShowMain, typeof(TasksWindow))]
    public void A_building_opens_its_window(BuildingAction action, Type window)
    {
        using var game = TestGame.AtBase();

        game.TapBuilding(action);

        Assert.IsType(window, game.Window);
    }

    [Fact]
    public void A_new_level_is_announced_and_opens_the_next_block()
    {
        using var game = TestGame.AtBase();

        // The edit changes the account, and Synchronise must follow before the window and the
        // bubble are read. Level 3 is just enough: it is the level the next block's warning names
        // in PickingTests.
        game.EditAccount(player => player.Career.ReachLevel(3));
        game.Synchronise();

        Assert.IsType<PlayerLevelUpWindow>(game.Window);
        Assert.True(game.Base.BlockViews[game.NextBlock].BlockBubbleView?.Layout?.Empty.Owner.Active);
    }
}
