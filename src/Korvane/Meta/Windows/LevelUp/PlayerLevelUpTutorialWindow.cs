using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.LevelUp;

/// <summary>The tutorial's level-up. It only ever offers OK, so the level that it gives must unlock no tower.</summary>
public sealed class PlayerLevelUpTutorialWindow : PlayerLevelUpWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        EnableButtons(false);
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnOkClick()
    {
        TutorialPointing.PassStep();
        base.OnOkClick();
    }

    private void OnTutorialUpdated()
    {
        var tutorial = TutorialService.Instance;
        if (tutorial.IsAt(Acts.BuildTower.ContinueLevelUp))
            Layout.OkButton.AskForTap();
        else if (tutorial.IsAt(Acts.BuildTower.SecondDialogue))
            tutorial.ShowDialogue(WindowShowType.HidePreview);
    }
}
