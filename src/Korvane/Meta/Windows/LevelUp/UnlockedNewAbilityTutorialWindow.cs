using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.LevelUp;

/// <summary>No step of the tutorial shows this window, so none switches its OK button on.</summary>
public sealed class UnlockedNewAbilityTutorialWindow : UnlockedNewAbilityWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        Layout.OkButton.Enabled = false;
    }

    protected override void OnOkClick()
    {
        TutorialPointing.PassStep();
        Close();
    }
}
