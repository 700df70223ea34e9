/*
 * Covers the core of the engine: poses and parents, component callbacks, jobs, scene loading,
 * saved preferences and packaged files. Recorder writes its callbacks into a list, and the tests
 * compare that list with the expected order after stepping frames. Scenes are registered as
 * templates in the asset library and then loaded by name, which takes effect over the following
 * steps. The tests on preferences use Restart to end one run and begin another on the same folder.
 */
using System.Collections;
using System.Diagnostics;

namespace Korvane.Engine.Tests;

public sealed class SceneGraphTests : EngineTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void Euler_angles_apply_z_then_x_then_y_and_read_back_in_a_full_turn()
    {
        AssertNear(Vector3.Right, Quaternion.Euler(0, 90, 0).Rotate(Vector3.Forward));
        AssertNear(-Vector3.Up, Quaternion.Euler(90, 0, 0).Rotate(Vector3.Forward));
        // The turn about Z takes right to up, the one about X takes up to forward, and the one
        // about Y takes forward back to right. Another order would end elsewhere.
        AssertNear(Vector3.Right, Quaternion.Euler(90, 90, 90).Rotate(Vector3.Right));
        // Angles read back between 0 and 360, so -20 becomes 340, -160 becomes 200 and -45 becomes
        // 315.
        AssertNear(new(340, 200, 315), Quaternion.Euler(-20, -160, -45).EulerAngles, 0.01f);
        // Looking straight down, yaw and roll turn about the same axis, so many triples fit; the
        // turn is expected in the yaw. Precision is poor here, hence the wider tolerance.
        AssertNear(new(90, 30, 0), Quaternion.Euler(90, 30, 0).EulerAngles, 0.1f);
        AssertNear(new(45, 90, 0), Quaternion.LookAlong(new(1, -1, 0)).EulerAngles, 0.01f);
    }

    [Fact]
    public void Reparenting_keeps_the_local_or_the_world_place()
    {
        var parent = new SceneObject().At(10, 0, 0).Turned(0, 90, 0).Scaled(2);
        var (local, world) = (new SceneObject().At(0, 0, 1), new SceneObject().At(0, 0, 1));

        local.SetParent(parent);
        world.SetParent(parent, keepWorldPlace: true);

        // The local point (0, 0, 1) is doubled, turned to (2, 0, 0) and shifted by 10.
        AssertNear(new(12, 0, 0), local.Position);
        AssertNear(new(0, 0, 1), world.Position);
        AssertNear(Vector3.One, world.WorldScale);

        // The version must change with a parent's move too, so that whoever remembers it notices
        // that the pose is stale.
        var version = local.PoseVersion;
        parent.Position = Vector3.Zero;
        Assert.NotEqual(version, local.PoseVersion);
        AssertNear(new(2, 0, 0), local.Position);
    }

    [Fact]
    public void A_templates_callbacks_wait_for_the_whole_tree_and_follow_its_activity()
    {
        // "built" is recorded before the factory returns, so its place at the head of the list
        // proves that no callback ran during building. The inactive child is created and destroyed
        // with the tree but is never enabled, started or updated.
        var template = new Template("tree", () =>
        {
            var root = new SceneObject().With(new Recorder("a", _calls))
                .Holding(new SceneObject().With(new Recorder("b", _calls)).Inactive());
            _calls.Add("built");
            return root;
        });

        var instance = template.Instantiate();
        Step(2);
        instance.Destroy();
        Step();

        Assert.Equal(
            [
                "built", "a created", "b created", "a enabled", "a start", "a update", "a update",
                "a disabled", "a destroyed", "b destroyed",
            ],
            _calls);
        Assert.False(instance.Exists());
    }

    [Fact]
    public void A_failing_callback_is_logged_and_the_frame_goes_on()
    {
        new SceneObject().With(new Recorder("a", _calls) { Fails = true }).With(new Recorder("b", _calls));

        Step();

        // Taking the error here also keeps it from failing the test at the end.
        Assert.Equal(["a failed"], TakeErrors());
        Assert.Contains("b update", _calls);
    }

    [Fact]
    public void A_job_starts_at_once_runs_nested_routines_and_ends_with_its_object()
    {
        // This recorder gets a list of its own, so its callbacks do not mix with the job's
        // entries.
        var owner = new SceneObject().Add(new Recorder("", []));

        // The job runs up to its first yield inside this call, which is why "inner" is there
        // before any step.
        owner.StartJob(Outer());
        Assert.Equal(["inner"], _calls);
        // The nested routine ends in this frame and the outer one goes on in the same frame,
        // without losing another.
        Step();
        Assert.Equal(["inner", "outer"], _calls);
        // Half a second is 30 frames. After 29 the wait must still hold, and two more leave room
        // for rounding.
        Step(29);
        Assert.Equal(2, _calls.Count);
        Step(2);
        // The job is in its ten-second wait. Ending it early must still run the finally block,
        // which adds "stopped".
        owner.Owner.Active = false;
        Step();
        Assert.Equal(["inner", "outer", "waited", "stopped"], _calls);

        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
                _calls.Add("outer");
                yield return Job.Wait(0.5f);
                _calls.Add("waited");
                yield return Job.Wait(10);
            }
            finally
            {
                _calls.Add("stopped");
            }
        }

        IEnumerator Inner()
        {
            _calls.Add("inner");
            yield return null;
        }
    }

    [Fact]
    public void Loading_a_scene_singly_destroys_all_but_the_survivors()
    {
        Assets.Library.AddTemplate("Scenes/one", () => new SceneObject());
        Assets.Library.AddTemplate("map", () => new SceneObject().With(new Recorder("map", _calls)));
        var (doomed, survivor) = (new SceneObject(), new SceneObject());
        survivor.SurviveSceneChanges();

        // The scene is found without its folder and in another case, and the load is not done
        // before a frame has passed.
        var load = SceneLoader.Load("scenes/ONE");
        Assert.False(load.IsDone);
        Step(2);
        SceneLoader.Load("map", additive: true);
        Step(2);
        // Fetched before the unload, because afterwards it could no longer be found in the scene.
        var map = SceneLoader.Find<Recorder>();
        // Created after the additive load but outside the map, so unloading the map must spare it.
        var bystander = new SceneObject();
        SceneLoader.Unload("map");
        Step();

        Assert.Equal(1, load.Progress);
        Assert.True(doomed.IsDestroyed && map is { IsDestroyed: true });
        Assert.False(survivor.IsDestroyed || bystander.IsDestroyed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_waits_for_its_preparation_and_only_in_lockstep_do_the_frames_wait_too(bool lockstep)
    {
        using var release = new ManualResetEventSlim();
        var (isPrepared, isOver, sequel) = (false, false, new TaskCompletionSource());
        Loading.Lockstep = lockstep;
        // The tag records whether the first preparation had finished at the moment the scene was
        // built.
        Assets.Library.AddTemplate("map", () => new SceneObject { Tag = isPrepared ? "prepared" : "" });
        Assets.Library.AddPreparation("map", () =>
        {
            // In lockstep the steps below block on this wait, and the release comes after them, so
            // an endless wait would never end. 50 milliseconds lets it finish by itself.
            release.Wait(lockstep ? 50 : Timeout.Infinite);
            isPrepared = true;
        });
        // Held back until the end of the test, this preparation proves that the scene does not
        // wait for one with isAwaited off. Its limit of five seconds frees the thread if an
        // assertion fails first.
        Assets.Library.AddPreparation("map", () =>
        {
            sequel.Task.Wait(TimeSpan.FromSeconds(5));
            isOver = true;
        }, isAwaited: false);

        var load = SceneLoader.Load("map");
        Step(2);
        Assert.Equal(lockstep, load.IsDone);

        release.Set();
        // Steps say nothing about background work, so the test waits for the preparation itself
        // before it counts frames again.
        SpinWait.SpinUntil(() => Assets.Library.Prepare("map").IsCompleted);
        Step(2);
        Assert.NotNull(SceneLoader.FindWithTag("prepared"));
        Assert.False(isOver);
        sequel.SetResult();
    }

    [Fact]
    public void Preferences_outlive_a_run_and_a_damaged_file_starts_afresh()
    {
        Preferences.SetInt("count", 3);
        Restart();
        Assert.Equal(3, Preferences.GetInt("count"));

        // JSON cut off in the middle must read as no preferences at all, not stop the start of the
        // next run.
        DataFolder.Write("preferences.json", "{\"count\": "u8);
        Restart();
        Assert.False(Preferences.Has("count"));
    }

    [Fact]
    public async Task A_stalled_disk_keeps_only_the_end_of_the_run_waiting_and_gets_the_last_value()
    {
        // Windows has no mkfifo, so there the test passes without checking anything.
        if (OperatingSystem.IsWindows())
            return;

        // A pipe takes nothing until it is read.
        var path = DataFolder.PathOf("preferences.json.tmp");
        Process.Start("mkfifo", [path]).WaitForExit();
        using var saved = new ManualResetEventSlim();
        // Returns true if all three saves came back while the pipe was still unread. The
        // five-second limit makes a blocking Save fail the test rather than hang it, because the
        // pipe is then read anyway.
        var disk = Task.Run(() =>
        {
            var hasPlayedOn = saved.Wait(TimeSpan.FromSeconds(5));
            File.ReadAllBytes(path);
            return hasPlayedOn;
        });

        for (var count = 1; count <= 3; count++)
        {
            Preferences.SetInt("count", count);
            Preferences.Save();
        }

        // Must come before Restart: the end of the run waits for the write, and the write waits
        // for the reader that this signal starts.
        saved.Set();
        Restart();

        Assert.True(await disk);
        Assert.Equal(3, Preferences.GetInt("count"));
    }

    [Fact]
    public void Packaged_files_ignore_case_and_never_leave_the_content_folder()
    {
        Assert.NotNull(PackagedFiles.ReadText("Pictures/ICONS/Coin.svg"));
        Assert.Null(PackagedFiles.ReadText("../Korvane.Engine.dll"));
        // An absolute path is refused even though it points into the content folder.
        Assert.Null(PackagedFiles.ReadText(Path.Combine(PackagedFiles.Folder, "pictures/icons/coin.svg")));
    }

    /// <summary>
    /// Notes its callbacks under a name in the caller's list, so several recorders can share one
    /// list and show their order.
    /// </summary>
    private sealed class Recorder(string name, List<string> calls) : Behaviour
    {
        public bool Fails { get; init; }

        protected override void OnCreated() => calls.Add($"{name} created");

        protected override void OnEnabled() => calls.Add($"{name} enabled");

        protected override void OnStart() => calls.Add($"{name} start");

        /// <summary>
        /// The throw happens while the argument is evaluated, so a failed update leaves no entry in
        /// the list.
        /// </summary>
        protected override void OnUpdate(float dt) =>
            calls.Add(Fails ? throw new InvalidOperationException($"{name} failed") : $"{name} update");

        protected override void OnDisabled() => calls.Add($"{name} disabled");

        protected override void OnDestroyed() => calls.Add($"{name} destroyed");
    }
}
