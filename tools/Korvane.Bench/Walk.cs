using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Inbox;
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.Options;
using Korvane.Meta.Windows.Shop;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Bench;

/// <summary>What a player does for the first time after a start: each window of the HUD, then a raid and the way back.</summary>
internal static class Walk
{
    private const float SecondsToLook = 1;
    private const float SecondsToFight = 20;

    /// <param name="fortress">The base to raid, on an island that this process has not shown yet.</param>
    public static void TakeWalk(this TestGame game, string fortress)
    {
        // A player's frames wait neither for the server nor for work on other cores.
        HttpTraffic.Lockstep = Loading.Lockstep = false;

        game.Visit<HangarLayout>(hud => hud.HangarButton, window => window.BackButton);
        game.Visit<ShopLayout>(hud => hud.ShopButton, window => window.CloseButton);
        game.Visit<TasksLayout>(hud => hud.TasksButton, window => window.BackButton);
        game.Visit<LeaguesLayout>(hud => hud.LeagueButton, window => window.BackButton);
        game.Visit<MailsLayout>(hud => hud.MailButton, window => window.CloseButton);
        game.Visit<GameSettingsLayout>(hud => hud.SettingsButton, window => window.CloseButton);

        game.OpenPreBattle();
        game.Wait(SecondsToLook);
        LoaderOpponentSearchView.OnStartLoading += () => game.GiveOpponent(fortress);
        game.TapAttack();
        game.WaitForRaid();
        game.Fly(SecondsToFight);
        game.Pilot.LetGo();

        game.LoseHelicopter();
        game.Wait(SecondsToLook);
        game.LeaveRaid();
        game.Wait(SecondsToLook);
        game.LeaveResults();
        game.Wait(SecondsToLook);
    }

    private static void Visit<T>(this TestGame game, Func<MetaHudLayout, Button> open, Func<T, Button> close) where T : Behaviour
    {
        game.Tap<MetaHudLayout>(open);
        game.WaitForAnswers();
        game.Wait(SecondsToLook);
        game.Tap<T>(close);
        game.Wait(SecondsToLook);
    }
}
