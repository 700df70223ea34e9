/*
 * Checks the base while the tutorial leads the player to build a first tower. AtChoosingTheSlot
 * puts the tutorial at the step that selects a slot and loads the base anew, and each test then
 * taps and reads the step that the tutorial has reached. The tutorial service is shared, so its
 * state is set before the scene is loaded.
 */
using Korvane.Meta;
using Korvane.Meta.Views;
using Korvane.Server.Rules;

namespace Korvane.Tests.Base;

public sealed class TutorialBaseTests
{
    private const int TargetSlot = 105;

    private static TutorialService Tutorial => TutorialService.Instance;

    [Fact]
    public void Only_the_slot_that_the_arrow_points_at_answers()
    {
        using var game = AtChoosingTheSlot(player => player.Account.Towers.Clear());
        Assert.True(Tutorial.IsAt(Acts.BuildTower.ClickSlot));
        AssertArrowOver(game, game.Base.SlotViews[TargetSlot].SlotBubbleView?.Layout);

        // A drag, the neighbouring slot and a building are tried in turn. None may open a window,
        // select a slot or move the camera.
        game.Drag(game.OpenGround(), game.OpenGround() + new Vector2(100, 0));
        game.TapSlot(TargetSlot + 1);
        game.TapBuilding(BuildingAction.ShowHangar);
        Assert.Equal((null, null), (game.Window, game.Base.MetaHud.CreateTowerView.SlotView));
        Assert.InRange(Vector3.Distance(game.Slot(TargetSlot).Position, game.CameraFocus), 0, 0.1f);

        game.TapSlot(TargetSlot);
        // Outside the tutorial a tap on open ground drops the selection. Here it must stay, or the
        // step that selects a tower would have no slot.
        game.Tap(game.OpenGround());
        Assert.True(Tutorial.IsAt(Acts.BuildTower.SelectTower));
        Assert.Equal(TargetSlot, game.Base.MetaHud.CreateTowerView.SlotView?.UserSlot.Id);
    }

    [Fact]
    public void A_tower_already_ordered_is_pointed_at_and_waits_until_it_is_free()
    {
        // The tower already stands on the target slot with 600 seconds to go, so the arrow points
        // at its timer and not at a slot bubble.
        using var game = AtChoosingTheSlot(player => player.Account.Towers[0].FinishTs = player.Now + 600);
        AssertArrowOver(game, game.Base.TimingViews[game.Slot(TargetSlot)].Layout);

        game.TapSlot(TargetSlot);
        game.WaitForAnswers();

        // The tap moves the tutorial on without a window, and the tower goes on building.
        Assert.True(Tutorial.IsAt(Acts.BuildTower.ConfirmTower));
        Assert.Equal((null, UserTowerState.building), (game.Window, game.TowerOn(TargetSlot)?.State));
    }

    /// <summary>
    /// The caller owns the game and has to dispose of it.
    /// </summary>
    private static TestGame AtChoosingTheSlot(Action<Player> seed)
    {
        var game = TestGame.AtBase(seed);
        (Tutorial.IsTutorial, Tutorial.TutorialAct) = (true, TutorialAct.BuildTower);
        Tutorial.Step = (int)Acts.BuildTower.SelectSlot;
        GameApplication.LoadScene(new MetaScene());
        game.WaitForBase();
        game.WaitForCamera();
        return game;
    }

    private static void AssertArrowOver(TestGame game, BubbleLayout? bubble)
    {
        // The arrow has to be level with the bubble to within 2 units and 30 to 120 units above
        // it.
        var gap = game.Ui.TutorialArrow.Position - Assert.IsAssignableFrom<BubbleLayout>(bubble).Owner.Position;
        Assert.True(game.Ui.TutorialArrow.Active);
        Assert.InRange(gap.X, -2, 2);
        Assert.InRange(gap.Y, 30, 120);
    }
}
