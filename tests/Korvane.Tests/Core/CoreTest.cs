/*
 * Brings a launched game to a known state before a test body runs, and offers the tools to drive
 * it. The constructor lets the game reach its own first scene, replaces that with a StubScene
 * called "first" and empties the log. Stub scenes write to the same Calls list that AssertCalls
 * reads, which is how tests observe the order of events.
 */
using System.Collections;

namespace Korvane.Tests.Core;

/// <summary>A signed-in game on an empty scene, so that no HUD or window of the base takes part.</summary>
public abstract class CoreTest : IDisposable
{
    /// <summary>
    /// Calls is cleared last, because entering "first" writes its own load and init. Game and Calls
    /// are set by their initialisers, which run before this body.
    /// </summary>
    protected CoreTest() => Game.Prepared(_ =>
    {
        Game.WaitUntil(() => App.CurrentScene is not null);
        Game.WaitForAnswers();
        Enter(new("first", Calls));
        WindowsService.Instance.DestroyHud();
        LoaderScene.Hide();
        Calls.Clear();
    });

    protected static GameApplication App => GameApplication.Instance;

    protected TestGame Game { get; } = TestGame.Launched();

    /// <summary>What the test's scenes, windows and views were told, in order.</summary>
    protected List<string> Calls { get; } = [];

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Waits for this very scene object, so a second scene of the same name would not end the wait.
    /// </summary>
    protected void Enter(StubScene scene)
    {
        GameApplication.LoadScene(scene);
        Game.WaitUntil(() => App.CurrentScene == scene);
    }

    /// <summary>
    /// Compares and then empties, so a later check sees only newer entries; an empty string demands
    /// that nothing was called.
    /// </summary>
    protected void AssertCalls(string expected)
    {
        Assert.Equal(expected, string.Join(", ", Calls));
        Calls.Clear();
    }

    /// <summary>Puts a widget of 200 × 100 units on the windows' layer.</summary>
    protected T Place<T>(Align place, T widget) where T : UiBehaviour
    {
        Game.Ui.WindowsContainer.Holding(new UiObject().Sized(200, 100).Pinned(place).With(widget));
        return widget;
    }

    protected sealed class StubScene(string name, List<string> calls) : IScene
    {
        public bool FailsToLoad { get; init; }

        public bool FailsToBegin { get; init; }

        public int Updates { get; private set; }

        public float Percent => 1;

        /// <summary>
        /// Writes its entry before the wait and fails after it, so a broken scene still shows up as
        /// having started to load.
        /// </summary>
        public IEnumerator Load()
        {
            calls.Add($"load {name}");
            yield return Job.Wait(0.2f);
            if (FailsToLoad)
                throw new InvalidOperationException("The scene is broken.");
        }

        public IEnumerator Unload()
        {
            calls.Add($"unload {name}");
            yield return null;
        }

        public void OnInit()
        {
            calls.Add($"init {name}");
            if (FailsToBegin)
                throw new InvalidOperationException("The scene is broken.");
        }

        /// <summary>
        /// Counted rather than logged, as an entry per frame would swamp the expected order.
        /// </summary>
        public void OnUpdate(float dt) => Updates++;

        public void OnCleanup() => calls.Add($"cleanup {name}");

        public void OnDestroy() => calls.Add($"destroy {name}");

        public void OnLoadingComplete() { }

        public void PlayMusic() { }

        public void StopMusic() { }
    }
}
