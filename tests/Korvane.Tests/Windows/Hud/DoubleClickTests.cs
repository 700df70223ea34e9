/*
 * Checks that a hasty second click changes nothing, by playing each place twice, once with a
 * single and once with a double click, and comparing the texts left on screen. Clicks maps a
 * place's name to the steps that lead to it, Places turns the names into test cases, and
 * ScreenAfter runs one of them in a game of its own. TapOver and OpenChest set up the places that
 * need more than a tap.
 */
using Korvane.Meta.Windows.Consumables;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Inbox;
using Korvane.Meta.Windows.Options;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Meta.Windows.Towers;

namespace Korvane.Tests.Windows;

public sealed class DoubleClickTests
{
    /// <summary>Each ends with one click at a place where a second one would find something else to do.</summary>
    private static readonly Dictionary<string, Action<TestGame>> Clicks = new()
    {
        ["attack"] = game => TapOver(
            game, game.Find<MetaHudLayout>().AttackButton, () => game.Find<PreBattleBaseLayout>().AttackButton.Button),
        ["league raid"] = game => TapOver(
            game, game.OpenLeagues().Layout.PlayButton, () => game.Find<PreBattleBaseLayout>().AttackButton.Button),
        ["empty pad"] = game => game.TapSlot(game.FirstEmptySlot),
        ["tower's card"] = game =>
        {
            game.TapSlot(game.FirstEmptySlot);
            TapOver(game, game.TowerCard("spire_1"), () => game.Find<TowerInfoLayout>().TowerBuildLayout.BuildButton.Button);
        },
        ["level up"] = game => game.Tap(game.OpenHangar("kestrel").Layout.LevelUpHelicopterButton.Button),
        ["research"] = game =>
        {
            game.OpenHangar("kestrel");
            game.Tap(game.TapPerk(1, 1).ResearchEnoughButton.Button);
        },
        ["speed-up"] = game =>
        {
            var slot = game.FirstEmptySlot;
            game.BuildTower(slot, "spire_1");
            // The tower has only just been ordered, so there is still building time for the window
            // to shorten.
            WindowsService.Instance.ShowWindow<SpeedUpWindow>(WindowShowType.Default, game.TowerOn(slot));
            game.Tap<SpeedUpLayout>(window => window.BoostContainer.Children[0].Get<ItemLayout>().Button);
        },
        ["price"] = game =>
        {
            game.OpenShop();
            game.TapProduct("gems_handful");
        },
        ["supply"] = game =>
        {
            game.OpenPreBattle();
            game.OpenConsumables();
            game.Tap<ConsumablesWindowLayout>(window => window.UseButton);
        },
        ["cross of the shop"] = game =>
        {
            // The shop is opened over the pre-battle window, so a second click at the cross would
            // land on whatever that window has there.
            game.Tap(game.OpenPreBattle().Layout.ItemsPlateLayout.GoldButton);
            game.Tap<ShopLayout>(shop => shop.CloseButton);
        },
        ["cross of a letter"] = game =>
        {
            game.OpenMail();
            game.OpenLetter<MailDetailsWindow>("Weather report");
            game.CloseLetter();
        },
        ["chest"] = game => game.Tap(OpenChest().SkipButton.Element.ScreenRect.Center),
        ["first reward"] = game =>
        {
            var next = OpenChest().NextButton;
            // The button is not there from the start, so the tap has to wait until it runs.
            game.WaitUntil(() => next.IsRunning);
            game.Tap(next);
        },
        ["skip"] = game =>
        {
            OpenChest();
            game.SkipToAllRewards();
        },
        ["settings"] = game => game.Tap<MetaHudLayout>(hud => hud.SettingsButton),
        ["backdrop over a tower"] = game =>
        {
            // The points must be worked out, and fixed by ToList, before the settings open:
            // afterwards the backdrop would cover them and HitTest would no longer return null.
            var towers = game.Base.TowerViews.Values
                .Select(tower => game.ScreenPointOf(tower.Layout!.Owner.Position + Vector3.Up))
                .Where(point => Screen.SafeArea.Contains(point) && UiPointer.HitTest(point) is null).ToList();
            var backdrop = WindowsService.Instance.ShowWindow<GameSettingsWindow>(WindowShowType.Default).Layout.CloseBack;
            // Takes a point where the backdrop gets the press and a tower stands behind it, so
            // that a second click could reach the tower.
            game.Tap(towers.First(point => UiPointer.PressTargetAt(point) == backdrop.Owner));
        },
    };

    public static TheoryData<string> Places => [.. Clicks.Keys];

    [Theory]
    [MemberData(nameof(Places))]
    public void A_double_click_does_what_one_click_does(string place) =>
        Assert.Equal(ScreenAfter(place, isDouble: false), ScreenAfter(place, isDouble: true));

    private static List<string> ScreenAfter(string place, bool isDouble)
    {
        using var game = TestGame.AtBase(player =>
        {
            // Wealth, experience and letters make sure that the purchases, the upgrade and the
            // mail have something to act on.
            player.MakeRich();
            player.Hangar["kestrel_6"].Experience = 100_000;
            player.SendEveryKindOfLetter();
        });
        Clicks[place](game);
        // The moment of reading is fixed before the second click, so both runs are read equally
        // long after the first one and running countdowns agree.
        var settled = Frame.Time + 3;
        if (isDouble)
            game.TapAgainAtOnce();
        game.WaitUntil(() => Frame.Time >= settled);
        // The texts are copied, because the game is disposed on return.
        return [.. game.Texts];
    }

    private static RewardScreenLayout OpenChest()
    {
        var window = BonusCaseWindow.Open(SkipType.none);
        window.Show([new RewardItem(StaticItems.CurrencySoft, 5)], ResourcesList.SmallChestPrefab);
        return window.Layout.RewardScreenLayout;
    }

    /// <summary>Taps a button where the window that it opens has one too.</summary>
    private static void TapOver(TestGame game, Button opener, Func<Button> next)
    {
        // The first opening only measures: the opener's area is cut with that of the button in the
        // new window, which exists only then and is therefore passed as a function. If one spans
        // 100 to 300 across and the other 250 to 400, the click goes to 275.
        var area = opener.Element.ScreenRect;
        game.Tap(opener);
        game.Wait(1);
        area = area.Intersect(next().Element.ScreenRect);
        // Without a common area the second click could hit nothing, and the comparison would pass
        // without proving anything.
        Assert.False(area.IsEmpty);
        // Closes the window again, so that the last tap opens it afresh and is the click under
        // test.
        WindowsService.Instance.HideWindow(game.Window!);
        game.Tap(area.Center);
    }
}
