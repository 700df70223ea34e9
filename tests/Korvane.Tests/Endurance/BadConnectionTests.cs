/*
 * Plays the game through a proxy that spoils requests, and checks that the game recovers and that
 * nothing is paid twice. A test sets _faults and then runs errands such as BuildTower or Raid.
 * Their steps go through Endure, which hands _faults to the PatientPlayer, and payments go through
 * Pay, which compares the server's wallet before and after. Errands close their windows at the
 * end, so they can run in any order, and AssertAgreement then compares client and server.
 */
using Korvane.Content.Interface;
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.Inbox;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Play;
using Korvane.Play.Windows;
using Korvane.Server.Rules;

namespace Korvane.Tests.Endurance;

public sealed class BadConnectionTests : IDisposable
{
    private const string Coins = "currency_soft";
    private const string Gems = "currency_hard";
    private const string Fuel = "fuel";

    /// <summary>
    /// Hollow is left out because it has a test of its own, where a restart is also an accepted
    /// outcome.
    /// </summary>
    private static readonly Fault[] Faults = [.. Enum.GetValues<Fault>().Except([Fault.None, Fault.Hollow])];

    private readonly FaultyProxy _proxy = new();
    private readonly TestGame _game;
    private readonly PatientPlayer _player;
    /// <summary>
    /// Picks the fault for a request from its operation text. Endure reads it anew for each act, so
    /// tests may replace it between errands.
    /// </summary>
    private Func<string, Fault> _faults = _ => Fault.None;

