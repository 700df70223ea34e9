/*
 * Loads the player's base, drives its view frame by frame and gives its assets back at the end.
 * Load brings in the base scene, adds the scene of the player's current map, and only then
 * preloads visual settings and fills the pools. The operation being waited for is kept in
 * _asyncOperation, from which Percent reads. OnUpdate either starts a sync with the server or
 * updates the view, and OnDestroy cleans up the view before it takes away the settings and pools.
 */
using System.Collections;
using Korvane.Meta.Views;
using Korvane.Play.Views;

namespace Korvane.Meta;

/// <summary>One stay in the player's base.</summary>
public sealed class MetaScene : IScene
{
    public const string SceneName = "Scenes/meta";
    public const string EmptySceneName = "empty";

    /// <summary>The preference that counts the visits to the base, by which offers pace themselves.</summary>
    public const string MetaSceneShowCounterKey = "MetaSceneShowCounterKey";

    /// <summary>
    /// Chosen once, at construction: if the tutorial ends during this stay, the tutorial view
    /// remains until a new MetaScene is made.
    /// </summary>
    private readonly MetaView _view = TutorialService.Instance.IsTutorial ? new MetaTutorialView() : new MetaView();
    /// <summary>
    /// Set at the very end of Load and cleared at the end of Unload, so a repeated Load in between
    /// returns at once.
    /// </summary>
    private bool _isLoad;
    private Scene? _scene;
    private SceneOperation? _asyncOperation;

    public IMetaView MetaView => _view;

    /// <summary>
    /// Follows the latest operation alone, not the whole load, so it starts over when the map's
    /// operation replaces that of the base scene. It is 0 before the first.
    /// </summary>
    public float Percent => _asyncOperation?.Progress ?? 0;

    public IEnumerator Load()
    {
        if (_isLoad)
            yield break;

        Log.Info("MetaScene.Load: load meta scene...");
        var started = Clock.UtcNow.Ticks;
        // Stored as well as yielded, so that Percent can read the progress while the coroutine
        // waits.
        yield return _asyncOperation = SceneLoader.Load(SceneName);

        var mapId = PlayerStateService.Instance.UserLevelService.MapId;
        if (StaticDataService.Instance.MapsService.MapSceneForMapId(mapId) is { } map)
            yield return _asyncOperation = SceneLoader.Load(map, additive: true);
        else
            Log.Error($"MetaScene.Load: map {mapId} has no scene");

        // Sound stays ignored through all the preloading and pool filling below. No yield lies
        // between here and the reset, so both happen in one step of the coroutine.
        SoundPlayer.IgnoreAll = true;
        _scene = SceneLoader.ActiveScene;
        // Must come before FillPools, which skips a template that has no pool yet.
        PreloadBaseAndWindows();
        FillPools();
        // The time covers the scenes, the preload of base and windows and the pools, but not the
        // three preloads that follow.
        Log.Info($"MetaScene.Load: - done ({(float)((Clock.UtcNow.Ticks - started) * TimeUtils.Ticks2Ms)} ms)");

        StaticDataService.Instance.ConsumablesService.PreloadVisualSettings();
        EffectService.Instance.PreloadVisualSettings();
        FxService.Instance.PreloadMetaFxs();
        SoundPlayer.IgnoreAll = false;

        _isLoad = true;
        // Counts completed loads only; a call that _isLoad turned away has left earlier.
        Preferences.SetInt(MetaSceneShowCounterKey, Preferences.GetInt(MetaSceneShowCounterKey) + 1);
    }

    public IEnumerator Unload()
    {
        if (_scene is null || !SceneLoader.Loaded.Contains(_scene))
            yield break;

        // The empty scene is started without being waited for; only the unloading of the base is
        // awaited and shown by Percent.
        SceneLoader.Load(EmptySceneName);
        yield return _asyncOperation = SceneLoader.Unload(_scene.Name);
        _isLoad = false;
    }

    public void OnInit() => _view.Init();

    public void OnUpdate(float dt)
    {
        var application = GameApplication.Instance;
        if (application.sendAppOpen)
        {
            // Lowered before the call, so that one request is handled once and a request raised
            // during the call survives.
            application.sendAppOpen = false;
            application.SendOpenAppEvent();
        }

        if (application.needReload)
        {
            application.needReload = false;
            // The view skips its update in the frame that starts the sync.
            Synchronise();
        }
        else
        {
            _view.Update(dt);
        }
    }

