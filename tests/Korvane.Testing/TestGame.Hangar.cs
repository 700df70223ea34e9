using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Testing;

// The hangar and the tasks window.
public sealed partial class TestGame
{
    /// <summary>Opens the hangar from the HUD, and taps the card of a type such as "kestrel" if one is given.</summary>
    public HangarWindow OpenHangar(string? type = null)
    {
        Tap<MetaHudLayout>(hud => hud.HangarButton);
        var hangar = WaitForWindow<HangarWindow>();
        if (type is not null)
            TapHangarCard(type);
        return hangar;
    }

    public void TapHangarCard(string type) => TapButtonIn(WaitForWindow<HangarWindow>().Helicopters[type].GetGameObject());

    /// <summary>A perk of the tree on show. Branches and slots are counted from 1.</summary>
    public PerkSlotItemLayout Perk(int branch, int slot) =>
        Find<PerkTreeLayout>().Branches[branch - 1].Slots[slot - 1].Owner.FindAllInChildren<PerkSlotItemLayout>().Single();

    public AbilityPopupLayout TapPerk(int branch, int slot)
    {
        TapButtonIn(Perk(branch, slot).Owner);
        return Find<AbilityPopupLayout>();
    }

    public TasksWindow OpenTasks()
    {
        Tap<MetaHudLayout>(hud => hud.TasksButton);
        return WaitForWindow<TasksWindow>();
    }

    /// <summary>For a card that has a button for each of its looks.</summary>
    private void TapButtonIn(SceneObject card) => Tap(card.FindAllInChildren<Button>(includeInactive: false).Single());
}
