/*
 * Keeps the continue button disabled until the tutorial reaches a close step, and moves the
 * tutorial on when the player continues.
 */
namespace Korvane.Play.Windows;

public sealed class ResultsTutorialWindow : ResultsWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.ContinueButton.Enabled = false;
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnContinueClick()
    {
        // Disabled before anything closes, so that a second press cannot push the tutorial a step
        // too far.
        Layout.ContinueButton.Enabled = false;
        base.OnContinueClick();
        TutorialService.Instance.NextStep();
    }

    private void OnTutorialUpdated()
    {
        switch (TutorialService.Instance.CurrentStep)
        {
            // The result step needs no input and is passed at once.
            case Acts.FirstFlight.BattleResult or Acts.SecondFlight.BattleResult or Acts.ThirdFlight.BattleResult:
                WindowsService.Instance.HideTutorialCursor();
                TutorialService.Instance.NextStep();
                break;
            case Acts.FirstFlight.CloseResultWindow or Acts.SecondFlight.CloseResultWindow or Acts.ThirdFlight.CloseResultWindow:
                Layout.ContinueButton.Enabled = true;
                break;
        }
    }
}
