/*
 * Ties the helicopter presentation to the tutorial: OK starts disabled, the tutorial asks for the
 * tap at its OkClick step, and the tap passes that step before closing.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.LevelUp;

public sealed class UnlockedNewHelicopterTutorialWindow : UnlockedNewHelicopterWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.OkButton.Enabled = false;
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnOkClick()
    {
        TutorialPointing.PassStep();
        Close();
    }

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.IsAt(Acts.UnlockHelicopter.OkClick))
            Layout.OkButton.AskForTap();
    }
}
