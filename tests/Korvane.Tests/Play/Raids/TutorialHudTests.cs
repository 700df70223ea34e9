/*
 * Checks what the tutorial shows over a flight and when it takes it away. Each test gets its game
 * from FirstFlightAt, which waits for the battle, sets the tutorial step and pins the helicopter
 * in place; later steps are set by hand through TutorialService, followed by frames in which the
 * screen can react.
 */
using Korvane.Play.Hud;

namespace Korvane.Tests.Play;

public sealed class TutorialHudTests
{
    [Fact]
    public void The_aiming_hint_stays_until_a_real_drag_and_returns_after_a_pause()
    {
        using var game = FirstFlightAt(step: 3);
        var mark = game.Find<AimingTutorialLayuot>().Aiming.Position.XY;

        // Neither drag counts: the first starts on the mark but covers 5 pixels, the second covers
        // 80 but starts elsewhere.
        game.Drag(mark, mark + new Vector2(5, 0));
        game.Drag(new(10, 700), new(90, 700));
        Assert.True(game.Shows<AimingTutorialLayuot>());

        game.Drag(mark, mark + new Vector2(0, 80));
        // Brackets the pause: the hint is still absent after 2.7 seconds and back by about 3.2.
        game.Wait(2.7f);
        Assert.Empty(game.All<AimingTutorialLayuot>());
        game.Wait(0.5f);
        Assert.True(game.Shows<AimingTutorialLayuot>());
    }

    [Fact]
    public void The_abilities_stay_hidden_until_their_step_and_the_hand_goes_with_the_first_use()
    {
        using var game = FirstFlightAt(step: 3);
        var hud = game.BattleHud.Layout;
        Assert.Equal((false, false, false), (hud.AbilitiesContainer.Active, hud.EnergyContainer.Active, hud.AimsCount.Active));

        TutorialService.Instance.SetStep(10);
        // Also runs the frame in which the new step reaches the screen.
        game.SetEnergy(100);
        Assert.True(hud.AbilitiesContainer.Active && hud.EnergyContainer.Active && game.Ui.TutorialHand.Active);
        Assert.True(hud.Abilities[0].Button.Element.ContainsScreenPoint(game.Ui.TutorialHand.Position.XY));

        // The button moves with the layout, and the hand has to follow it.
        Screen.Resize(1024, 768);
        game.Step(2);
        Assert.True(hud.Abilities[0].Button.Element.ContainsScreenPoint(game.Ui.TutorialHand.Position.XY));

        game.Tap(hud.Abilities[0].Button);
        Assert.False(game.Ui.TutorialHand.Active);
    }

    [Fact]
    public void A_helicopter_that_cannot_be_lost_never_shows_an_empty_hull()
    {
        using var game = FirstFlightAt(step: 3);

        game.Hurt(game.Flying, 1);
        game.Wait(2);

        Assert.Equal("1", game.BattleHud.Layout.StructureValue.Text);
    }

    [Fact]
    public void A_dialogue_over_the_flight_goes_on_while_the_player_is_in_another_window()
    {
        using var game = FirstFlightAt(step: 3);
        game.Runtime.SetFocus(false);
        // The game first has to be seen waiting without focus; focus is never given back, so the
        // dialogue alone must end the wait.
        game.WaitUntil(() => game.Runtime.IsWaiting);

        TutorialService.Instance.SetStep((int)Acts.FirstFlight.SecondDialogue);
        game.Step(2);

        Assert.False(game.Runtime.IsWaiting);
    }

    /// <summary>The helicopter hovers where it has entered, so that no waypoint moves the tutorial on.</summary>
    private static TestGame FirstFlightAt(int step) =>
        TestGame.Launched(options: new() { StartInTutorial = true }).Prepared(game =>
        {
            game.WaitForBattle();
            TutorialService.Instance.SetStep(step);
            game.Step();
            game.Flying.isHelicopterStop = true;
        });
}
