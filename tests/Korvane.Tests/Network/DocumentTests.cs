/*
 * Checks how the game takes in the config and the localization: which sections it announces, what
 * it keeps in its cache files and what it shows when a document or text is missing. Receive feeds
 * an envelope through the scripted server, and ReceiveBothDocuments does so with one fixed pair.
 * StartAgain then replaces both services, so that whatever they still know must come from the
 * files. Listen records the announced sections and has to be called before the step it watches.
 */
namespace Korvane.Tests.Network;

public sealed class DocumentTests : ConnectionTest
{
    private const string ConfigCache = "l/c/sc.bt";
    private const string TextCache = "l/l/loc.en";

    /// <summary>
    /// Looked up at each use, so that after StartAgain it gives the new service.
    /// </summary>
    private static ConfigService Config => ConfigService.Instance;
    private static LocalizationService Texts => LocalizationService.Instance;

    [Fact]
    public void Sections_are_handed_out_in_their_own_order_and_missing_ones_are_not()
    {
        var parameters = Listen(Config.NotificationCenter);
        var state = Listen(PlayerStateService.Instance.NotificationCenter);

        // The sections come in a jumbled order to show that the envelope's order does not count.
        // Those that are null are still announced, while the unknown one is passed over.
        Receive("""
            {'player_state': {'consumable_slots': [], 'player_id': 'p1', 'league_info': null, 'items': [], 'created_at': 7},
             'config': {'hash': 'h', 'data': {'leagues_config': {}, 'store': null, 'unheard_of': 1, 'items': []}}}
            """);
        // An empty state announces nothing more and leaves the player's id and creation time as
        // they were.
        Receive("{'player_state': {}}");

        Assert.Equal([ConfigEvents.Items, ConfigEvents.Shop, ConfigEvents.Leagues], parameters);
        Assert.Equal([PlayerStateEvents.PlayerItems, PlayerStateEvents.League, PlayerStateEvents.Consumables], state);
        Assert.Equal(("p1", 7), (PlayerStateService.Instance.PlayerId, PlayerStateService.Instance.CreatedAt));
    }

    [Theory]
    [InlineData("{'hash': 'new'}")]
    [InlineData("{'hash': 'new', 'data': null}")]
    public void Both_documents_outlast_the_run_and_a_part_without_data_leaves_them(string part)
    {
        ReceiveBothDocuments();
        // The new hash comes without data, so it must not replace c1 and l1: a hash kept without
        // its document would vouch for the wrong one.
        Receive($"{{'config': {part}, 'localization': {part}}}");
        AssertNowhereWritten("Hello");

        StartAgain();
        // Listens only now, because observers added earlier would hang on the service that
        // StartAgain has replaced.
        var sections = Listen(Config.NotificationCenter);
        Receive($"{{'config': {part}}}");

        // The part has no data, so this section comes out of the cache, where min_app_version is
        // the only one.
        Assert.Equal([ConfigEvents.MinAppVersion], sections);
        Assert.Equal(("c1", "l1", "Hello"), (Config.Hash, Texts.Hash, LocalizationService.StringWithKey("greeting")));
    }

    [Theory]
    [InlineData("empty")]
    [InlineData("truncated")]
    [InlineData("noise")]
    [InlineData("[]")]
    [InlineData("""{"hash": "h", "data": null}""")]
    public void A_damaged_cache_is_ignored_and_fetched_again(string damage)
    {
        ReceiveBothDocuments();
        foreach (var cache in new[] { ConfigCache, TextCache })
        {
            // The first three kinds of damage spoil the file itself. The others are properly
            // encrypted, so the file can be read and only the JSON inside is no usable document.
            DataFolder.Write(cache, damage switch
            {
                "empty" => [],
                "truncated" => File.ReadAllBytes(DataFolder.PathOf(cache))[..^16],
                "noise" => new byte[48],
                _ => Utils.EncryptStringToBytes(damage),
            });
        }

        StartAgain();
        Assert.Equal("Command is busy", LocalizationService.StringWithKey("server_is_busy_title"));
        ReceiveBothDocuments();
        // A hash in the request would claim a document that the game no longer has.
        Assert.DoesNotContain(Server.Last.Headers.Keys, header => header.EndsWith("Hash"));

        StartAgain();
        // This second restart proves that the fresh documents have replaced the damaged files.
        Assert.Equal(("c1", "l1"), (Config.Hash, Texts.Hash));
    }

    [Fact]
    public void A_cache_that_cannot_be_written_leaves_the_documents_in_memory()
    {
        // Both cache paths begin with the folder l, so a file of that name keeps either from being
        // created.
        DataFolder.Write("l", "A file where the caches' folder should be."u8);

        ReceiveBothDocuments();

        Assert.Equal(("c1", "Hello"), (Config.Hash, LocalizationService.StringWithKey("greeting")));
    }

    [Fact]
    public void A_reset_forgets_the_hash_and_a_forced_reload_keeps_nothing()
    {
        var reloads = 0;
        ReceiveBothDocuments();
        var sections = Listen(Config.NotificationCenter);

        Config.ResetLocalConfig();
        // Queued before the reload that uses it up. This answer is the bare sections, with neither
        // an envelope nor a hash.
        Server.Answer(200, """{"boosters": []}""");
        Config.ForceReload(() => reloads++);
        Receive("{'config': {}}");

        // Boosters come from the forced reload. The empty part then hands out min_app_version from
        // the earlier document, which shows that the reload did not take its place.
        Assert.Equal([ConfigEvents.Boosters, ConfigEvents.MinAppVersion], sections);
        Assert.Equal((1, null, false), (reloads, Config.Hash, DataFolder.Exists(ConfigCache)));
    }

