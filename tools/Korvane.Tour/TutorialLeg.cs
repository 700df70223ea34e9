/*
 * Drives the tutorial through a fixed list of steps, then plays the first raid after it. For each
 * stop, Play lets the tutorial advance, waits for the loader to go, and takes a picture; dialogues
 * are first read on by ReadOn and videos are pictured twice. The raid at the end checks that the
 * tutorial leaves the player in a game that can be won.
 */
namespace Korvane.Tour;

/// <summary>A new player's way from the first launch to a won raid, with pictures of every act.</summary>
internal sealed class TutorialLeg : Leg
{
    /// <summary>
    /// The acts have separate enum types, hence the common base type Enum. The stops must stand in
    /// the order in which the tutorial reaches them, as the game is led from one to the next.
    /// </summary>
    private static readonly Enum[] Stops =
    [
        Acts.FirstFlight.Dialogue, Acts.FirstFlight.FlyAndAttack, Acts.FirstFlight.SecondDialogue,
        Acts.FirstFlight.AbilityVideo, Acts.FirstFlight.SecondFlyAndAttack, Acts.FirstFlight.CloseResultWindow,
        Acts.UnlockHelicopter.Dialogue, Acts.UnlockHelicopter.HudHangarClick, Acts.UnlockHelicopter.UnlockClick,
        Acts.UnlockHelicopter.OkClick, Acts.UnlockHelicopter.CloseHangarWindow,
        Acts.SecondFlight.HudAttackClick, Acts.SecondFlight.SelectHelicopter, Acts.SecondFlight.PrebattleAttackClick,
        Acts.SecondFlight.AttackVideo, Acts.SecondFlight.ThirdDialogue,
        Acts.UpgradeHelicopter.SelectHelicopter, Acts.UpgradeHelicopter.LevelUpClick,
        Acts.UnlockHelicopterAbility.SelectAbility, Acts.UnlockHelicopterAbility.UnlockAbility,
        Acts.TaskOpen.HudTaskClick, Acts.TaskOpen.CloseTaskWindow,
        Acts.ThirdFlight.SecondDialogue, Acts.ThirdFlight.FlyAndAttack,
        Acts.CompleteTask.CollectTask, Acts.CompleteTask.CollectChest, Acts.CompleteTask.CloseChestWindow,
        Acts.BuildTower.ClickSlot, Acts.BuildTower.SelectTower, Acts.BuildTower.BuildTower, Acts.BuildTower.ConfirmTower,
        Acts.BuildTower.SecondDialogue, Acts.BuildTower.ContinueLevelUp,
        Acts.EnterName.EnterName, Acts.EnterName.SecondDialogue,
    ];

    protected override void Play()
    {
        using var game = TestGame.InTutorial(options: Options);
        foreach (var step in Stops)
        {
            game.FollowTutorialTo(step);
            game.WaitUntil(() => !game.Ui.LoaderScene.Owner.Active);
            // Act and step numbers make the files sort in playing order: act 3, step 4 gives
            // Tutorial03-04 and the step's name. The act is needed because names such as
            // SecondDialogue occur in several acts.
            var name = $"Tutorial{(int)TutorialService.Instance.TutorialAct:00}-{Convert.ToInt32(step):00}-{step}";
            if (game.Window is DialogueWindow dialogue)
                ReadOn(game, dialogue.Layout);
            Shoot(game, name, settle: game.Window is VideoWindow ? 2.9f : 1.3f);
            // A video gets a second picture about 7.3 seconds after the first, to show a later
            // moment of it.
            if (game.Window is VideoWindow)
                Shoot(game, $"{name}-again", settle: 7.3f);
        }

        game.FinishTutorial();
        Shoot(game, "Tutorial11-Finished", settle: 3);
        game.AttackByTaps();
        game.FlySortie();
        // A missing result counts as a loss too. The exception is caught by Run, which records it
        // as a flaw of this leg.
        if (game.RaidResult is not { IsWin: true })
            throw new PlayException("The first raid after the tutorial was not won.");
    }

    /// <summary>Reads the first speech, and the answer to it if the other character has yet to come in.</summary>
    private static void ReadOn(TestGame game, DialogueLayout dialogue)
    {
        game.WaitUntil(() => dialogue.NextButton.Active);
        // Stops here if the right character is already in, or if there is no dialogue or fewer
        // than two speeches. With one speech a tap would have no answer to bring up; with two it
        // leads to the second.
        if (dialogue.RightCharacter.Root.Active || TutorialService.Instance.GetDialogue()?.Speeches is not [_, _, ..])
            return;

        game.Tap(dialogue.BackgroundButton);
        // The button shows again once the answer can be continued, so the picture is not taken
        // halfway through it.
        game.WaitUntil(() => dialogue.NextButton.Active);
    }
}
