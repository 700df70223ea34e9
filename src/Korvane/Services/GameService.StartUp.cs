/*
 * Runs the start-up as a chain of callbacks, where each step starts the next only once its own
 * answer has arrived: server address, sign-in, map data, player state, then a scene.
 * OnUserDataLoaded decides whether the game opens at all, and OpenGame chooses between the
 * tutorial and the base. The loader screen goes away only at the end of the base's branch.
 */
using Korvane.Meta;
using static Korvane.Services.Network.NetworkRequestErrorProcessingTypes;

namespace Korvane.Services;

public sealed partial class GameService
{
    /// <summary>Finds the server, signs in, fetches the player's state, and opens the base or the tutorial.</summary>
    public void Start() => NetworkService.Instance.GetServerUrl(OnServerUrl);

    private static void OnServerUrl() => AuthenticationService.Instance.Authentication(resend: false, OnAuthenticated);

    private static void OnAuthenticated()
    {
        StaticDataService.Instance.MapsService.OnMapsDataInit();
        NetworkService.Instance.Initialize(OnUserDataLoaded);
    }

    private static NetworkRequestErrorProcessingTypes OnUserDataLoaded(INetworkResponse response)
    {
        GameApplication.Instance.SendOpenAppEvent();
        // Tested before the error, so the new-version notice appears even when the request failed.
        // On any other error neither branch runs and no scene opens from here.
        if (NetworkService.Instance.NeedUpdateApplicationFromStore)
            GameApplication.ShowNewVersion();
        else if (response.Error == ErrorType.Ok)
            OpenGame(response.DataAsJson);
        return ErrorMissed;
    }

    private static void OpenGame(JsonObject answer)
    {
        // A missing key gives null, which also fails this test, so the restart is not ended
        // without an account.
        if (answer["player_state"] is not JsonObject)
            throw new InvalidDataException("The server sent no account.");

        GameApplication.Instance.EndRestart();
        if (TutorialService.Instance.IsTutorial)
            RestartTutorialAct();
        else
            LoadMetaScene();
    }

    // An act that was left half done starts over; the answer brings the player's state as it was at the act's start.
    private static void RestartTutorialAct()
    {
        PlayerStateService.Instance.Cleanup();
        NetworkService.Instance.TutorialResetActRequest(response =>
        {
            // StartFirstTutorialAct returning false means no act was started, so the base opens
            // instead.
            if (response.Error == ErrorType.Ok && !TutorialService.Instance.StartFirstTutorialAct())
                LoadMetaScene();
            return ErrorMissed;
        });
    }

    private static void LoadMetaScene() => GameApplication.LoadScene(new MetaScene(), OnMetaSceneLoaded);

    private static void OnMetaSceneLoaded(IScene scene)
    {
        TutorialService.Instance.MetaSceneLoaded();
        // The result is ignored; the loader stays up until this callback runs.
        UserTasksService.Instance.UpdateTasks(_ =>
        {
            LoaderScene.Hide();
            scene.OnLoadingComplete();
        });
    }
}
