/*
 * Checks who may talk to the server and what its basic answers hold: tokens, hosts, the save on
 * disk, the configuration, the profile, levels and resets. Most tests use the signed-in client of
 * ServerTest, and add a second client where a stranger or another device is needed. Some start a
 * further server from a changed copy of Options. When that server shares the save folder, the
 * first one is stopped before it starts.
 */
using System.Text;
using Korvane.Server.Storage;

namespace Korvane.Server.Tests;

public sealed class SessionTests : ServerTest
{
    [Fact]
    public void The_routing_document_names_the_server_and_the_date_is_its_clock()
    {
        using var stranger = new Client(Server.Url);
        Wait(3600);

        // This client has not signed in, so the answer also shows that routing needs no token. The
        // clock is moved first, so that a date fixed when the server started would fail.
        var answer = stranger.Send("GET /routing/v12.json");

        Assert.Equal(Server.Url, answer.Body?.Text("server"));
        Assert.Equal(Time.GetUtcNow(), answer.Date);
    }

    [Fact]
    public void A_device_keeps_its_account_and_opens_no_other()
    {
        var id = Player.Account.Id;
        using var other = new Client(Server.Url);
        other.SignIn("another-device");
        // Signing in a second time with the same device must lead back to the account whose id was
        // read at the start.
        Client.SignIn(Device);

        Assert.Equal(id, Ok("GET /players/me").Text("player_state.player_id"));
        Assert.NotEqual(id, other.Ok("GET /players/me").Text("player_state.player_id"));
        // The body names the other device but the first player's id. Knowing an id must not be
        // enough to get a token for its account.
        var borrowed = new { type = "google_auth", google_auth_token = "code", device_id = "another-device", user_id = id };
        Assert.Equal(403, other.Send("POST /tokens", borrowed).Status);
    }

    [Fact]
    public async Task A_server_for_one_device_admits_no_other_not_even_with_an_older_token()
    {
        using var other = new Client(Server.Url);
        other.SignIn("another-device");
        // The next server opens the same folder, so this one has to stop first. The base class
        // disposes it again after the test, so a second dispose must do no harm.
        await Server.DisposeAsync();

        await using var server = await GameServer.StartAsync(Options with { DeviceId = Device });
        Client.Url = other.Url = server.Url;

        Client.SignIn(Device);
        // The other client still holds the token that it got before the restart, and that gives
        // 401. Asking for a new token gives 403, because the device itself is not admitted.
        Assert.Equal(401, other.Send("GET /sync").Status);
        Assert.Equal(403, other.Send("POST /tokens", new { type = "basic", device_id = "another-device" }).Status);
    }

    /// <summary>
    /// Loopback names pass with a port, also in IPv6 form. A name that merely begins with localhost
    /// is refused, so the host must be compared as a whole. An Origin header leads to a refusal
    /// even when it names localhost or is the word null.
    /// </summary>
    [Theory]
    [InlineData("Host", "localhost:80", 200)]
    [InlineData("Host", "[::1]:80", 200)]
    [InlineData("Host", "evil.test", 403)]
    [InlineData("Host", "localhost.evil.test", 403)]
    [InlineData("Host", "192.168.0.2", 403)]
    [InlineData("Origin", "http://localhost", 403)]
    [InlineData("Origin", "null", 403)]
    public async Task A_request_from_a_web_page_or_for_another_host_is_refused(string header, string value, int status)
    {
        // The same header is tried on an API route and on a plain page that is fetched without a
        // token, so the check must sit in front of both.
        Assert.Equal(status, Client.Send("POST /tokens", new { type = "basic", device_id = Device }, (header, value)).Status);

        using var browser = new HttpClient();
        browser.DefaultRequestHeaders.Add(header, value);
        Assert.Equal(status, (int)(await browser.GetAsync($"{Server.Url}/privacy")).StatusCode);
    }

