/*
 * Holds the OK button back until the tutorial reaches the naming step, and moves the tutorial on
 * once the name is accepted.
 */
namespace Korvane.Meta.Windows.Profile;

public sealed class EnterNameTutorialWindow : EnterNameWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.OkButton.Enabled = false;
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnNameEntered(INetworkResponse response)
    {
        // Comes before the base method, which closes the window.
        TutorialService.Instance.NextStep();
        base.OnNameEntered(response);
    }

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.IsAt(Acts.EnterName.EnterName))
            Layout.OkButton.Enabled = true;
    }
}
