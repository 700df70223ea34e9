/*
 * Exercises the life of the application: switching scenes, restarting, quitting, pausing,
 * resizing, and the services that run underneath. Tests start on the scene named "first" and drive
 * the game by stepping or waiting on its simulated clock. Scenes, views and tasks write to the
 * shared Calls list, and AssertCalls compares that list in exact order and empties it, so each
 * expectation covers only what happened since the previous one.
 */
using System.Reflection;

namespace Korvane.Tests.Core;

public sealed class ApplicationTests : CoreTest
{
    [Fact]
    public void The_old_scene_is_left_at_once_and_updated_until_the_new_one_has_loaded()
    {
        var old = (StubScene)App.CurrentScene!;
        var updates = old.Updates;

        GameApplication.LoadScene(new StubScene("next", Calls), _ => Calls.Add("callback"));
        // No frame has run since LoadScene, so the old scene is left inside that call, while "load
        // next" comes only with later frames.
        AssertCalls("cleanup first, destroy first, unload first");

        Game.WaitUntil(() => App.CurrentScene != old);
        AssertCalls("load next, init next, callback");
        // The stub's load takes 0.2 s, which leaves room for the four or more updates demanded
        // here, although the old scene has been cleaned up already.
        Assert.True(old.Updates > updates + 3);
    }

    [Fact]
    public void A_restart_during_a_load_waits_for_it_and_leaves_each_scene_once()
    {
        GameApplication.LoadScene(new StubScene("next", Calls), _ => LoaderScene.Hide());
        // Stops in the middle of the load: "load next" is written before the stub's 0.2 s wait.
        Game.WaitUntil(() => Calls.Contains("load next"));
        LoaderRequest.Show();

        App.ReInit();
        Assert.False(Game.Ui.RequestLoader.Active);
        Game.WaitUntil(() => App.CurrentScene is null);

        // The interrupted scene is still initialised before it is left. Abandoning it halfway
        // would drop "init next", and leaving "first" again would repeat its three entries.
        AssertCalls("cleanup first, destroy first, unload first, load next, init next, cleanup next, destroy next, unload next");
        Assert.True(Game.Ui.LoaderScene.Owner.Active);
        Game.WaitUntil(() => App.CurrentScene is Meta.MetaScene);
        // The restart empties the static data, so items here show that it was fetched again.
        Assert.NotEmpty(StaticDataService.Instance.ItemsService.Items);
    }

    [Fact]
    public void A_failed_load_lets_the_next_switch_run_and_quitting_leaves_no_scene_twice()
    {
        Game.ExpectError("The scene is broken.");
        GameApplication.LoadScene(new StubScene("broken", Calls) { FailsToLoad = true });
        Enter(new("next", Calls));
        // A scene that failed to load gets no init, cleanup, destroy or unload, and "first" is
        // left once although two switches followed it.
        AssertCalls("cleanup first, destroy first, unload first, load broken, load next, init next");

        GameApplication.LoadScene(new StubScene("last", Calls));
        Game.Runtime.Quit();

        // LoadScene has left "next" already, so quitting must not do so again; "last" never gets
        // as far as its load.
        AssertCalls("cleanup next, destroy next, unload next");
        Assert.False(GameService.HasInstance || NetworkService.HasInstance || GameApplication.Current is not null);
    }

    [Fact]
    public void A_scene_that_fails_to_begin_is_not_updated_and_the_next_one_is()
    {
        Game.ExpectError("The scene is broken.");
        var broken = new StubScene("broken", Calls) { FailsToBegin = true };
        // Enter returns although OnInit throws, so a scene that fails to begin still becomes the
        // current one; it just receives no updates.
        Enter(broken);
        Game.Wait(0.5f);
        Assert.True(GameApplication.HasShowErrorShow);
        Assert.Equal(0, broken.Updates);

        var next = new StubScene("next", Calls);
        Enter(next);
        Game.Wait(0.5f);
        Assert.NotEqual(0, next.Updates);
    }

