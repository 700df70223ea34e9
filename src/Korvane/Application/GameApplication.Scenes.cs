using System.Collections;

namespace Korvane.Application;

public sealed partial class GameApplication
{
    private bool _hasLeftScene;
    private int _switchesAsked;
    private int _switchesEnded;

    /// <summary>During a switch this is still the old scene, already destroyed.</summary>
    public IScene? CurrentScene { get; private set; }

    /// <summary>Leaves the current scene inside this call, unless another switch is running: then after that one.</summary>
    public static void LoadScene(IScene scene, Action<IScene>? callback = null) =>
        Instance.StartJob(Instance.InTurn(Instance.LoadSceneJob(scene, callback)));

    /// <summary>Restarts the game from the routing document. The services are emptied, but not initialised again.</summary>
    public void ReInit()
    {
        _loaderOpponentSearch?.Abandon();
        ShowLoader();
        LoaderScene.ShowRandomHints();
        StartJob(InTurn(RestartJob(hadToWait: _switchesEnded != _switchesAsked)));
    }

    // A refused request leaves its loader up, and that would block the restarted game.
    private static void ShowLoader()
    {
        LoaderRequest.Hide();
        LoaderScene.Show();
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
        yield return scene.Load();

        (CurrentScene, _hasLeftScene) = (scene, false);
        scene.OnInit();
        callback?.Invoke(scene);
    }

    private IEnumerator RestartJob(bool hadToWait)
    {
        // The switch that ran meanwhile may have closed the loader.
        if (hadToWait)
            ShowLoader();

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
