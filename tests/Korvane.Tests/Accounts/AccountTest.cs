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

    protected static UserTowerParameters Tower(int id) =>
        Assert.IsType<UserTowerParameters>(Account.UserTowersService.TowerForId(id));
}