    public BadConnectionTests()
    {
        _game = TestGame.AtBase(Seed, new() { Detour = _proxy.LeadTo, FrameRate = 10 });
        _player = new(_game, _proxy);
    }

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, TestLength.Of(2, whenLong: 60))];

    public static TheoryData<Fault> EveryFault => [.. Faults];

    public void Dispose()
    {
        // The game is disposed inside the using, so the proxy outlives it and is released even if
        // that fails.
        using (_proxy)
            _game.Dispose();
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Play_goes_on_through_random_faults_and_nothing_is_charged_twice(int seed)
    {
        var random = new Random(seed);
        // The same generator picks the faults and shuffles the errands, so both depend on the
        // seed. About three requests in ten are spoiled.
        _faults = _ => random.NextDouble() < 0.3 ? Faults[random.Next(Faults.Length)] : Fault.None;

        Action[] errands =
        [
            BuyCoins, BuildTower, FinishTower, CollectCoins, CollectLetter, UpgradeHelicopter, Raid, ComeBack,
            () => Visit(hud => hud.TasksButton), () => Visit(hud => hud.LeagueButton),
        ];
        for (var round = 0; round < 2; round++)
        {
            random.Shuffle(errands);
            foreach (var errand in errands)
            {
                errand();
                AssertAgreement();
            }
        }

        // A run in which no fault was noticed would prove nothing.
        Assert.NotEmpty(_player.Seen);
        // A fresh start must arrive at the same state from what the server has kept.
        _game.Relaunch();
        _game.WaitForBase();
        AssertAgreement();
    }

    [Theory]
    [MemberData(nameof(EveryFault))]
    public void Each_fault_brings_its_overlay_for_a_tower_a_warning_for_a_purchase_and_nothing_for_mail_or_a_resume(Fault fault)
    {
        _faults = Spoiling("POST /towers", fault);
        BuildTower();
        _faults = Spoiling("/purchases/", fault);
        BuyCoins();
        AssertAgreement();
        _faults = Spoiling("/consume-rewards", fault);
        CollectLetter();
        AssertAgreement();
        _faults = Spoiling("GET /sync", fault);
        ComeBack();

        // Seen holds the overlays. The tower accounts for the single one, and a mere delay brings
        // none. BuyCoins checks the purchase's warning itself.
        Assert.Equal(fault == Fault.Delay ? 0 : 1, _player.Seen.Count);
        AssertAgreement();
    }

    [Fact]
    public void The_sixth_lost_answer_in_a_row_asks_the_player_and_the_tower_is_still_built_once()
    {
        // Seven answers are lost and the eighth attempt gets through. Losses one to five reconnect
        // unasked, the sixth asks the player, and the seventh reconnects again.
        _faults = Spoiling("POST /towers", Fault.DropAnswer, times: 7);

        BuildTower();

        Assert.Equal([.. Enumerable.Repeat("Reconnecting", 5), "Disconnection", "Reconnecting"], _player.Seen);
        AssertAgreement();
    }

    [Theory]
    [InlineData("/routing/")]
    [InlineData("/tokens")]
    [InlineData("/initialize")]
    [InlineData("/task-slots")]
    public void A_start_that_is_answered_with_nothing_leads_to_the_base_or_to_a_restart(string operation)
    {
        _game.ExpectError("could not be applied");
        // Set on the proxy directly, because this start is not an act that goes through Endure.
        _proxy.Choose = Spoiling(operation, Fault.Hollow);

        GameApplication.Instance.ReInit();
        // Either outcome is fine. If the error shows, its restart button has to lead to the base,
        // as the single fault is used up by then.
        _game.WaitUntil(() => GameApplication.HasShowErrorShow || !_game.Ui.LoaderScene.Owner.Active);
        if (GameApplication.HasShowErrorShow)
            _game.Tap(_game.Ui.ErrorLayout.RestartButton);

        _game.WaitForBase();
        AssertAgreement();
    }

    /// <summary>Fuel is above its limit, so that none is produced while a price is checked.</summary>
    private static void Seed(Player player)
    {
        player.MakeBuilder(level: 12);
        player.Base.Furnish([], [107, 108], [], []);
        (player.Wallet[Coins], player.Wallet[Gems], player.Wallet[Fuel]) = (10_000, 1_000, 2_000);
        player.Hangar.Add("mantis_1");
        player.Mail.Send("Parcel", "For you.", new() { [Gems] = 7 });
        player.Account.Helicopters.ForEach(helicopter => helicopter.Experience = 10_000);
    }

    /// <summary>
    /// The returned function keeps its own countdown in times. Only a matching operation uses it
    /// up, so with 1 the first request is spoiled and its resend passes. A new call starts a new
    /// count.
    /// </summary>
    private static Func<string, Fault> Spoiling(string operation, Fault fault, int times = 1) =>
        sent => sent.Contains(operation) && times-- > 0 ? fault : Fault.None;

    private static bool IsCross(Button button) =>
        button.Owner.FindAllInChildren<Image>().Exists(icon => icon.Sprite == Icons.Close);

    private int FuelOf(string type) => _game.HelicopterCard(type).Helicopter.Parameters.Fuel;

    private void BuyCoins()
    {
        _game.OpenShop();
        if (!Pay(Gems, 10, "/purchases/", () => _game.TapProduct(Shopper.Pack)))
            return;

        // Single also checks that a purchase is sent once and never repeated. If its answer was
        // lost, the player is told of the doubt instead of getting a confirmation.
        var wasAnswered = PatientPlayer.IsHarmless(_player.Passages.Single(sent => sent.Operation.Contains("/purchases/")).Fault);
        Assert.Equal(wasAnswered ? Shopper.Confirmation : Shopper.Doubt, _player.Notice);
        _game.WaitUntil(() => _game.Window is not WarningWindow);
        CloseWindows();
    }

    private void BuildTower()
    {
        // The cost is read from the button before the tap, so the check uses the price the player
        // was shown.
        var button = _game.ChooseTower(_game.FirstEmptySlot, "harpoon_1").TowerBuildLayout.BuildButton;
        Pay(Coins, button.Cost, "POST /towers", () => _game.Tap(button.Button));
        CloseWindows();
    }

    private void FinishTower()
    {
        // The tower may be finished already or never have been begun, as errands come in random
        // order.
        if (_game.OnServer.Account.Towers.Find(tower => !tower.IsDone) is not { SlotId: { } slot, FinishTs: { } end })
            return;

        // Above two minutes the rest is paid for with gems. Otherwise the time is skipped and a
        // tap on the slot completes the tower.
        if (end - NetworkService.Instance.ServerTime > 120)
        {
            _game.Tap(_game.OpenTower(slot).TowerUpgradingLayout.SpeedUpState.Button);
            var button = _game.WaitForWindow<SpeedUpWindow>().Layout.PaidButton;

            // A gem for each started minute: from the top of one, resends do not lower the price.
            _game.Skip(TimeSpan.FromSeconds(Math.Max(0, end - NetworkService.Instance.ServerTime - 120)));
            Pay(Gems, 2, "POST /batch", () => _game.Tap(button));
        }
        else
        {
            _game.Skip(TimeSpan.FromMinutes(2));
            _game.PanTo(_game.Slot(slot).Position);
            Endure(() => _game.TapSlot(slot));
        }

        CloseWindows();
    }

    private void CollectCoins()
    {
        Endure(() => _game.Skip(TimeSpan.FromMinutes(10)));
        Endure(() => _game.TapBuilding(BuildingAction.ShowMine));
        CloseWindows();
    }

    private void CollectLetter()
    {
        // The letter is there once. After it has been collected this errand has nothing to do.
        if (MailService.Instance.Mails.Values.All(mail => mail.Caption != "Parcel"))
            return;

        _game.OpenMail();
        // A fault may keep the letter from opening, and then there is no button to tap.
        if (Endure(() => _game.Tap(_game.MailRow("Parcel").Button))
            && _game.Find<MailDetailsLayout>().RewardLayout.CollectButton is { IsRunning: true } collect)
        {
            // A reward is a negative price: the wallet must grow by the 7 gems that Seed put into
            // the letter.
            Pay(Gems, -7, "/consume-rewards", () => _game.Tap(collect));
        }

        CloseWindows();
    }

    private void UpgradeHelicopter()
    {
        var button = _game.OpenHangar("wasp").Layout.LevelUpHelicopterButton;
        Pay(Coins, button.Cost, "PATCH /helicopters", () => _game.Tap(button.Button));
        CloseWindows();
    }

    private void Raid()
    {
        _game.OpenPreBattle();
        _game.TapHelicopter("kestrel");
        // The raid costs fuel twice, here for the first helicopter and below for its replacement.
        // If a flight does not come about, the errand ends early.
        if (!Pay(Fuel, FuelOf("kestrel"), "POST /battles", _game.TapAttack, IsFlying))
            return;

        _game.LoseHelicopter();
        _game.TapHelicopter("wasp");
        var go = _game.Find<SwitchHelicopterLayout>().GoButton;
        if (!Pay(Fuel, FuelOf("wasp"), "/refuel", () => _game.Tap(go.Button), IsFlying))
            return;

        _game.LoseHelicopter();
        if (Endure(_game.LeaveRaid, () => _game.Window is ResultsBaseWindow))
            Endure(() => _game.Tap(_game.WaitForWindow<ResultsBaseWindow>().Layout.ContinueButton), _game.Shows<MetaHudLayout>);
        CloseWindows();

        // The scene alone is not enough, since it can already be current while the opponent search
        // covers it or the helicopter is inactive.
        bool IsFlying() => GameApplication.Instance.CurrentScene is PlayScene
            && _game is { Helicopter.isHelicopterActive: true, Ui.LoaderOpponentSearchLayout.Owner.Active: false };
    }

    private void Visit(Func<MetaHudLayout, PointerTarget> button)
    {
        Endure(() => _game.Tap(button));
        CloseWindows();
    }

    /// <summary>Returns to a minimised game, for which the server has news.</summary>
    private void ComeBack()
    {
        _game.Runtime.SetPaused(true);
        // Changed on the server while the game is paused, so the client can learn of the offer
        // only when it resumes.
        _game.EditAccount(player => player.Shop.MakeOffer("offer_builder", seconds: 100_000));
        _game.Time.Advance(TimeSpan.FromHours(2));
        Endure(() => _game.Runtime.SetPaused(false));
        CloseWindows();
    }

    private bool Endure(Action act, Func<bool>? goal = null) => _player.Endure(_faults, act, goal);

    /// <summary>The price is taken once if the operation got through to the server, however often, and else not at all.</summary>
    private bool Pay(string item, int price, string operation, Action act, Func<bool>? goal = null)
    {
        var before = _game.OnServer.Wallet[item];
        var wentOn = Endure(act, goal);

        // The status is the server's, so an answer lost on its way back still counts as done. If a
        // purchase for 10 out of 1,000 gems gets through, 990 must be left, however many attempts
        // it took.
        var wasDone = _player.Passages.Exists(sent => sent.Operation.Contains(operation) && sent.Status == 200);
        // Without this check an act that sent nothing would pass, as the wallet would be unchanged
        // and the operation not done.
        Assert.True(!wentOn || _player.Passages.Exists(sent => sent.Operation.Contains(operation)), $"{operation} was not sent.");
        Assert.Equal(before - (wasDone ? price : 0), _game.OnServer.Wallet[item]);
        return wentOn;
    }

    private void CloseWindows()
    {
        _game.Wait(1);
        // Allows ten taps, so a window that ignores its cross or keeps coming back fails the test
        // instead of looping for ever.
        for (var left = 10; _game.Window is { } window; left--)
        {
            Assert.True(left > 0, $"{window} does not close.");
            // Several windows may show a cross. The last one that can be tapped is taken, as those
            // beneath a window may be covered.
            _game.Tap(_game.All<Button>().Last(button => IsCross(button) && _game.CanTap(button)));
            _game.Wait(1);
        }
    }

    private void AssertAgreement()
    {
        _game.AssertAgreesWithServer();

        // The comparison may have brought an offer.
        CloseWindows();
    }
}