    [Fact]
    public void A_missing_or_malformed_text_is_logged_and_still_shows_something()
    {
        Receive("{'localization': {'hash': 'h', 'data': {'score': '{1} of {0} {{pts}}', 'stray': 'a { b', 'number': 5}}}");

        // The placeholders go by number, not position: 3 is {0} and 5 is {1}. Doubled braces come
        // out single.
        Assert.Equal("5 of 3 {pts}", LocalizationService.FormattedStringWithKey("score", 3, 5));
        Assert.Equal(("5", ""), (LocalizationService.StringWithKey("number"), LocalizationService.StringWithKey(null)));
        Assert.Empty(TakeErrors());

        // A lone brace and a missing second argument both make the format fail. The raw text is
        // shown instead, with one logged error for each.
        Assert.Equal("a { b", LocalizationService.FormattedStringWithKey("stray"));
        Assert.Equal("{1} of {0} {{pts}}", LocalizationService.FormattedStringWithKey("score", 3));
        Assert.Equal(2, TakeErrors().Length);

        Assert.Equal("absent", LocalizationService.StringWithKey("absent"));
        // Taking the errors also clears them; any left over would fail the test in Dispose.
        Assert.Equal(["Localization key \"absent\" doesn't exist!"], TakeErrors());
    }

    [Theory]
    [InlineData(SystemLanguage.Belarusian, "by")]
    [InlineData(SystemLanguage.Vietnamese, "vi")]
    [InlineData(SystemLanguage.ChineseSimplified, "en")]
    public void A_language_has_its_own_cache_and_falls_back_to_the_packaged_english(SystemLanguage language, string code)
    {
        // Has to be set before ToCode, which takes the language from the device.
        Device.Info = new FixedSystemInfo { Language = language };

        Texts.LoadLocalization(SystemLanguageToIsoCode.ToCode());
        Assert.Equal("Command is busy", LocalizationService.StringWithKey("server_is_busy_title"));

        ReceiveBothDocuments();
        Assert.True(DataFolder.Exists($"l/l/loc.{code}"));
    }

    [Fact]
    public void The_local_switches_answer_from_the_packaged_documents()
    {
        // Set before StartAgain, so that the new services start with the switches on.
        Settings.NetworkSettings.LocalStaticConfig = Settings.NetworkSettings.LocalLocalizations = true;
        StartAgain();
        ReceiveBothDocuments();
        Assert.Equal("ru", Server.Last.Headers["User-Language"]);
        // The hash is taken over, but the table that came with it is neither cached nor shown.
        Assert.Equal(("l1", false), (Texts.Hash, DataFolder.Exists("l/l/loc.ru")));
        Assert.Equal("Command is busy", LocalizationService.StringWithKey("server_is_busy_title"));

        var sections = Listen(Config.NotificationCenter);
        _ = new NetworkService(); // It reads its switch once.
        Config.ForceReload(null);

        Assert.Equal(Enum.GetValues<ConfigEvents>(), sections);
        // The one request is that of ReceiveBothDocuments, so the reload got all its sections
        // without the server.
        Assert.Single(Server.Requests);
    }

    [Fact]
    public void A_bound_label_shows_its_text_and_follows_a_new_table()
    {
        var label = new Label();
        new UiObject().With(label).With(new LocalizationUiLabel { LocalizationKey = "server_is_busy_title" });
        Settle();
        Assert.Equal("Command is busy", label.Text);

        var table = LocalizationService.GetLocalization();
        table["server_is_busy_title"] = "Later";
        // A JsonNode can have only one parent, so a clone goes into the new envelope.
        Texts.OnUpdateLocalization(new() { ["hash"] = "h", ["data"] = table.DeepClone() });
        // The update alone does not touch a label already shown; it follows once Init has run.
        Assert.Equal("Command is busy", label.Text);

        Texts.Init();
        Assert.Equal("Later", label.Text);
    }

    /// <summary>Leaves the two services nothing but their files, as the next run finds them.</summary>
    private static void StartAgain()
    {
        // The old services are torn down before the new ones start and read the caches.
        Config.TearDown();
        Texts.TearDown();
        new ConfigService().Init();
        new LocalizationService().Init();
    }

    /// <summary>
    /// Adds one observer for each value of the enum. The returned list goes on filling as sections
    /// are announced, in the order of their arrival.
    /// </summary>
    private static List<T> Listen<T>(NotificationCenter<T> hub) where T : struct, Enum
    {
        var heard = new List<T>();
        foreach (var section in Enum.GetValues<T>())
            hub.AddObserver(notification => heard.Add(notification.Name), section);

        return heard;
    }

    /// <summary>
    /// The hashes c1 and l1 and the greeting are what the tests look for later, so a change here
    /// has to be made there too.
    /// </summary>
    private void ReceiveBothDocuments() => Receive("""
        {'config': {'hash': 'c1', 'data': {'min_app_version': 1}}, 'localization': {'hash': 'l1', 'data': {'greeting': 'Hello'}}}
        """);
}
