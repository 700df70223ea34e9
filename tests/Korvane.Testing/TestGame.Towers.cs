using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Towers;

namespace Korvane.Testing;

// The base's HUD, and the steps through the tower window. Towers are named by their catalogue ids.
public sealed partial class TestGame
{
    public MetaHudView Hud =>
        WindowsService.Instance.GetHud() as MetaHudView ?? throw new PlayException("The base's HUD is not there.");

    /// <summary>Taps an empty slot, and then a card of the panel that comes up.</summary>
    public TowerInfoLayout ChooseTower(int slotId, string towerId, bool fromStash = false)
    {
        TapSlot(slotId);
        if (fromStash)
            Tap(Hud.Layout.TowerPanel.StashButton);
        Tap(TowerCard(towerId));
        return WaitForWindow<TowerInfoWindow>().Layout;
    }

    public Button TowerCard(string towerId) =>
        Hud.CreateTowerView.Towers.Find(item => item.Tower.Id == towerId)?.GetGameObject().Get<Button>()
        ?? throw new PlayException($"The panel has no {towerId}. {Describe()}");

    public TowerInfoLayout OpenTower(int slotId)
    {
        TapSlot(slotId);
        return WaitForWindow<TowerInfoWindow>().Layout;
    }

    public void BuildTower(int slotId, string towerId)
    {
        Tap(ChooseTower(slotId, towerId).TowerBuildLayout.BuildButton.Button);
        WaitForAnswers();
    }

    public void StashTower(int slotId)
    {
        Tap(OpenTower(slotId).TowerStashLayout.ToStashButton);
        Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        WaitForAnswers();
    }
}