    [Fact]
    public void A_missing_wrong_or_expired_token_gets_401()
    {
        using var stranger = new Client(Server.Url);
        Assert.Equal(401, stranger.Send("GET /initialize").Status);

        // One extra character turns a valid token into an unknown one.
        stranger.Token = Client.Token + "x";
        Assert.Equal(401, stranger.Send("GET /messages").Status);

        var grant = stranger.Ok("POST /tokens", new { type = "basic", device_id = Device });
        stranger.Token = grant.Text("access_token");
        // This stops one second before the expiry, where the token still works. The next second
        // makes Now equal to expires_at, and the token is refused from that moment on, not one
        // second after it.
        Wait(grant.Number("expires_at") - Now - 1);
        stranger.Ok("POST /events", new { events = Array.Empty<object>() });
        Wait(1);
        Assert.Equal(401, stranger.Send("GET /sync").Status);
    }

    [Fact]
    public async Task A_new_save_and_its_folder_are_for_their_owner_only()
    {
        // The folder does not exist yet, so the server has to create it and thereby decides its
        // permissions.
        var folder = Path.Combine(Folder, "new");
        await using var server = await GameServer.StartAsync(Options with { DataDirectory = folder });
        server.Accounts.Inspect(Device);

        // The folder is checked along with its files. Windows has no Unix file mode, so nothing is
        // asserted there.
        foreach (var path in Directory.GetFiles(folder).Append(folder))
        {
            if (!OperatingSystem.IsWindows())
                Assert.False(File.GetUnixFileMode(path).HasFlag(UnixFileMode.OtherRead), path);
        }
    }

    [Fact]
    public async Task The_save_holds_neither_tokens_nor_device_ids()
    {
        // Stopping the server first means that the file is read after its last write.
        await Server.DisposeAsync();

        // Latin-1 maps each byte to one character, so a file that is not plain text can be read
        // without errors and still be searched for ASCII strings.
        var save = await File.ReadAllTextAsync(Path.Combine(Folder, SaveFile.Name), Encoding.Latin1);

        // Finding a known item id proves that the text of the save can be searched. Without this,
        // the two checks below would also pass on a compressed or empty file.
        Assert.Contains("currency_soft", save);
        Assert.DoesNotContain(Client.Token ?? "", save);
        Assert.DoesNotContain(Device, save);
    }

    [Fact]
    public void Initialize_sends_the_documents_that_the_client_lacks_and_the_whole_state()
    {
        // The first request names no hashes and gets both documents in full. The second sends back
        // the hashes that it received, so config and localization shrink to their hash alone,
        // while the player state stays complete.
        var first = Client.Ok("GET /initialize", null, ("User-Language", "ru"));
        var (configHash, textsHash) = (first.Text("config.hash"), first.Text("localization.hash"));
        var second = Client.Ok("GET /initialize", null, ("User-ConfigHash", configHash), ("User-LocalizationHash", textsHash));

        Assert.Equal(29, first.At("config.data").AsObject().Count);
        Assert.Equal("Pilot", first.Text("localization.data.server_default_name"));
        Assert.Equal(["hash"], second.At("config").AsObject().Select(part => part.Key));
        Assert.Equal(["hash"], second.At("localization").AsObject().Select(part => part.Key));
        Assert.Equal(first.At("player_state").ToJsonString(), second.At("player_state").ToJsonString());
        Assert.Equal(10, second.Number("player_state.completed_tutorial_act"));
        // Fields without a value must be left out of the JSON, not written as null.
        Assert.DoesNotContain("null", second.ToJsonString());

        Assert.Equal(first.At("config.data").ToJsonString(), Ok("GET /config").ToJsonString());
        // HEAD has no body, so the status alone tells whether the hash is current: 200 if it is,
        // 409 if not.
        Assert.Equal(200, Client.Send($"HEAD /config?sha_256={configHash}").Status);
        Assert.Equal(409, Client.Send("HEAD /config?sha_256=old").Status);
    }

