using System.Collections;

namespace Korvane.Application;

public sealed partial class GameApplication
{
    private bool _hasLeftScene;
    private bool _hasSceneBegun;
    private int _switchesAsked;
    private int _switchesEnded;
    private Job? _emptying;

    /// <summary>During a switch this is still the old scene, already destroyed.</summary>
    public IScene? CurrentScene { get; private set; }

    /// <summary>
    /// True from the call for a restart until the server has sent the account again. Meanwhile no service or scene is
    /// updated, no scene is loaded, and the server hears only from the start-up chain.
    /// </summary>
    public bool IsRestarting { get; private set; }

    /// <summary>Leaves the current scene inside this call, unless another switch is running: then after that one.</summary>
    public static void LoadScene(IScene scene, Action<IScene>? callback = null)
    {
        if (Instance is not { IsRestarting: false } application)
            return;

        var load = application.StartJob(application.InTurn(application.LoadSceneJob(scene, callback)));
        application.StartJob(application.ShowFailureOf(load));
    }

    /// <summary>Restarts the game from the routing document. The services are emptied, but not initialised again.</summary>
    public void ReInit()
    {
        IsRestarting = true;

        // The queue goes first, so that no answer acts on a game that is on its way out.
        NetworkService.Instance.Cleanup();
        OpponentSearch.Abandon();
        LoaderRequest.Hide();
        LoaderScene.Show();
        LoaderScene.ShowRandomHints();
        if (_emptying is not { IsDone: false })
            _emptying = StartJob(InTurn(RestartJob()));
    }

    /// <summary>The services are filled again.</summary>
    internal void EndRestart()
    {
        IsRestarting = false;

        // Whoever showed this loader meanwhile has had its request dropped, and will never hide it.
        LoaderRequest.Hide();
    }

    private IEnumerator InTurn(IEnumerator job)
    {
        var turn = _switchesAsked++;
        while (_switchesEnded != turn)
            yield return null;

        try
        {
            yield return job;
        }
        finally
        {
            _switchesEnded++;
        }
    }

    private IEnumerator LoadSceneJob(IScene scene, Action<IScene>? callback)
    {
        yield return UnloadCurrentScene();
        if (IsRestarting)
            yield break;

        yield return scene.Load();
        yield return Loading.Tidy();

        CurrentScene = scene;
        _hasLeftScene = _hasSceneBegun = false;
        scene.OnInit();
        _hasSceneBegun = true;
        if (!IsRestarting)
            callback?.Invoke(scene);
    }

    private IEnumerator ShowFailureOf(Job load)
    {
        yield return load;
        if (load.Failure is { } failure && !IsRestarting)
            ShowError(LocalizationService.StringWithKey("load_fault_title"), failure.Message);
    }

    private IEnumerator RestartJob()
    {
        yield return DestroyCurrentSceneJob();
        GameService.Instance.Cleanup();
        GameService.Instance.Start();
    }

    private IEnumerator DestroyCurrentSceneJob()
    {
        yield return UnloadCurrentScene();
        CurrentScene = null;
    }

    // A job of its own, so that a scene which fails on its way out does not keep the next one from loading.
    private Job? UnloadCurrentScene() => LeaveCurrentScene() is { } left ? StartJob(left.Unload()) : null;

    /// <summary>Returns the scene left; null when there is none or it was left before.</summary>
    private IScene? LeaveCurrentScene()
    {
        if (CurrentScene is not { } scene || _hasLeftScene)
            return null;

        _hasLeftScene = true;
        Log.Guard(scene.OnCleanup);
        Log.Guard(scene.OnDestroy);
        return scene;
    }
}