    public void OnCleanup() { }

    public void OnDestroy()
    {
        // The view goes first, since its objects still depend on the settings and pools removed
        // below.
        Log.Guard(_view.Cleanup);
        FxService.Instance.Cleanup();
        UnloadVisualSettings();
        ClearPools(ResourcesList.MetaUi);
        ClearPools(ResourcesList.MetaPrefabs);
        ClearPools(ResourcesList.MetaPerks);
    }

    public void OnLoadingComplete() => _view.OnLoadingComplete();

    public void PlayMusic() => _view.SetMusic(true);

    public void StopMusic() => _view.SetMusic(false);

    /// <summary>Makes now what windows need by the handful, so that they open without a stutter.</summary>
    public void FillPools()
    {
        // The numbers are stock levels per template, not totals: with four perk templates, the
        // loop below asks for 6 of each, 24 in all.
        FillPool(ResourcesList.UiHelicopterNormalItem, 5);
        FillPool(ResourcesList.UiHelicopterConstructionItem, 5);
        FillPool(ResourcesList.UiTaskSlotItem, 3);
        FillPool(ResourcesList.UiFlyingObjectPrefab, 10);
        foreach (var path in ResourcesList.MetaPerks)
            FillPool(path, 6);
    }

    public void ClearPools(IEnumerable<string> keys)
    {
        foreach (var key in keys)
            VisualAssets.ClearPool(key);
    }

    // A template without a pool has been reported by the preload.
    private static void FillPool(string path, int count) =>
        ResourceManager.GameObjects.GetValueOrDefault(path)?.FillIfNeed(count);

    private static void Synchronise()
    {
        LoaderRequest.Show();
        NetworkService.Instance.Sync(static response =>
        {
            // Hide is handed on as a callback, so it is ReloadIfInDoubt that decides when the
            // loader closes, not the arrival of the response.
            NetworkService.Instance.ReloadIfInDoubt(response, LoaderRequest.Hide);
            return NetworkRequestErrorProcessingTypes.ErrorProcessed;
        });
    }

    private static void PreloadBaseAndWindows()
    {
        var player = PlayerStateService.Instance;
        var catalogues = StaticDataService.Instance;
        player.UserHelicoptersService.PreloadVisualSettings();
        player.UserTowersService.PreloadVisualSettings();
        player.UserBuildingsService.PreloadVisualSettings();
        catalogues.DwellingsService.PreloadVisualSettings();
        player.UserBlocksService.PreloadVisualSettings();

        ResourceManager.Load<Template>(ResourcesList.MetaUi);
        ResourceManager.Load<Sprite>(ResourcesList.MetaSprites);
        ResourceManager.Load<Template>(ResourcesList.MetaPrefabs);
        catalogues.TasksService.PreloadVisualSettings();
        catalogues.AvatarService.PreloadResources();
        ResourceManager.Load<Sprite>(ResourcesList.DialoguesSprites);
        ResourceManager.Load<Template>(ResourcesList.MetaPerks);
        catalogues.DifficultyService.PreloadVisualSettings();
        catalogues.LeaguesService.PreloadVisualSettings();
        catalogues.PerksTreeService.PreloadVisualSettings();
    }

    /// <summary>
    /// Counterpart of each PreloadVisualSettings call in PreloadBaseAndWindows and in Load, which
    /// itself preloads consumables and effects. A service added there needs its line here.
    /// </summary>
    private static void UnloadVisualSettings()
    {
        var player = PlayerStateService.Instance;
        var catalogues = StaticDataService.Instance;
        player.UserHelicoptersService.UnloadVisualSettings();
        player.UserTowersService.UnloadVisualSettings();
        player.UserBuildingsService.UnloadVisualSettings();
        catalogues.DwellingsService.UnloadVisualSettings();
        catalogues.TasksService.UnloadVisualSettings();
        player.UserBlocksService.UnloadVisualSettings();
        catalogues.DifficultyService.UnloadVisualSettings();
        catalogues.LeaguesService.UnloadVisualSettings();
        catalogues.PerksTreeService.UnloadVisualSettings();
        catalogues.ConsumablesService.UnloadVisualSettings();
        EffectService.Instance.UnloadVisualSettings();
    }
}
