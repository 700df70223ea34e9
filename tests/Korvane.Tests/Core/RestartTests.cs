/*
 * Restarts the game at awkward moments and with parts that fail, and checks that it always comes
 * back to a working base. Requests are recorded in _sent and scene events in Calls, so the tests
 * can tell a restart that ran once from one that ran twice or let something slip in between. The
 * Broken classes throw while being cleaned up, each through a different service.
 */
using Korvane.Meta;

namespace Korvane.Tests.Core;

public sealed class RestartTests : CoreTest
{
    private const string Fault = "It is broken.";

    private readonly List<string> _sent = [];

    /// <summary>
    /// Keeps the path alone, without host or query. The launch has already happened in the base
    /// constructor, so its requests are not in the list.
    /// </summary>
    public RestartTests() => HttpTraffic.Started += exchange => _sent.Add(new Uri(exchange.Url).AbsolutePath);

    private bool IsLoading => Game.Ui.LoaderScene.Owner.Active;

    [Fact]
    public void A_restart_in_any_frame_of_a_start_runs_once_and_behind_the_loader()
    {
        Game.ExpectError("Discard request");
        // Each round interrupts a start one frame later than the round before: after 0 frames,
        // then 1, then 2. The loop ends after the first round in which the start had already
        // finished, so that case is tested as well.
        for (var (frames, wasLoading) = (0, true); wasLoading; frames++)
        {
            App.ReInit();
            Game.Step(frames);
            wasLoading = IsLoading;
            // Forgets what the interrupted start had sent, leaving the requests of the second
            // restart to be counted.
            _sent.Clear();

            App.ReInit();
            Game.WaitUntil(() => !IsLoading);
            Game.WaitForAnswers();

            string[] chain = ["/tokens", "/initialize", "/task-slots"];
            // Other requests are filtered out. The three must come in this order and once each, so
            // a leftover from the first start would show as a repeat.
            Assert.Equal(chain, _sent.Where(chain.Contains));
            Assert.False(IsLoading);
            Game.WaitForBase();
        }
    }

    [Fact]
    public void No_scene_loads_and_no_request_goes_out_over_the_emptied_services()
    {
        Game.EditAccount(player => player.MakeRich());
        Game.Synchronise();
        _sent.Clear();

        App.ReInit();
        // Stops between the emptying of the static data and its return. The next lines then
        // provoke trouble in three ways: a scene switch, a direct update, and a clock moved to the
        // moment when a ticket is due.
        Game.WaitUntil(() => StaticDataService.Instance.TowersService.Towers.Count == 0);
        GameApplication.LoadScene(new StubScene("stray", Calls));
        UserLeagueService.Instance.UpdateUser();
        Game.Time.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds(UserLeagueService.Instance.TicketRestoreAt));
        Game.WaitUntil(() => !App.IsRestarting);

        Assert.DoesNotContain("/players/me", _sent);
        Assert.False(Game.Ui.RequestLoader.Active);
        Game.WaitUntil(() => !IsLoading);
        // No "load stray" among the calls: the switch asked for during the restart was dropped.
        AssertCalls("cleanup first, destroy first, unload first");
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_restart_goes_on_past_whatever_fails_to_clean_up()
    {
        Game.ExpectError(Fault);
        Assets.Library.AddTemplate(BrokenWindow.Path, () => new UiObject().With(new UiGroup()));
        var window = WindowsService.Instance.ShowWindow<BrokenWindow>(WindowShowType.Default).Layout.Owner;
        WindowsService.Instance.SetHud<BrokenHud>();
        var view = ViewService.Instance.Create(id => new BrokenView(id), init: true);

        // CleanupImpl throws, yet the call returns normally, so Cleanup itself must catch the
        // failure.
        new BrokenService().Cleanup();
        App.ReInit();
        Game.WaitUntil(() => !IsLoading);

        Game.WaitForBase();
        // The window and the view are gone although their own clean-up threw; a failure must not
        // leave them behind.
        Assert.False(window.IsActiveInHierarchy);
        Assert.Null(ViewService.Instance.GetView(view));
    }

    [Fact]
    public void A_failed_load_ends_in_the_error_overlay_whose_restart_leads_to_the_base()
    {
        Game.ExpectError("The scene is broken.");
        // Shown first because the overlay has to be usable even when the load failed behind the
        // loader.
        LoaderScene.Show();

        GameApplication.LoadScene(new StubScene("broken", Calls) { FailsToLoad = true });
        Game.WaitUntil(() => GameApplication.HasShowErrorShow);
        Assert.Equal("The scene is broken.", Game.Ui.ErrorLayout.ErrorText.Text);
        Game.Tap(Game.Ui.ErrorLayout.RestartButton);

        Game.WaitUntil(() => App.CurrentScene is MetaScene && !IsLoading);
    }

    [Fact]
    public void A_load_fails_with_the_scenery_that_it_waits_for()
    {
        Game.ExpectError(Fault);
        Assets.Library.AddTemplate("Broken", () => throw new InvalidOperationException(Fault));

        // The outer job does nothing but wait for the scenery, so a failure found on it must have
        // come up from the inner load.
        var load = Job.Start(new[] { SceneLoader.Load("Broken", additive: true) }.GetEnumerator());
        Game.WaitUntil(() => load.IsDone);

        Assert.Equal(Fault, load.Failure?.Message);
    }

    private static void Fail() => throw new InvalidOperationException(Fault);

    private sealed class BrokenService : Service
    {
        protected override void CleanupImpl() => Fail();
    }

    private sealed class BrokenView(int id) : View(id)
    {
        public override void Init() { }

        public override void Update(float dt) { }

        public override void Cleanup() => Fail();
    }

    private sealed class BrokenWindow : WindowView<UiGroup>
    {
        public const string Path = "Tests/Broken";

        protected override string GetPrefabPath() => Path;

        protected override void OnHide() => Fail();

        protected override void OnCleanup() => Fail();
    }

    /// <summary>
    /// Throws on hiding, cleaning up and destroying alike, so the restart has to get past three
    /// failures of one HUD.
    /// </summary>
    private sealed class BrokenHud : HudView
    {
        protected override void OnLoad(UiLayout layout) { }

        protected override void OnShow() { }

        protected override void OnUpdate(float dt) { }

        protected override void OnHide() => Fail();

        protected override void OnCleanup() => Fail();

        protected override void OnDestroy() => Fail();
    }
}
