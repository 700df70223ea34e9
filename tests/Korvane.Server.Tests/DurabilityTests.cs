/*
 * Checks that what was answered outlasts restarts, a killed process and an interrupted write, and
 * that a save the server cannot use stops the start with a SaveFileException and keeps its bytes.
 * Purchases of one pack serve as a count: the gems left tell how many were applied, and
 * User-RequestUUID marks a repeat. A test that alters the save disposes the server first, since a
 * running one keeps it in use. AssertStartRefused then makes the attempt and compares the file
 * before and after.
 */
using System.Diagnostics;
using Korvane.Server.Storage;
using Microsoft.Data.Sqlite;

namespace Korvane.Server.Tests;

public sealed class DurabilityTests : ServerTest
{
    private string SavePath => Path.Combine(Folder, SaveFile.Name);

    private PurchaseRecord Pack => Data.Purchases["coins_pouch"];

    private string BuyPack => $"POST /purchases/buy-virtual-purchase/{Pack.Id}";

    [Fact]
    public async Task A_repeated_request_gets_its_first_answer_and_is_applied_once_also_after_a_restart()
    {
        Given(player => player.Wallet[ItemIds.Gems] = Pack.Cost.Cost * 5);
        var id = ("User-RequestUUID", "once");

        var first = Client.Ok(BuyPack, new { }, id).ToJsonString();
        Assert.Equal(first, Client.Ok(BuyPack, new { }, id).ToJsonString());
        await RestartAsync();
        Assert.Equal(first, Client.Ok(BuyPack, new { }, id).ToJsonString());

        // Three requests were sent under one id, but only one of five prices is gone.
        Assert.Equal(Pack.Cost.Cost * 4, Player.Wallet[ItemIds.Gems]);
        // The id already belongs to the purchase, so another request under it is a conflict. An id
        // of 129 characters is refused as too long.
        Assert.Equal(409, Client.Send("GET /sync", null, id).Status);
        Assert.Equal(400, Client.Send("GET /sync", null, ("User-RequestUUID", new('x', 129))).Status);
    }

    [Fact]
    public void A_refused_request_may_be_tried_again()
    {
        Given(player => player.Wallet[ItemIds.Gems] = 0);
        var id = ("User-RequestUUID", "twice");
        // A refusal is not kept as the answer to this id. Otherwise the same request would be
        // refused again below, although the gems are there by then.
        Assert.Equal(409, Client.Send(BuyPack, new { }, id).Status);

        Given(player => player.Wallet[ItemIds.Gems] = Pack.Cost.Cost);

        Assert.Equal(0, Client.Ok(BuyPack, new { }, id).Item(ItemIds.Gems));
    }

