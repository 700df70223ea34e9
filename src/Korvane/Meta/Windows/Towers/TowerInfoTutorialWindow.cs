using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Towers;

/// <summary>The tower window of the tutorial: only the build button answers, and the window waits for the server.</summary>
public sealed class TowerInfoTutorialWindow : TowerInfoWindow
{
    protected override void OnShow()
    {
        base.OnShow();
        EnableButtons(false);
        ItemsPlateView.SetEnabled(false);
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnBuildClick() =>
        CreateTower(AwaitAnswer(Layout.TowerBuildLayout.BuildButton.Button, HideHudTowerMode));

    protected override void OnUpgradeClick() => UserTower?.Upgrade(AwaitAnswer(Layout.TowerBuildLayout.UpgradeButtom.Button));

    private void OnTutorialUpdated()
    {
        if (TutorialService.Instance.CurrentStep is Acts.BuildTower step)
            OnBuildTowerAct(step);
    }

    private void OnBuildTowerAct(Acts.BuildTower step)
    {
        if (step == Acts.BuildTower.BuildTower)
            Layout.TowerBuildLayout.BuildButton.Button.AskForTap();
    }

    /// <summary>Blocks input until the returned callback runs. A failure is resent, so only a success goes on.</summary>
    private Action<bool, int> AwaitAnswer(Button tapped, Action? beforeClosing = null)
    {
        LoaderRequest.Show();
        tapped.Enabled = false;
        return (succeeded, _) =>
        {
            LoaderRequest.Hide();
            if (!succeeded || !IsOpen)
                return;

            TutorialPointing.PassStep();
            beforeClosing?.Invoke();
            Close();
        };
    }
}
