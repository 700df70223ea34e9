using System.Collections;
using Korvane.Meta;
using Korvane.Play.Battles;
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Play;

/// <summary>Loads the map of the current battle and runs its systems. One scene serves one battle.</summary>
public sealed class PlayScene : IScene
{
    public const string SceneName = "Scenes/play";

    private readonly EntityIdGenerator _entityIdGenerator = new();
    private Feature? _model;
    private PlayLayout? _playLayout;
    private SceneOperation? _asyncOperation;
    private int _mapId;
    private bool _isLoad;
    private bool _isInit;

    /// <summary>The stage on which windows show models during the battle.</summary>
    public RenderObjectLayout? RenderObject { get; private set; }

    public float Percent => _asyncOperation?.Progress ?? 0;

    public IEnumerator Load()
    {
        if (_isLoad)
            yield break;

        yield return _asyncOperation = SceneLoader.Load(SceneName);

        // Kept, because the current battle can be the next one by the time this scene is destroyed.
        _mapId = World.BattleData.MapId;
        if (World.Maps.MapSceneForMapId(_mapId) is not { Length: > 0 } mapScene)
        {
            BattleErrors.Show($"Map {_mapId} has no scene.");
            yield break;
        }

        yield return _asyncOperation = SceneLoader.Load(mapScene, additive: true);

        SoundPlayer.IgnoreAll = true;
        try
        {
            Preload();
        }
        finally
        {
            SoundPlayer.IgnoreAll = false;
        }

        yield return Loading.Break();
        StockTowerModels();
        _isLoad = true;
    }

    public IEnumerator Unload()
    {
        yield return _asyncOperation = SceneLoader.Unload(SceneName);
        _isLoad = false;
    }

    public void OnInit()
    {
        if (!_isLoad)
            return;

        _playLayout = SceneLoader.Find<PlayLayout>() ?? throw new InvalidOperationException($"{SceneName} has no layout.");
        RenderObject = _playLayout.ObjectRender;

        var windows = WindowsService.Instance;
        _model = TutorialService.Instance.IsTutorial
            ? new PlayTutorialModel(_playLayout, windows.SetHud<BattleHudTutorialView>(), _entityIdGenerator)
            : new PlayModel(_playLayout, windows.SetHud<BattleHudView>(), _entityIdGenerator);
        if (Camera.Main is { } camera && SceneLoader.Find<HighlightLayout>() is { } highlight)
            HighlightService.Instance.SetRenderContext(camera, highlight);

        _model.Initialize();
        _isInit = true;
    }

    public void OnUpdate(float dt)
    {
        if (!_isInit || _model is not { } model)
            return;

        model.Execute();
        model.Cleanup();
    }

    /// <summary>Returns to the base. The loader stays up until the tasks have caught up with the battle.</summary>
    public void OnGameEnd()
    {
        if (!_isInit)
            return;

        _isInit = false;
        LoaderScene.Show();
        LoaderScene.ShowRandomHints();
        GameApplication.LoadScene(new MetaScene(), scene => UserTasksService.Instance.UpdateTasks(_ =>
        {
            LoaderScene.Hide();
            scene.OnLoadingComplete();
        }));
    }

    public void OnDestroy()
    {
        _isInit = false;
        if (_model is { } model)
        {
            // Guarded: a set-up that failed half-way must not leave its entities to the next battle.
            Log.Guard(model.TearDown);
            model.DeactivateReactiveSystems();
            model.Cleanup();
            model.ClearReactiveSystems();
            _model = null;
        }

        foreach (var context in Contexts.sharedInstance.allContexts)
        {
            context.RemoveAllEventHandlers();
            context.Reset();
        }

        ViewService.Instance.Cleanup();
        FxService.Instance.Cleanup();
        HighlightService.Instance.Cleanup();
        EffectService.Instance.Cleanup();
        UnloadVisualSettings();
        ClearPools(ResourcesList.BattleUi);
        ClearPools(ResourcesList.BattleVfx);
    }

    public void OnCleanup() { }

    public void OnLoadingComplete() { }

    public void PlayMusic() => _playLayout?.Music.Active = true;

    public void StopMusic() => _playLayout?.Music.Active = false;

    private static void ClearPools(IEnumerable<string> paths)
    {
        foreach (var path in paths)
            ResourceManager.GameObjects.GetValueOrDefault(path)?.Clear();
    }

    // Left to the systems, they would all be built in the frame that sets the battle up.
    private static void StockTowerModels()
    {
        var catalogue = World.Catalogues.TowersService.Towers;
        List<SceneObject?> models = [];
        foreach (var tower in World.BattleData.EnemyParameters.EnemyTowers.Towers)
        {
            var look = catalogue.GetValueOrDefault(tower.Id)?.VisualParameters?.VisualKey;
            if (ResourceManager.FindSettings<TowerVisualSettings>(look)?.PrefabKey is { } key
                && ResourceManager.GameObjects.GetValueOrDefault(key) is { } pool)
            {
                models.Add(pool.Pop(isActive: false));
            }
        }

        // All are taken before any goes back, so each pool ends up with as many as the battle needs.
        foreach (var model in models)
            ResourceManager.Release(model);
    }

    private void Preload()
    {
        var account = PlayerStateService.Instance;
        account.UserHelicoptersService.PreloadVisualSettings();
        account.UserTowersService.PreloadVisualSettings();
        account.UserBuildingsService.PreloadVisualSettings();
        World.Catalogues.DwellingsService.PreloadVisualSettings();
        World.Maps.PreloadRoadsVisualSettingsForMapIn(_mapId);
        EffectService.Instance.PreloadVisualSettings();
        FxService.Instance.PreloadBattleFxs();

        // The platform compiles each shader as soon as it is known, and this one is first used by a hit.
        Shader.Find(ShaderConstants.Shaders.SurfaceEffect);

        ResourceManager.Load(ResourcesList.BattleUi);
        ResourceManager.Load(ResourcesList.BattleVfx);
        ResourceManager.Load<Sprite>(ResourcesList.BattleSprites);
        ResourceManager.Load<Sprite>(ResourcesList.DialoguesSprites);
    }

    private void UnloadVisualSettings()
    {
        var account = PlayerStateService.Instance;
        EffectService.Instance.UnloadVisualSettings();
        account.UserHelicoptersService.UnloadVisualSettings();
        account.UserTowersService.UnloadVisualSettings();
        account.UserBuildingsService.UnloadVisualSettings();
        World.Catalogues.DwellingsService.UnloadVisualSettings();
        World.Maps.UnloadRoadsVisualSettingsForMapIn(_mapId);
    }
}
