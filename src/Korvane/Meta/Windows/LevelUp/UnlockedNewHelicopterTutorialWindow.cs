using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.LevelUp;

public sealed class UnlockedNewHelicopterTutorialWindow : UnlockedNewHelicopterWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.OkButton.Enabled = false;
        TutorialService.Instance.EventTutorialUpdated += OnTutorialUpdated;
        OnTutorialUpdated();
    }

    protected override void OnHide()
    {
        base.OnHide();
        TutorialService.Current?.EventTutorialUpdated -= OnTutorialUpdated;
    }

    protected override void OnOkClick()
    {
        Layout.OkButton.PassStep();
        Close();
    }

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.IsAt(Acts.UnlockHelicopter.OkClick))
            Layout.OkButton.AskForTap();
    }
}