    [Fact]
    public void Other_answers_carry_only_what_changed()
    {
        // The setup has already fetched the full state, so there is nothing left to tell.
        Assert.Equal("{}", Ok("GET /sync").ToJsonString());

        var answer = Ok("POST /cheat/item-balance", new { mode = "SET", item_id = ItemIds.Gems, amount = 77 });

        // The whole text is compared, so any additional field in the answer fails the test.
        Assert.Equal("""{"player_state":{"items":[{"item_id":"currency_hard","value":77}]}}""", answer.ToJsonString());
    }

    [Fact]
    public void The_profile_takes_a_valid_name_and_a_listed_avatar()
    {
        Assert.Equal("Ястреб-7", Ok("PUT /players/me/profile", new { name = "Ястреб-7" }).Text("player_state.player.name"));
        Ok("PUT /players/me/profile", new { avatar_id = Data.Avatars[^1] });

        var profile = Ok($"GET /players/{Player.Account.Id}/profile");
        Assert.Equal(("Ястреб-7", Data.Avatars[^1]), (profile.Text("nick"), profile.Text("avatar_id")));

        // The refused names are two characters long, contain a space, end in a line break, or have
        // 65 characters.
        foreach (var name in new[] { "ab", "two words", "line\n", new string('a', 65) })
            Refused("PUT /players/me/profile", new { name });
        // The name is valid here but the avatar is not listed. Refused compares the account, so
        // the name must not be stored on its own.
        Refused("PUT /players/me/profile", new { name = "Valid", avatar_id = "bot" });
    }

    [Fact]
    public void A_level_pays_its_rewards_once_even_when_it_is_reached_again()
    {
        // The current level serves as the index of the next level's entry: at level 1, index 1
        // holds level 2. Its Experience is the total at which that level is reached.
        var level = Data.PlayerLevels[Player.Level];
        var (itemId, count) = Assert.IsType<LevelRewards>(level.Rewards).Items[0];
        var before = Player.Wallet[itemId];

        var answer = Ok("POST /cheat/player-xp", new { mode = "SET", amount = level.Experience });
        // Taking away more experience than there is must stop at level 1 and not go below it. The
        // increment then reaches the same level again, and the wallet must show a single payment.
        Ok("POST /cheat/player-xp", new { mode = "DECREMENT", amount = int.MaxValue });
        Assert.Equal(1, Player.Level);
        Ok("POST /cheat/player-xp", new { mode = "INCREMENT", amount = level.Experience });

        Assert.Equal(level.Level, answer.Number("player_state.player.level"));
        Assert.Equal(before + count, Player.Wallet[itemId]);
    }

    [Fact]
    public void A_reset_account_starts_over_under_its_id_and_leaves_its_league()
    {
        var (id, level) = (Player.Account.Id, Player.Level);
        GivenRich();

        Ok("DELETE /players/me");

        var state = Ok("GET /initialize").At("player_state");
        Assert.Equal((id, level), (state.Text("player_id"), state.Number("player.level")));
        Assert.Equal("", state.Text("league_info.league_config_id"));
        // Asked a second time, because the first initialize after a reset must not put the player
        // into a league either.
        Assert.Equal("", Ok("GET /initialize").Text("player_state.league_info.league_config_id"));
    }

    [Fact]
    public async Task Equal_seeds_and_requests_give_equal_answers()
    {
        // The first pair differs in name and folder but shares a seed, so neither may influence
        // the draws. The second pair differs in seed as well and must give different answers.
        Assert.Equal(await Play("a", 1), await Play("b", 1));
        Assert.NotEqual(await Play("c", 1), await Play("d", 2));

        async Task<string> Play(string name, int seed)
        {
            // Each name gets a folder of its own, so that no run continues the save of another.
            var options = Options with { DataDirectory = Path.Combine(Folder, name), Seed = seed };
            await using var server = await GameServer.StartAsync(options);
            server.Accounts.Edit(name, player => player.MakeRich());
            using var client = new Client(server.Url);
            client.SignIn(name);
            return string.Concat(
                client.Ok("GET /players/me"),
                client.Ok("GET /task-slots"),
                client.Ok("GET /league/bucket"),
                client.Ok("POST /match-candidate", new { selected_helicopter = "kestrel_6", selected_difficulty = 1 }));
        }
    }
}
