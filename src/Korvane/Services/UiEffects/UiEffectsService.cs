namespace Korvane.Services;

/// <summary>Flies reward icons to their counters, and floats short texts over points of the scene.</summary>
public sealed class UiEffectsService(UiLayout layout) : Service<UiEffectsService>
{
    private const int ExperienceIconCount = 10;

    /// <summary>Reputation takes this share of the usual time, because the tasks window is locked until it has landed.</summary>
    private const float ReputationPace = 0.22f;

    private readonly List<UiEffectView> _views = [];
    private readonly List<UiEffectView> _finishedViews = [];
    private ItemVisualSettings? _experienceSettings;

    // Screen points, which the base HUD writes.
    public Vector3 PlayerAvatarPosition { get; set; }
    public Vector3 FuelPosition { get; set; }
    public Vector3 SoftCurrencyPosition { get; set; }
    public Vector3 HardCurrencyPosition { get; set; }

    private static MetaVisualSettings Settings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    public void Update(float dt)
    {
        foreach (var view in _finishedViews)
            RemoveFlyObject(view);
        _finishedViews.Clear();

        foreach (var view in _views)
            view.Update(dt);
    }

    public void AddFlyingObjects(
        Sprite? icon, float value, Vector3 from, Vector3 to, UiEvents eventType, UiEvents eventProgressType) =>
        AddFlyingObjects(icon, value, 1, from, to, eventType, eventProgressType, null);

    /// <summary>Sends icons that share a value between two screen points. Only the first of them plays the sound.</summary>
    /// <param name="pace">The share of the usual time that they take.</param>
    public void AddFlyingObjects(
        Sprite? icon, float value, int count, Vector3 from, Vector3 to,
        UiEvents eventType, UiEvents eventProgressType, string? sound, float pace = 1)
    {
        for (var i = 0; i < count; i++)
        {
            Play(new FlyingObjectView(layout.EffectsContainer, icon, from, to, value / count, eventProgressType)
            {
                OnComplete = OnFlyingComplete,
                Sound = i == 0 ? sound : null,
                Pace = pace,
            });
        }

        var longest = Settings.CollectEffectDropDelay.Y + Settings.CollectEffectWaitDelay.Y + Settings.CollectEffectFlyDelay.Y;
        UiNotificationService.Instance.NotificationCenter.PostNotification(
            eventType, new UiPredictData(value, count, pace * longest));
    }

    /// <summary>Flies the experience of the work just finished from the tower's place in the world to the avatar.</summary>
    public void TowerUpgradeComplete(int towerId, Vector3 position)
    {
        if (PlayerStateService.Instance.UserTowersService.TowerForId(towerId) is not { } tower)
            return;

        var record = tower.GetStaticData();
        var experience = record.LevelingParameters is { Level: >= 2 }
            ? tower.GetPrevStaticData().UpgradingParameters?.Experience
            : record.ConstructionParameters?.Experience;
        AddFlyingObjects(
            _experienceSettings?.IconRequirement, experience ?? 0, ExperienceIconCount, OnScreen(position), PlayerAvatarPosition,
            UiEvents.PredictXp, UiEvents.PredictXpProgress, SoundsService.SoundsLayout.CollectExpSound);
    }

    /// <summary>Flies coins from a place in the world to their plate.</summary>
    public void SoftCollectComplete(Vector3 position, float value) => AddFlyingObjects(
        IconOf(StaticItems.CurrencySoft), value, Settings.CollectEffectCount, OnScreen(position), SoftCurrencyPosition,
        UiEvents.PredictSoft, UiEvents.PredictSoftProgress, SoundsService.SoundsLayout.CollectSoftSound);

    /// <summary>Flies reputation between two screen points.</summary>
    public void ReputationCollectComplete(Vector3 from, Vector3 to, float value) => AddFlyingObjects(
        IconOf(StaticItems.Reputation), value, Settings.CollectEffectCount, from, to,
        UiEvents.PredictReputation, UiEvents.PredictReputationProgress, SoundsService.SoundsLayout.CollectTaskSound,
        ReputationPace);

    public void ShowTooltipText(Vector3 position, string text) =>
        Play(new TextTooltipView(layout.EffectsContainer, position, text) { OnComplete = OnTooltipComplete });

    public void RemoveFlyObject(UiEffectView view)
    {
        _views.Remove(view);
        view.Cleanup();
    }

    protected override bool InitImpl()
    {
        // Without the asset the experience flies with no icon.
        ResourceManager.Load<ItemVisualSettings>(ResourcesList.ExperienceSettings);
        _experienceSettings = ResourceManager.FindSettings<ItemVisualSettings>(ResourcesList.ExperienceSettings);
        return true;
    }

    protected override void CleanupImpl()
    {
        foreach (var view in _views)
            Log.Guard(view.Cleanup);
        _views.Clear();
        _finishedViews.Clear();
    }

    private static Vector3 OnScreen(Vector3 position) => Camera.Main?.WorldToScreen(position) ?? Vector3.Zero;

    private static Sprite? IconOf(string itemId) =>
        StaticDataService.Instance.ItemsService.ItemForId(itemId)?.VisualParameters?.VisualSettings?.IconRequirement;

    private void Play(UiEffectView view)
    {
        view.Init();
        _views.Add(view);
    }

    private void OnFlyingComplete(FlyingObjectView view, UiEvents eventType)
    {
        _finishedViews.Add(view);
        UiNotificationService.Instance.NotificationCenter.PostNotification(eventType, new UiPredictProgressData(view.Value));
        SoundsService.PlaySound(view.Sound);
    }

    private void OnTooltipComplete(TextTooltipView view) => _finishedViews.Add(view);
}