    [Fact]
    public void Every_service_is_initialised_cleaned_up_and_but_for_the_windows_torn_down()
    {
        // These two do the same for the services that they own.
        Service[] owners = [PlayerStateService.Instance, StaticDataService.Instance];
        // Gathers whatever the two owners expose as properties; values that are not services are
        // dropped below by OfType.
        var owned = owners.SelectMany(owner => owner.GetType().GetProperties().Select(property => property.GetValue(owner)));
        // FlattenHierarchy is needed because a static property inherited from a base class is
        // otherwise not found. Services without a current instance give null, which OfType
        // removes. GameService is left out because it holds the three lists itself.
        var running = typeof(Service).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Service)) && !type.ContainsGenericParameters)
            .Select(type => type
                .GetProperty("Current", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?
                .GetValue(null))
            .OfType<Service>().Except(owned.OfType<Service>()).Except([GameService.Instance]).ToList();

        // Only running services missing from a list are reported; a list may hold others without
        // failing the test. A new service must therefore be entered in all three.
        Assert.Empty(running.Except(GameService.InitOrder));
        Assert.Empty(running.Except(GameService.CleanupOrder));
        Assert.Equal([WindowsService.Instance], running.Except(GameService.TearDownOrder));
    }

    [Theory]
    [InlineData(4499, false)]
    [InlineData(4500, true)]
    public void Every_resume_asks_for_a_reload_and_a_long_pause_counts_as_a_new_opening(int seconds, bool opensAnew)
    {
        // Read before the pause, to show that a new opening leaves the stored creation time alone.
        var firstSeen = Preferences.GetInt(GameApplication.CreateTimeKey);

        Game.Runtime.SetPaused(true);
        Game.Time.Advance(TimeSpan.FromSeconds(seconds));
        Game.Runtime.SetPaused(false);

        // The limit is inclusive: 4500 s, or 75 minutes, counts as a new opening and one second
        // less does not. The reload is wanted in both cases.
        Assert.Equal((true, opensAnew), (App.needReload, App.sendAppOpen));
        Assert.NotEqual(0, firstSeen);
        Assert.Equal(firstSeen, Preferences.GetInt(GameApplication.CreateTimeKey));
    }

    [Theory]
    [InlineData(3840, 1080, 1)]
    [InlineData(960, 720, 0.5)]
    public void After_a_resize_the_canvas_fits_the_window_and_the_title_picture_covers_it(int width, int height, float scale)
    {
        LoaderScene.Show();
        Screen.Resize(width, height);

        var picture = Game.Find<UiFullScreenResize>().Element.ScreenRect;
        var preview = App.GameSettings.QualitySettings.HelicopterRenderTexture!;
        // Both rows agree with the smaller of width / 1920 and height / 1080: 960 × 720 gives 0.5
        // and 0.667, hence 0.5.
        Assert.Equal(scale, Game.Ui.CanvasScaler.ScaleFactor);
        // Covering means that the tighter side matches the window exactly while the other may
        // stick out. A smaller ratio below 1 would leave a bare strip, one above 1 would crop
        // needlessly.
        Assert.Equal(1, MathF.Min(picture.Width / width, picture.Height / height), 3);
        // The preview follows the height alone at 16:9: 720 gives 1280, wider than the 960 window.
        Assert.Equal((height * 16 / 9, height), (preview.Width, preview.Height));
    }

    [Fact]
    public void The_ambience_stands_in_for_the_music_and_the_loader_mutes_without_touching_the_switches()
    {
        var settings = GameSettingsService.Instance;
        Assert.Equal((true, true, false), Audible());

        settings.Music = false;
        Assert.Equal((false, true, true), Audible());
        LoaderScene.Show();
        // The ambience stays audible because the loader silences only the effects here; the
        // switches themselves still read as the player set them, as the next step shows.
        Assert.Equal((false, false, true), Audible());
        LoaderScene.Hide();
        settings.Sounds = false;
        Assert.Equal((false, false, false), Audible());

        settings.FpsMax = true;
        Assert.Equal((120, 2f), (Frame.TargetRate, settings.FpsFactor));
        Game.Relaunch(isKilled: true);
        // Asks for Instance again, since the variable above belongs to the run that was killed.
        // All three settings must have been stored.
        Assert.True(GameSettingsService.Instance is { Music: false, Sounds: false, FpsMax: true });

        static (bool, bool, bool) Audible() => (IsOn("MusicVol"), IsOn("SFXVol"), IsOn("AmbienceVol"));
        static bool IsOn(string group) => Mixer.Main.GetLevel(group) > Mixer.Silence;
    }

    [Fact]
    public void Views_are_destroyed_between_frames_and_a_queued_destruction_does_not_outlive_a_clean_up()
    {
        var views = ViewService.Instance;
        // Starts the numbering afresh, so that the ids in the expected calls are 0 and 1.
        views.Cleanup();
        var (first, second) = (Create(), Create());
        // The first view asks for the second's destruction from within its own Cleanup, while the
        // queue is being worked through.
        views.GetView<StubView>(first)!.TakesAlong = second;

        views.DestroyView(first);
        views.DestroyView(first);
        // DestroyView only queues, so the view can still be found until the next frame; queuing it
        // twice cleans it up once.
        Assert.NotNull(views.GetView(first));
        Game.Step();
        AssertCalls("cleanup 0, cleanup 1");

        views.DestroyView(first);
        views.Cleanup();
        // The new view gets the id that was queued for destruction. Were the queue to survive
        // Cleanup, the next frame would destroy this view instead of updating it.
        Assert.Equal(first, Create());
        Game.Step();
        AssertCalls("update 0");

        int Create() => views.Create(id => new StubView(id, Calls), init: true);
    }

    [Fact]
    public void A_periodic_task_catches_up_in_one_call_and_never_fires_without_a_period()
    {
        var now = NetworkService.Instance.ServerTime;
        var task = new TaskPeriod(10, now, periods => Calls.Add($"{periods} periods"));
        SchedulerService.Instance.NewTask(task);
        SchedulerService.Instance.NewTask(new TaskPeriod(0, now, _ => Calls.Add("no period")));
        SchedulerService.Instance.NewTask(new TaskOnce(now + 30, () => Calls.Add("once")));

        Game.Skip(TimeSpan.FromSeconds(5));
        AssertCalls("");
        Game.Skip(TimeSpan.FromSeconds(40));
        Game.Step();

        // After 45 s four periods of 10 s are complete and are reported in one call. The next is
        // due at now + 50, counted from the start time and not from the late call.
        AssertCalls("4 periods, once");
        Assert.Equal(now + 50 - NetworkService.Instance.ServerTime, task.GetTimeLeft());
    }

    private sealed class StubView(int id, List<string> calls) : View(id)
    {
        /// <summary>
        /// The default of -1 is the id of no view, so a Cleanup without a companion asks for
        /// nothing.
        /// </summary>
        public int TakesAlong { get; set; } = -1;

        public override void Init() { }

        public override void Update(float dt) => calls.Add($"update {Id}");

        public override void Cleanup()
        {
            calls.Add($"cleanup {Id}");
            ViewService.Instance.DestroyView(TakesAlong);
        }
    }
}
