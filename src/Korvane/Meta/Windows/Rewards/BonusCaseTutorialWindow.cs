/*
 * Ties the chest window to the tutorial: opening the case and closing the window each move it on
 * one step. The continue button works only once the tutorial reaches its closing step.
 */
namespace Korvane.Meta.Windows.Rewards;

/// <summary>The first reputation chest, whose opening always plays in full.</summary>
public sealed class BonusCaseTutorialWindow : BonusCaseWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        // OpenCase later activates the buttons' objects but leaves Enabled alone.
        EnableButtons(false);
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OpenCase()
    {
        TutorialService.Instance.NextStep();
        base.OpenCase();
    }

    protected override void OnClose()
    {
        Layout.ContinueButton.Enabled = false;
        base.OnClose();
        TutorialService.Instance.NextStep();
    }

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.IsAt(Acts.CompleteTask.CloseChestWindow))
            Layout.ContinueButton.Enabled = true;
    }
}