    [Fact]
    public async Task Killing_the_process_during_a_stream_of_purchases_loses_nothing_that_was_answered()
    {
        const int gems = 1_000_000;
        var (request, price) = (BuyPack, Pack.Cost.Cost);
        Given(player => player.Wallet[ItemIds.Gems] = gems);
        // The save must be released before the other process can open it.
        await Server.DisposeAsync();

        string[] arguments = [typeof(GameServer).Assembly.Location, "--data-dir", Folder];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true });
        Assert.NotNull(process);
        var answered = 0;
        try
        {
            // The first line of output ends with the address of the server. Waiting for it also
            // makes sure that the server is up.
            Client.Url = (await process.StandardOutput.ReadLineAsync() ?? "").Split(' ')[^1];
            Client.SignIn(Device);
            Assert.ThrowsAny<HttpRequestException>(() =>
            {
                // The count goes up only after an answer, so when the exception ends the loop it
                // is the number of the request that was cut off. The gems must outlast the loop,
                // or nothing would be thrown.
                for (; answered < gems / price; answered++)
                {
                    Client.Ok(request, new { }, ("User-RequestUUID", $"{answered}"));
                    // The kill runs beside the loop, so that it can strike in the middle of a
                    // request.
                    if (answered == 30)
                        _ = Task.Run(process.Kill);
                }
            });
        }
        finally
        {
            // This also ends the process when an assert failed before the kill, and the wait makes
            // sure that the save is free for the restart.
            process.Kill();
            await process.WaitForExitAsync();
        }

        // The request that was cut off may or may not have been applied. Sent again, it counts exactly once.
        await RestartAsync();
        Client.SignIn(Device);
        Client.Ok(request, new { }, ("User-RequestUUID", $"{answered}"));
        Assert.True(answered > 30);
        // Numbers start at 0, so with request 31 cut off and sent again, 32 purchases have been
        // paid.
        Assert.Equal(gems - (answered + 1) * price, Player.Wallet[ItemIds.Gems]);
    }

    /// <summary>
    /// Null stands for a file that is no database at all. The statements leave a valid database
    /// whose contents or layout do not fit.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("UPDATE accounts SET account = '{\"id\": 5}'")]
    [InlineData("UPDATE accounts SET account = replace(account, 'kestrel_1', 'kestrel_7')")]
    [InlineData("ALTER TABLE tokens RENAME COLUMN hash TO hush")]
    [InlineData("PRAGMA user_version = 99")]
    public async Task A_save_that_cannot_be_read_is_reported_and_left_untouched(string? damage)
    {
        await Server.DisposeAsync();
        if (damage is null)
        {
            await File.WriteAllTextAsync(SavePath, new string('x', 5000));
        }
        else
        {
            // Without pooling, disposing the connection really closes the file. A pooled one could
            // still hold it when the server starts.
            using var connection = new SqliteConnection($"Data Source={SavePath};Pooling=False");
            connection.Open();
            using var command = new SqliteCommand(damage, connection);
            command.ExecuteNonQuery();
        }

        await AssertStartRefused("cannot be read");
    }

    [Fact]
    public async Task The_journal_of_a_crash_mends_its_own_save_and_leaves_an_older_one_untouched()
    {
        Given(player => player.Wallet[ItemIds.Gems] = Pack.Cost.Cost * 20);
        await Server.DisposeAsync();
        var older = await File.ReadAllBytesAsync(SavePath);
        await RestartAsync();

        // It makes the account longer, so that no page of the older save can pass for one of the newer.
        Given(player => player.Mail.Send("Parcel", "For you."));
        for (var bought = 0; bought < 10; bought++)
            Client.Ok(BuyPack, new { }, ("User-RequestUUID", $"{bought}"));
        await Server.DisposeAsync();
        // Both files come from the same moment, in the middle of a write to the newer save, so the
        // journal fits that save only.
        var (save, journal) = CutOffTransaction();

        await File.WriteAllBytesAsync(SavePath, older);
        await File.WriteAllBytesAsync($"{SavePath}-journal", journal);
        await AssertStartRefused("cannot be read with the journal beside it");
        // AssertStartRefused compares the save alone, so the journal is checked here.
        Assert.Equal(journal, await File.ReadAllBytesAsync($"{SavePath}-journal"));

        // The journal still lies beside it. SQLite rolls the cut-off change back, and of 20 prices
        // the 10 answered purchases leave 10.
        await File.WriteAllBytesAsync(SavePath, save);
        await RestartAsync();
        Assert.Equal(Pack.Cost.Cost * 10, Player.Wallet[ItemIds.Gems]);
    }

    [Fact]
    public async Task A_second_server_is_turned_away_while_the_first_plays_on()
    {
        await AssertStartRefused("in use by another server");

        GivenRich();
        Ok(BuyPack);
    }

    [Fact]
    public async Task A_read_only_save_is_not_called_unreadable()
    {
        // File permissions do not bind an administrator, but this byte of the header does.
        const int writeVersion = 18;
        await Server.DisposeAsync();
        var save = await File.ReadAllBytesAsync(SavePath);
        // SQLite writes versions 1 and 2 here. With a higher number it still reads the file but
        // treats it as read-only.
        save[writeVersion] = 3;
        await File.WriteAllBytesAsync(SavePath, save);

        await AssertStartRefused("cannot be written");
    }

    [Theory]
    [InlineData("tower", "sentry_1")]
    [InlineData("building", "hangar_1")]
    [InlineData("helicopter", "kestrel_6")]
    [InlineData("league", "bronze")]
    [InlineData("item", "booster_1h")]
    public async Task A_save_that_holds_what_the_content_no_longer_knows_is_refused_by_name(string kind, string id)
    {
        // This puts the things named above into the account, so that the save depends on them.
        GivenRich();
        await Server.DisposeAsync();

        await AssertStartRefused($"the {kind} \"{id}\"", Options with { ContentDirectory = ContentWithRenamed(id) });
    }

    /// <summary>What a crash leaves of the save and its journal. The cache is too small to hold the change back.</summary>
    private (byte[] Save, byte[] Journal) CutOffTransaction()
    {
        using var connection = new SqliteConnection($"Data Source={SavePath};Pooling=False");
        connection.Open();
        // With so small a cache SQLite writes changed pages to the file before any commit, and the
        // old pages go into the journal. No COMMIT follows, so the save stays half changed.
        using var command = new SqliteCommand(
            """
            PRAGMA cache_size = 1;
            BEGIN;
            PRAGMA user_version = 2;
            UPDATE accounts SET account = upper(account), told = upper(told);
            UPDATE receipts SET answer = upper(answer)
            """,
            connection);
        command.ExecuteNonQuery();
        // The files must be read while the connection is open, because disposing it rolls the
        // change back and removes the journal.
        return (File.ReadAllBytes(SavePath), File.ReadAllBytes($"{SavePath}-journal"));
    }

    private string ContentWithRenamed(string id)
    {
        var (original, copy) = (Options.ContentDirectory, Path.Combine(Folder, "content"));
        foreach (var path in Directory.GetFiles(original, "*.json", SearchOption.AllDirectories))
        {
            var target = new FileInfo(Path.Combine(copy, Path.GetRelativePath(original, path)));
            target.Directory?.Create();
            // The quotes make sure that only the whole id is replaced, not a longer one that
            // contains it. References are renamed too, so the content still agrees with itself.
            File.WriteAllText(target.FullName, File.ReadAllText(path).Replace($"\"{id}\"", "\"renamed\""));
        }

        return copy;
    }

    private async Task AssertStartRefused(string reason, ServerOptions? options = null)
    {
        var before = await File.ReadAllBytesAsync(SavePath);

        var error = await Assert.ThrowsAsync<SaveFileException>(() => GameServer.StartAsync(options ?? Options));

        Assert.Contains(SavePath, error.Message);
        Assert.Contains(reason, error.Message);
        Assert.Equal(before, await File.ReadAllBytesAsync(SavePath));
    }
}
