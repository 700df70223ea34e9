/*
 * Narrows the tower panel to a single choice for the tutorial. Opening the build tab disables
 * every item, and when the tutorial reaches the step of selecting a tower, OnTutorialUpdated
 * enables the one it names and points at it. A tap on it advances the tutorial and opens the
 * tutorial's own tower window.
 */
using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.Towers;

namespace Korvane.Meta.Windows.Hud;

/// <summary>The tower panel of the tutorial, in which only the tower that it names can be chosen.</summary>
public sealed class CreateTowerTutorialView(CreateTowerLayout layout) : CreateTowerView(layout)
{
    public override void Init()
    {
        base.Init();
        // The player cannot change tabs; the build tab still opens, because Show calls
        // OnBuildClick itself.
        Layout.BuildButton.Enabled = false;
        Layout.StashButton.Enabled = false;
        TutorialService.Instance.EventTutorialUpdated += OnTutorialUpdated;
        OnTutorialUpdated();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        TutorialService.Current?.EventTutorialUpdated -= OnTutorialUpdated;
    }

    protected override void OnBuildClick()
    {
        base.OnBuildClick();
        // The base call has just made new items, so they have to be disabled here each time.
        foreach (var item in Towers)
            item.SetEnabled(false);

        // The arrow is about to be put on one of the new items.
        UiLayouts.RebuildNow();
    }

    protected override void OnTowerItemClick(ITowerItem tower)
    {
        // Replaces the base handler without calling it, so the ordinary tower window does not
        // open.
        if (SlotView is not { } slot)
            return;

        SoundsService.PlaySound(SoundsService.SoundsLayout.SelectCreatePanelTower);
        TutorialService.Instance.NextStep();
        WindowsService.Instance.HideTutorialCursor();
        WindowsService.Instance.ShowWindow<TowerInfoTutorialWindow>(WindowShowType.Default).ShowNewTower(slot, tower.Tower.Id);
    }

    private void OnTutorialUpdated()
    {
        if (!TutorialService.Instance.IsAt(Acts.BuildTower.SelectTower))
            return;

        // If a part of the parameters is missing, the id is null and items that have an id stay
        // disabled.
        var towerId = TutorialService.Instance.GetCurrentParameters()?.Meta?.TowerId;
        foreach (var item in Towers.Where(item => item.Tower.Id == towerId))
        {
            item.SetEnabled(true);
            item.GetGameObject().PointAt();
        }
    }
}
