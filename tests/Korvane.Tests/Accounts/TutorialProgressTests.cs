/*
 * Checks the client's tutorial against the server's, from picking the current act to the restart
 * after the last one. Begin sets the server up so that the tested act is current but its deeds are
 * done, and NextStep then moves the client along. Act and TutorialAct are cast to each other, so
 * their numbers must agree. A step that sends a request is passed by its success.
 */
using Korvane.Play.Battles;
using Korvane.Server.Data;

namespace Korvane.Tests.Accounts;

public sealed class TutorialProgressTests : AccountTest
{
    private static TutorialService Tutorial => TutorialService.Instance;

    /// <summary>
    /// The current act is one more than the completed one: 9 makes act 10, EnterName, current, and
    /// 10 leaves none. With -1 the tutorial runs but has no act yet.
    /// </summary>
    [Theory]
    [InlineData(-1, true, TutorialAct.None, "")]
    [InlineData(0, true, TutorialAct.FirstFlight, "step_1_first_flight step_1_battle")]
    [InlineData(9, true, TutorialAct.EnterName, "step_10_enter_name step_10_dialogue")]
    [InlineData(10, false, TutorialAct.None, "")]
    public void The_act_after_the_completed_one_is_the_current_one(int completed, bool runs, TutorialAct act, string reports)
    {
        Receive($"'completed_tutorial_act': {completed}");

        Assert.Equal((runs, act), (Tutorial.IsTutorial, Tutorial.TutorialAct));
        Assert.Equal(reports, string.Join(' ', TakeReports()));
    }

    [Fact]
    public void Only_the_first_step_of_the_first_act_goes_straight_into_battle()
    {
        Arrange(player => player.Tutorial.JumpTo(Act.FirstFlight));
        Tutorial.SetStep(1);
        Assert.False(Tutorial.StartFirstTutorialAct());

        Tutorial.ResetCurrentAct();
        Assert.True(Tutorial.StartFirstTutorialAct());
        Game.WaitUntil(() => BattlesService.Instance.CurrentBattle is PlayBattleTutorial);

        Assert.Equal(Tutorial.GetCurrentParameters()?.Battle?.HelicopterId, Game.OnServer.Account.Raid?.HelicopterId);
    }

    [Fact]
    public void Stepping_through_all_acts_keeps_the_server_in_step_and_ends_in_a_restart()
    {
        (int Request, int Finish, int[] Dialogues)[] acts =
        [
            (16, 18, [8]), (4, 7, []), (19, 21, [5, 16]), (4, 5, []), (4, 6, []),
            (2, 4, []), (11, 13, [5, 7]), (4, 8, []), (6, 9, [7]),
        ];

        // Request is the step that waits for the server and is gone once Await returns; Finish is
        // the step count including it. The row (4, 7) thus expects 0, 1, 2, 3, 5 and 6. Dialogues
        // lists the steps whose dialogue index is above zero: [5, 16] means index 1 at step 5 and
        // index 2 at step 16.
        foreach (var (index, (request, finish, dialogues)) in acts.Index())
        {
            var act = Act.FirstFlight + index;
            Begin(act);
            var seen = new List<(int Step, int Dialogue)>();
            while (Tutorial.TutorialAct == (TutorialAct)act)
            {
                seen.Add((Tutorial.Step, Tutorial.GetDialogueIndex()));
                Await(Tutorial.NextStep);
            }

            Assert.Equal(Enumerable.Range(0, finish).Except([request]), seen.Select(step => step.Step));
            Assert.Equal(dialogues.Select((step, i) => (step, i + 1)), seen.Where(step => step.Dialogue > 0));
            Assert.Equal((act, 0), (Game.OnServer.Account.CompletedAct, Tutorial.Step));
        }

        // The last act begins at step 0. The second call reaches step 2, whose request must be
        // answered before the act can go on.
        Tutorial.NextStep();
        Await(Tutorial.NextStep);
        Configure("'dialogues': [{'id': 'tutorial_entername_0'}, {'id': 'tutorial_entername_1'}]");
        Assert.Equal("tutorial_entername_1", Tutorial.GetDialogue()?.Id);
        Tutorial.NextStep();
        Game.WaitUntil(() => App.CurrentScene is Meta.MetaScene);
        Assert.False(Tutorial.IsTutorial || Game.OnServer.Tutorial.IsRunning);
    }

    [Theory]
    [InlineData(TutorialAct.TaskOpen, "/go-to-next-act", "step_6_finish_act_request step_6_close_task_windows")]
    [InlineData(TutorialAct.EnterName, "/complete-tutorial", "step_10_finish_tutorial Tutorial Passed step_10_second_dialogue")]
    public void A_step_that_waits_for_the_server_is_passed_once_and_only_by_a_success(
        TutorialAct act, string path, string reports)
    {
        Begin((Act)act);
        Tutorial.SetStep(1);
        TakeReports();

        Tutorial.NextStep();
        LoseAnswer(path);
        LoseAnswer(path);
        // Two answers are lost and the step has not moved; the reports below must still name each
        // event once.
        Assert.Equal(2, Tutorial.Step);
        Game.WaitUntil(() => Tutorial.Step != 2);

        Assert.Equal(reports, string.Join(' ', TakeReports()));
    }

    [Fact]
    public void An_act_that_cannot_be_reset_at_start_up_loads_no_scene()
    {
        Game.EditAccount(player =>
        {
            player.Tutorial.JumpTo(Act.TaskOpen);
            player.Account.ActStart = null;
        });

        App.ReInit();
        Game.WaitUntil(() => GameApplication.HasShowErrorShow);
        Game.Wait(1);

        Assert.Null(App.CurrentScene);
    }

    /// <summary>Starts an act whose deeds are done on the server already, so that only its steps are left.</summary>
    private void Begin(Act act)
    {
        Tutorial.Cleanup();
        Arrange(player =>
        {
            // The server stands one act ahead, so the act's deeds count as done, while
            // CompletedAct keeps the act current for the client. EnterName is the last act and has
            // none after it to jump to.
            player.Tutorial.JumpTo(act == Act.EnterName ? act : act + 1);
            player.Account.CompletedAct = act - 1;
        });
    }
}
