/*
 * Runs a real game server for each test, on a temporary save folder and the fake clock in Time.
 * xUnit calls InitializeAsync before a test and DisposeAsync after it. In between, a test talks to
 * the server through Client with Ok and Refused, and reads or edits its state directly through
 * Data, Player and Given. The static helpers build request bodies for battles and batches, so that
 * the test classes share one form of them. Errors that the server hands to OnError gather in a
 * list that must be empty at the end.
 */
namespace Korvane.Server.Tests;

/// <summary>A server of its own on a fake clock, and a client that has signed in and been told the state.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    protected const string Device = "test-device";

    private readonly List<Exception> _failures = [];
    private GameServer? _server;

    protected FakeMachine Time { get; } = new(new DateTimeOffset(2030, 3, 1, 9, 0, 0, TimeSpan.Zero));

    protected string Folder { get; } = Directory.CreateTempSubdirectory("korvane-server-").FullName;

    /// <summary>
    /// Each read builds a new record over the same folder, clock and seed, so a restarted server
    /// goes on with the same save. Derived classes override this to change how their server starts.
    /// </summary>
    protected virtual ServerOptions Options =>
        new() { DataDirectory = Folder, Time = new(Time), Seed = 7, StartInTutorial = false, OnError = _failures.Add };

    protected GameServer Server => _server ?? throw new InvalidOperationException("The server is not running.");

    protected int Now => (int)Time.GetUtcNow().ToUnixTimeSeconds();

    private protected Client Client { get; } = new("");

    private protected GameData Data => Server.Data;

    private protected Player Player => Server.Accounts.Inspect(Device);

    public async Task InitializeAsync()
    {
        // The server has to run first, because RestartAsync gives the client the address that it
        // signs in to. The full state is fetched last, so that later answers hold only what a test
        // changes.
        await RestartAsync();
        Client.SignIn(Device);
        Ok("GET /players/me");
    }

    public async Task DisposeAsync()
    {
        Client.Dispose();
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
        // Checked last, so that a reported error does not keep the server running or the folder on
        // disk, and errors raised while stopping count too.
        Assert.Empty(_failures);
    }

    protected async Task RestartAsync()
    {
        // On the first call there is no server to stop. Later the old one has to let go of the
        // save folder before the next one starts on it.
        await (_server?.DisposeAsync() ?? ValueTask.CompletedTask);
        _server = await GameServer.StartAsync(Options);
        Client.Url = _server.Url;
    }

    protected void Wait(int seconds) => Time.Advance(TimeSpan.FromSeconds(seconds));

    protected JsonNode Ok(string request, object? body = null) => Client.Ok(request, body);

    /// <summary>The request gets a 4xx with a message and leaves the account as it was.</summary>
    protected void Refused(string request, object? body = null, string because = "")
    {
        // The whole account is compared as text, so a refusal that changes even one field fails
        // the test. An answer without a message fails too, whatever text is expected.
        var before = Json.Write(Player.Account);
        var answer = Client.Send(request, body);
        Assert.True(answer.Status is >= 400 and < 500, $"{request}: {answer.Status} {answer.Body}");
        Assert.Contains(because, answer.Body?.Text("message"));
        Assert.Equal(before, Json.Write(Player.Account));
    }

    /// <summary>Edits the account and tells the client, so that the next answer holds only its own changes.</summary>
    private protected void Given(Action<Player> change)
    {
        Server.Accounts.Edit(Device, change);
        Ok("GET /sync");
    }

    /// <summary>Researches every perk of the hangar but for some levels.</summary>
    private protected void GivenResearched(int levelsLeft = 0) => Given(player =>
    {
        foreach (var helicopter in player.Account.Helicopters)
        {
            foreach (var (branch, slot) in player.Perks.SlotsOf(helicopter))
            {
                // The levels left are a budget shared by the slots in order. With 2 left and slots
                // of 1 and 3 levels, the first slot is set to 0, the second to 2, and later slots
                // are filled completely.
                var left = Math.Min(levelsLeft, slot.Levels.Count);
                helicopter.SetPerkLevel(branch, slot, slot.Levels.Count - left);
                levelsLeft -= left;
            }
        }
    });

    protected void GivenRich() => Given(player => player.MakeRich());

    protected JsonNode StartRaid(string helicopterId, int difficulty = 0, string? botId = null, bool buyFuel = false)
    {
        // The battle is ordered against the opponent that this search has just returned, so the
        // two requests belong together and in this order.
        var search = new { selected_helicopter = helicopterId, selected_difficulty = difficulty, use_bot = botId };
        return Ok("POST /battles", Order(Ok("POST /match-candidate", search).Text("id"), helicopterId, buyFuel));
    }

    protected JsonNode Win(JsonNode start) => Ok(
        $"POST /battles/{start.Text("battle_data.battle_id")}/results",
        Report(100, baseDestroyed: true, (start.Text("battle_data.player.selected_helicopter_id"), 50)));

    protected static object Order(string opponentId, string helicopterId, bool buyFuel = false, params object[] slots) => new
    {
        player_id = opponentId,
        selected_helicopter_id = helicopterId,
        buy_fuel_if_not_enough = buyFuel,
        consumable_slots = slots,
    };

    /// <summary>
    /// The statistic is fixed at two abilities used, one tower destroyed and no dwellings. The
    /// progress that TaskTests expects after a win depends on such reports, so changing these
    /// numbers can break those tests.
    /// </summary>
    protected static object Report(int efficiency, bool baseDestroyed, params (string Id, int Structure)[] flown) => new
    {
        result = new { efficiency, base_destroyed = baseDestroyed },
        helicopters = flown.Select(helicopter => new { id = helicopter.Id, structure = helicopter.Structure }),
        statistic = new { abilities_used = new { any = 2 }, towers_destroyed = new { any = 1 }, dwellings_destroyed = new { } },
    };

    /// <summary>
    /// The speed-up has to come first in the batch, since the PUT after it completes work that
    /// would otherwise still be running.
    /// </summary>
    protected static object FinishNow(string path, object completion, string boosterId = ItemIds.Gems) => new
    {
        requests = new object[]
        {
            new { method = "POST", uri = $"{path}/speed-up", data = new { booster_id = boosterId } },
            new { method = "PUT", uri = path, data = completion },
        },
    };
}
