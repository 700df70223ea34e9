using System.Text;
using Korvane.Server.Rules;
using Korvane.Tests.Core;

namespace Korvane.Tests.Accounts;

/// <summary>The account of a game that has just left the tutorial, driven through its services with no window open.</summary>
public abstract class AccountTest : CoreTest
{
    protected const string Coins = StaticItems.CurrencySoft;
    protected const string Gems = StaticItems.CurrencyHard;

    protected AccountTest()
    {
        TakeReports();
        HttpTraffic.Started += Sent.Add;
    }

    protected static PlayerStateService Account => PlayerStateService.Instance;

    protected static UserItemsService Items => UserItemsService.Instance;

    protected static int Now => NetworkService.Instance.ServerTime;

    protected List<HttpExchange> Sent { get; } = [];

    /// <summary>Merges sections of the player state that the server never sent.</summary>
    protected static void Receive(string sections) => Account.Load(JsonOf($"{{{sections}}}"));

    protected static void Configure(string sections) => ConfigService.Instance.ProcessingConfigData(JsonOf($"{{{sections}}}"));

    /// <summary>Hands out the held game parameters once more, as any answer with a "config" part does.</summary>
    protected static void PublishParametersAgain() => ConfigService.Instance.Load([]);

    /// <summary>Changes the account on the server and fetches it.</summary>
    private protected void Arrange(Action<Player> change)
    {
        Game.EditAccount(player =>
        {
            change(player);
            player.CatchUp();
        });
        Game.Synchronise();
        Sent.Clear();
    }

    protected void Await(Action request)
    {
        request();
        Game.WaitForAnswers();
    }

    /// <summary>Jumps to the start of a later second, so that what falls due is answered within that same second.</summary>
    protected void Skip(int seconds)
    {
        Game.Time.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds(Game.Time.GetUtcNow().ToUnixTimeSeconds() + seconds));
        Game.WaitForAnswers();
    }

    /// <summary>Lets the next request to that path reach the server, and breaks the connection before the answer.</summary>
    protected void LoseAnswer(string path)
    {
        bool IsWanted(HttpExchange exchange) => !exchange.IsDone && exchange.Url.Contains(path);

        using var hold = HttpTraffic.Hold(IsWanted);
        Game.WaitUntil(() => Sent.Exists(IsWanted));
        Sent.First(IsWanted).Dispose();
        Game.Step();
    }

    protected int CountSent(string path) => Sent.Count(exchange => exchange.Url.EndsWith(path));

    /// <summary>What start-up does in the tutorial: the account is dropped, and the server sends it again.</summary>
    protected void ResumeTutorial()
    {
        Account.Cleanup();
        Await(() => NetworkService.Instance.TutorialResetActRequest(null));
    }

    /// <summary>The analytics events since the last call: a tutorial step's name, or else the event's.</summary>
    protected List<string?> TakeReports() =>
        Game.TakeEvents().ConvertAll(report => (report["properties"]?["tutorial_step_name"] ?? report["event"])?.ToString());

    protected static string BodyOf(HttpExchange exchange) => Encoding.UTF8.GetString(exchange.Body ?? []);

    /// <summary>Compares what the client holds, without asking for it again, with the account on the server.</summary>
    protected void AssertAgreesWithServer()
    {
        var server = Game.OnServer;
        server.CatchUp();
        var (saved, profile) = (server.Account, Account.UserService);

        Assert.Equal(
            (saved.Name, saved.Experience, server.Level, server.Base.Defence, server.Base.FreeBuilders),
            (profile.Nick, profile.Experience, profile.Level, profile.DefencePower,
                BuildersService.Instance.Builders.Count(builder => builder.State == BuilderState.Free)));
        AssertSame(
            server.Data.Items.Select(item => (item.Id, server.Wallet[item.Id])),
            server.Data.Items.Select(item => (item.Id, Items.AmountOf(item.Id))));
        AssertSame(
            saved.Blocks.Select(block => (block.Key, block.Value.FinishTs ?? -1)),
            from block in Account.UserBlocksService.UserBlocks.Values
            where block.State != UserBlockState.locked
            select (block.Id, block.FinishTs));
        AssertSame(
            saved.Slots.Select(slot => (slot.Key, slot.Value.FinishTs ?? -1)),
            from slot in Account.UserSlotsService.UserSlots.Values
            where slot.State != UserSlotState.locked
            select (slot.Id, slot.FinishTs));
        AssertSame(
            saved.Towers.Select(tower => (tower.Id, tower.RecordId, tower.SlotId ?? -1, tower.FinishTs ?? -1)),
            from tower in Account.UserTowersService.AllTowerId().Select(Tower)
            select (tower.Id, tower.TowerId, tower.SlotId, tower.FinishTs));
        AssertSame(
            saved.Buildings.Select(building => (building.Id, building.RecordId, building.FinishTs ?? -1, building.Pool)),
            from id in Account.UserBuildingsService.AllBuildingId()
            let building = Account.UserBuildingsService.BuildingForId(id)
            let store = GeneratorBuildingService.Instance.GeneratorForBuildingId(id) as GeneratorBuilding
            select (id, building.BuildingId, building.FinishTs, store?.ItemValue ?? 0));
        AssertSame(
            from helicopter in saved.Helicopters
            let levels = helicopter.Perks.Sum(perk => perk.Level)
            select (helicopter.RecordId, helicopter.Experience, server.Hangar.FuelOf(helicopter), levels),
            from helicopter in Account.UserHelicoptersService.Helicopters.Values
            let levels = helicopter.PerkTree?.GetAllSlots().Sum(slot => slot.LevelIndex) ?? 0
            select (helicopter.Id, helicopter.Parameters.Experience, helicopter.Parameters.Fuel, levels));
    }

    protected static UserTowerParameters Tower(int id) =>
        Assert.IsType<UserTowerParameters>(Account.UserTowersService.TowerForId(id));

    private static void AssertSame<T>(IEnumerable<T> onServer, IEnumerable<T> held) =>
        Assert.Equal(onServer.Order(), held.Order());
}
