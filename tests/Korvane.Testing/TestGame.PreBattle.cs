using Korvane.Meta.Windows.Consumables;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Play.Windows;

namespace Korvane.Testing;

// The windows that send a helicopter off. Helicopters are named by their type, such as "kestrel".
public sealed partial class TestGame
{
    /// <summary>Goes from the base into a raid as a player does, and waits until the helicopter is in the air.</summary>
    public void AttackByTaps(string helicopterType = "kestrel", int difficulty = 0, params string[] consumables)
    {
        OpenPreBattle();
        TapHelicopter(helicopterType);
        ChooseDifficulty(difficulty);
        if (consumables.Length > 0)
            TakeOnBoard(consumables);
        TapAttack();
        WaitForRaid();
    }

    public PreBattleWindow OpenPreBattle()
    {
        Tap<MetaHudLayout>(hud => hud.AttackButton);
        return WaitForWindow<PreBattleWindow>();
    }

    public PreBattleLeagueWindow OpenLeagueRaid()
    {
        Tap<MetaHudLayout>(hud => hud.LeagueButton);
        Tap<LeaguesLayout>(leagues => leagues.PlayButton);
        return WaitForWindow<PreBattleLeagueWindow>();
    }

    /// <summary>The card of a helicopter in the pre-battle or switch window on top.</summary>
    public HelicopterNormalItemView HelicopterCard(string type) => Window switch
    {
        PreBattleBaseWindow window => window.Helicopters[type],
        SwitchHelicopterWindow window => window.Helicopters[type],
        _ => throw new PlayException($"No helicopter can be chosen. {Describe()}"),
    };

    public void TapHelicopter(string type)
    {
        var card = HelicopterCard(type);
        Tap((card.Selected ? card.Layout.Selected : card.Layout.Unselected).ActionButton);
    }

    public void ChooseDifficulty(int difficulty)
    {
        var window = WaitForWindow<PreBattleWindow>();
        while (window.DifficultySelectorView.Index is var shown && shown != difficulty)
        {
            Tap(shown < difficulty ? window.Layout.NextDifficultButton : window.Layout.PrevDifficultButton);
            WaitUntil(() => window.DifficultySelectorView.Index != shown, Patience);
        }
    }

    /// <summary>Opens the consumables window from one of the pre-battle window's slots.</summary>
    public ConsumablesWindow OpenConsumables(int slot = 0)
    {
        Tap<PreBattleBaseLayout>(window => window.ConsumablesSlotsContainer.Children[slot].Get<ConsumableLayout>().Button);
        return WaitForWindow<ConsumablesWindow>();
    }

    /// <summary>Selects a consumable in the list of the consumables window.</summary>
    public void TapConsumable(string itemId)
    {
        var picture = UserItemsService.Instance[itemId].Icons?.IconReward;
        Tap<ConsumablesWindowLayout>(window =>
            window.Content.FindAllInChildren<ConsumableLayout>().First(cell => cell.Icon.Sprite == picture).Button);
    }

    public void TakeOnBoard(params string[] itemIds)
    {
        var window = OpenConsumables().Layout;
        foreach (var itemId in itemIds)
        {
            TapConsumable(itemId);
            Tap(window.UseButton);
        }

        Tap(window.CloseButton);
    }

    /// <summary>Starts the search, going past the reminder of a helicopter that could level up.</summary>
    public void TapAttack()
    {
        Tap<PreBattleBaseLayout>(window => window.AttackButton.Button);
        if (Window is ConfirmWindow reminder)
            Tap(reminder.Layout.ConfirmButton);
    }

    /// <summary>Waits out the search and the loading, until the overlay has left the battle to the player.</summary>
    public void WaitForRaid()
    {
        WaitForBattle();
        WaitUntil(() => !Ui.LoaderOpponentSearchLayout.Owner.Active, Patience);
    }

    /// <summary>Destroys the flying helicopter, and waits for the choice of the next one.</summary>
    public SwitchHelicopterWindow LoseHelicopter()
    {
        Hurt(Helicopter ?? throw new PlayException("No helicopter is in the air."), 1);
        return WaitForWindow<SwitchHelicopterWindow>();
    }

    /// <summary>Sends in another helicopter from the switch window, on the fuel that the player has.</summary>
    public void SwitchTo(string type)
    {
        var window = WaitForWindow<SwitchHelicopterWindow>().Layout;
        TapHelicopter(type);
        Tap(window.GoButtonNoPrice.Owner.Active ? window.GoButtonNoPrice : window.GoButton.Button);
        WaitForBattle();
    }

    /// <summary>Gives the raid up from the switch window.</summary>
    public void LeaveRaid()
    {
        Tap<SwitchHelicopterLayout>(window => window.LeaveButton);
        Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
    }
}
