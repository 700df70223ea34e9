/*
 * Checks the stack of open windows, the queue of tasks that wait to open one, and the tutorial
 * arrow. StubWindow and StubTask write their life cycle into the shared Calls list, and the tests
 * compare that list as text, so the order of the calls matters as much as their presence.
 * AssertCalls covers what was recorded since the previous check. Scheduled tasks join the queue on
 * the next Game.Step, after which ShowNext may start one.
 */
using static Korvane.Views.WindowShowType;

namespace Korvane.Tests.Core;

public sealed class WindowTests : CoreTest
{
    private const string TemplatePath = "Tests/Window";

    /// <summary>
    /// WindowsService builds a window from the template at its prefab path, so the template has to
    /// be registered before the first Open.
    /// </summary>
    public WindowTests() => Assets.Library.AddTemplate(TemplatePath, () => new UiObject().With(new UiGroup()));

    private static WindowsService Windows => WindowsService.Instance;

    [Fact]
    public void A_covering_window_hides_those_down_to_the_last_covering_one_until_it_closes()
    {
        Open("a", Default);
        Open("b", HidePreview);
        AssertCalls("show a, hide a, show b");
        var beneath = Open("c", Default);
        var top = Open("d", HidePreview);
        // Window d hides c and b but reports nothing for a, which b had already hidden.
        AssertCalls("show c, hide c, hide b, show d");
        Assert.False(beneath.Layout.Owner.Active);
        // Hidden windows still count as open, and the previous window is the hidden c.
        Assert.Equal((4, beneath), (Windows.WindowsCount, Windows.GetPrevWindow()));

        Windows.HideWindow(top);
        // Hiding a closed window again does nothing, so the calls below appear once. The return
        // stops at b, which covers a.
        Windows.HideWindow(top);
        AssertCalls("hide d, cleanup d, show c, show b");
        // The closed window's sorting order is free again and goes to the next window.
        Assert.Equal(top.SortingOrder, Open("e", Default).SortingOrder);
    }

    [Fact]
    public void A_main_window_closes_the_others_and_tells_their_waiters_but_closing_to_the_hud_tells_nobody()
    {
        var first = Open("a", Default);
        first.OnHideEvent += _ => Calls.Add("told");
        Open("b", Default);
        Calls.Clear();

        var main = Open("c", AsMain);
        // Whoever waits on a window is told after it hides and before its cleanup, and the main
        // window shows after the others are gone.
        AssertCalls("hide a, told, cleanup a, hide b, cleanup b, show c");
        Assert.Equal(first.SortingOrder, main.SortingOrder);

        main.OnHideEvent += _ => Calls.Add("told");
        Open("d", Default);
        Windows.CloseToHud();
        // Windows close from the top down here, and the handler on c stays silent.
        AssertCalls("show d, hide d, cleanup d, hide c, cleanup c");
        // Four windows were opened but never more than two together, so two template objects
        // suffice when they are reused.
        Assert.Equal((0, 2), (Windows.WindowsCount, ResourceManager.GameObjects[TemplatePath].Count));
    }

    [Fact]
    public void An_update_that_closes_other_windows_leaves_the_rest_updated_once()
    {
        Open("a", Default).Updated = () => Calls.Add("update a");
        StubWindow[] doomed = [Open("b", Default), Open("c", Default), Open("d", Default)];
        doomed[0].Updated = () => Calls.Add("update b");
        // The list of windows shrinks while it is being updated. Window d closes b, c and itself,
        // so b must not get its turn, and a must neither be skipped nor updated twice.
        doomed[2].Updated = () => Array.ForEach(doomed, Windows.HideWindow);

        Game.Step();

        Assert.Equal(["update a"], Calls.Where(call => call.StartsWith("update")));
    }

    [Fact]
    public void Queued_windows_run_one_at_a_time_by_priority_while_nothing_is_open()
    {
        var late = new StubTask(11, Calls);
        var early = new StubTask(10, Calls);
        Array.ForEach([late, early, new StubTask(0, Calls) { Ready = false }], task => Windows.ScheduleWindow(task));
        // A scheduled task is not in the queue until a step has passed.
        Assert.False(Windows.HasTaskForId(late.Id) || ShowNext());

        Game.Step();
        // The lowest priority number goes first, but the task with 0 is not ready and is passed
        // over, so 10 runs before 11.
        Assert.True(ShowNext());
        Assert.False(ShowNext());
        early.Done(true);
        var window = Open("a", Default);
        // The task is done, yet an open window holds the queue up just as a running task does.
        Assert.False(ShowNext());
        AssertCalls("run 10, show a, destroy 10");

        Windows.HideWindow(window);
        Game.Step();
        Assert.True(ShowNext() && late.IsRun);
        Assert.False(Windows.HasTaskForId(early.Id));
    }

    [Fact]
    public void A_task_cut_short_by_a_restart_does_not_block_the_queue()
    {
        Windows.ScheduleWindow(new StubTask(1, Calls));
        Game.Step();
        ShowNext();

        // The running task was never reported done. Cleanup has to destroy it, or it would keep
        // the second one waiting.
        Windows.Cleanup();
        Windows.ScheduleWindow(new StubTask(2, Calls));
        Game.Step();
        ShowNext();

        AssertCalls("run 1, destroy 1, run 2");
    }

    [Fact]
    public void The_tutorial_arrow_follows_its_target_until_it_is_hidden()
    {
        var target = Place(Align.Left, new Button()).Element;
        Windows.ShowTutorialCursor(target, TutorialCursorType.Arrow);
        // The target moves after the arrow was shown, so a position taken once would fail the
        // check below.
        target.Pinned(Align.Right);
        Game.Step();

        Assert.True(Game.Ui.TutorialArrow.Active && Vector3.Distance(target.Position, Game.Ui.TutorialArrow.Position) < 0.1f);
        Windows.HideTutorialCursor();
        Assert.False(Game.Ui.TutorialArrow.Active);
    }

    private static bool ShowNext() => Windows.ShowNextWindow(WindowQueueTaskTypes.ShowInMetaScene);

    /// <summary>
    /// The name and the list reach OnInit as args[0] and args[1], and the order must match there.
    /// </summary>
    private StubWindow Open(string name, WindowShowType type) => Windows.ShowWindow<StubWindow>(type, name, Calls);

    private sealed class StubWindow : WindowView<UiGroup>
    {
        /// <summary>
        /// Does nothing until OnInit puts in the recorder that knows the window's name.
        /// </summary>
        private Action<string> _record = _ => { };

        public Action? Updated { get; set; }

        protected override string GetPrefabPath() => TemplatePath;

        protected override void OnInit(SceneObject template, object?[] args) =>
            _record = call => ((List<string>)args[1]!).Add($"{call} {args[0]}");

        protected override void OnShow()
        {
            base.OnShow();
            _record("show");
        }

        protected override void OnUpdate(float dt) => Updated?.Invoke();

        protected override void OnHide()
        {
            base.OnHide();
            _record("hide");
        }

        protected override void OnCleanup() => _record("cleanup");
    }

    /// <summary>
    /// Running it only records the run. It stays the running task until a test calls Done or the
    /// service is cleaned up.
    /// </summary>
    private sealed class StubTask(int priority, List<string> calls)
        : WindowQueueTask(priority, WindowQueueTaskTypes.ShowInMetaScene)
    {
        public bool Ready { get; init; } = true;

        protected override bool CanRunImpl() => Ready;

        protected override void RunImpl() => calls.Add($"run {Priority}");

        protected override void DestroyImpl() => calls.Add($"destroy {Priority}");
    }
}
