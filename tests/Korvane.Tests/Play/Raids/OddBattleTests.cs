/*
 * Starts battles with missing, empty or unknown data and checks that the game either stops with a
 * readable error or carries on without the bad part. Some tests alter the account's match or the
 * map catalogue, others begin a local battle with unknown helicopters, and others use a stub
 * battle whose server answers the test supplies itself. Error cases announce the expected message
 * first, then finish through a shared helper that reads the error window and restarts to the base.
 */
using Korvane.Meta;
using Korvane.Play.Battles;
using Korvane.Play.Systems;
using Korvane.Play.Views;
using Korvane.Play.Windows;

namespace Korvane.Tests.Play;

/// <summary>Battle data that no ordinary search gives.</summary>
public sealed class OddBattleTests
{
    /// <summary>
    /// A valid start on a known map with a known helicopter; the base merely has no buildings or
    /// towers.
    /// </summary>
    private const string EmptyBase = """
        { "battle_data": {
            "map_id": 1, "player": { "selected_helicopter_id": "kestrel_1", "helicopters": ["kestrel_1"] },
            "enemy": { "buildings": [], "towers": [] } } }
        """;

    [Fact]
    public void A_base_with_nothing_on_it_counts_as_destroyed()
    {
        using var game = TestGame.AtBase();

        BeginOnAnEmptyBase(game, mapId: 1);
        game.WaitForWindow<ResultsWindow>();

        Assert.Equal("100", game.BattleHud.Layout.ProgressValue.Text);
        Assert.True(game.RaidResult!.IsWin);
    }

    [Fact]
    public void An_unknown_map_stops_with_an_error_instead_of_a_loader()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("Map 99 has no scene");

        BeginOnAnEmptyBase(game, mapId: 99);

        RestartFromTheError(game, "Map 99");
    }

    [Fact]
    public void A_start_or_a_result_without_its_data_stops_with_an_error_and_opens_nothing()
    {
        using var game = TestGame.AtBase();
        // This common beginning covers both messages below, the one about the battle and the one
        // about its result.
        game.ExpectError("The server sent no");
        var battle = new BadlyAnsweredBattle();

        BattlesService.Instance.Begin(battle);
        battle.AnswerStart("""{ "battle_data": [] }""");
        game.Wait(1);
        // The refused start must leave the player in the base scene, with no raid opened.
        Assert.IsType<MetaScene>(GameApplication.Instance.CurrentScene);
        RestartFromTheError(game, "no playable battle");

        battle = new BadlyAnsweredBattle();
        BattlesService.Instance.Begin(battle);
        // This start is playable, but an empty base counts as destroyed, so the battle ends by
        // itself and asks for its result. The stub answers that with an empty body, which raises
        // the second error.
        battle.AnswerStart(EmptyBase);
        game.WaitUntil(() => GameApplication.HasShowErrorShow);
        Assert.Null(game.Window);
        RestartFromTheError(game, "no usable battle result");
    }

    [Fact]
    public void A_scene_is_torn_down_even_when_the_current_battle_is_already_the_next_and_has_no_data()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("no playable battle");
        game.StartRaid();
        var next = new BadlyAnsweredBattle();

        // The raid's scene is still up when the next battle becomes the current one, so its
        // teardown cannot rely on that battle's data. No entities may be left behind.
        BattlesService.Instance.Begin(next);
        next.AnswerStart("{}");
        RestartFromTheError(game, "no playable battle");

        Assert.Empty(World.Game.Entities);
    }

    [Fact]
    public void An_unknown_selected_helicopter_stops_with_an_error()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("phantom");

        // A known helicopter is also on the list, yet the raid does not fall back on it when the
        // selected one is unknown.
        BattlesService.Instance.Begin(new PlayBattleLocal("phantom", ["phantom", "kestrel_1"], "Bots/atoll_fortress.json"));

        RestartFromTheError(game, "phantom");
    }

    [Fact]
    public void An_offline_battle_leaves_out_an_unknown_dwelling_and_ends_straight_at_the_base()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("Dwelling with id = igloo not found");
        var dwellings = World.Maps.AllDwellingsForMapId(1)!;
        // Swaps the id of one dwelling in the loaded catalogue. The list keeps its length, so one
        // fewer than its count should appear in the raid.
        dwellings[0] = dwellings[0] with { Id = "igloo" };
        BattlesService.Instance.Begin(new PlayBattleLocal("kestrel_1", ["kestrel_1"], "Bots/atoll_fortress.json"));
        game.WaitForBattle();
        Assert.Equal(dwellings.Count - 1, game.Enemies.Count(enemy => enemy.isDwelling));

        // The only helicopter is lost, so the raid is over; this offline battle goes back to the
        // base without a result.
        game.Hurt(game.Flying, 1);

        game.WaitForBase();
        Assert.Null(game.RaidResult);
    }

    [Fact]
    public void An_unknown_reserve_helicopter_and_an_unknown_camera_target_are_passed_over()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("Helicopter with id = phantom not found");
        BattlesService.Instance.Begin(new PlayBattleLocal("kestrel_1", ["phantom", "kestrel_1"], "Bots/atoll_fortress.json"));
        game.WaitForBattle();
        game.Wait(0.5f);

        var shot = World.Game.CreateEntity();
        // Asks for the combat camera with a target that does not exist. The camera must stay live
        // and keep looking at the helicopter.
        shot.ReplaceVirtualCameraModifier("Combat", 999, 999);
        game.Step(2);

        var camera = World.Layout.Camera.Owner.Get<CameraOperator>().LiveCamera!;
        Assert.Equal("Combat", camera.Owner.Name);
        Assert.Same(game.Flying.View<HelicopterView>()!.CameraTargetTransform, camera.LookAt);
    }

    private static void BeginOnAnEmptyBase(TestGame game, int mapId)
    {
        // The raid is found before the edit because the edit copies the account's existing match,
        // replacing its base with one that has no buildings or towers.
        var raid = game.FindRaid();
        game.EditAccount(player => player.Account.Match = player.Account.Match! with { Base = new(mapId, [], []) });
        BattlesService.Instance.Begin(raid);
    }

    /// <summary>
    /// Waits for the error window, checks its reason and restarts. Ending at the base leaves the
    /// game ready for another battle in the same test.
    /// </summary>
    private static void RestartFromTheError(TestGame game, string reason)
    {
        game.WaitUntil(() => game.Shows<ErrorContentLayout>());
        game.Wait(1);
        Assert.Contains(reason, game.Find<ErrorContentLayout>().ErrorText.Text);
        game.Tap<ErrorContentLayout>(overlay => overlay.RestartButton);
        game.WaitForBase();
    }

    /// <summary>Asks no server: the test answers its start, and its result is answered with an empty body.</summary>
    private sealed class BadlyAnsweredBattle() : PlayBattle("", 0, "kestrel_1", false, 0, new Dictionary<string, int>(), null)
    {
        /// <summary>
        /// Passes the body on with status 200, so what fails is the content and not the request.
        /// </summary>
        public void AnswerStart(string body) => OnBeginPlayCallback(new NetworkResponse(null, 200, body));

        /// <summary>
        /// Sends nothing, so the battle stays waiting until the test calls AnswerStart.
        /// </summary>
        protected override void SendBattlesStart() { }

        protected override void SendBattlesEnd(JsonObject body) => OnPlayResultCallback(new NetworkResponse(null, 200, "{}"));
    }
}
