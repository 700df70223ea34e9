/*
 * Builds the views of a battle and hands back the id under which each is registered. The methods
 * wrap a constructor call in a lambda and pass it to Create or CreateInitialised, which draw the
 * next id from one shared counter and give it to the lambda. Create registers the view first and
 * calls Init only when the init argument is true, while CreateInitialised calls Init in every case
 * and registers afterwards. The returned id is what GetView and DestroyView take.
 */
using Korvane.Play.Hud;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;
using RoadView = Korvane.Meta.Views.RoadView;

namespace Korvane.Services;

public sealed partial class ViewService
{
    /// <summary>
    /// With init false the view is registered but its Init has not run, and nothing in this service
    /// runs it later, although Update already walks the view.
    /// </summary>
    public int CreateTowerView(
        TowerVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, TowerNotifiers tower, bool init) =>
        Create(id => new TowerView(id, visual, parent, enemy, tower), init);

    public int CreateBuildingView(
        BuildingVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, BuildingNotifiers building, bool init) =>
        Create(id => new BuildingView(id, visual, parent, enemy, building), init);

    public int CreateDwellingView(
        DwellingVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, DwellingNotifiers dwelling, bool init) =>
        Create(id => new DwellingView(id, visual, parent, enemy, dwelling), init);

    public int CreateHealthBarView(SceneObject parent, HealthBarNotifiers notifiers, float offsetY, bool init) =>
        Create(id => new HealthBarView(id, parent, notifiers, offsetY), init);

    public int CreateHealthBarDwellingView(SceneObject parent, HealthBarDwellingNotifiers notifiers, float offsetY, bool init) =>
        Create(id => new HealthBarDwellingView(id, parent, notifiers, offsetY), init);

    public int CreateTargetTutorialView(SceneObject parent, TargetTutorialNotifiers notifiers, bool init) =>
        Create(id => new TargetTutorialView(id, parent, notifiers), init);

    public int CreateEnemyDetectView(SceneObject parent, EnemyDetectNorifiers notifiers, bool init) =>
        Create(id => new EnemyDetectView(id, parent, notifiers), init);

    public int CreateCameraTargetView(SceneObject parent, PositionChangedNotifier notifier, bool init) =>
        Create(id => new CameraTargetView(id, parent, notifier), init);

    public int CreateEffectIconView(Sprite? icon, Color color, float duration, SceneObject parent, bool init) =>
        Create(id => new EffectIconView(id, icon, color, duration, parent), init);

    public int CreatePassiveIconView(Sprite? icon, SceneObject? parent, bool init) =>
        Create(id => new PassiveEffectIconView(id, icon, parent), init);

    /// <summary>
    /// Init runs before registration here, so GetView finds nothing under this id while Init is
    /// running, and an Init that throws leaves no entry although the id is used up.
    /// </summary>
    public int CreateAbilityView(AbilityLayout layout) => CreateInitialised(id => new AbilityView(id, layout));

    public int CreateEnergyView(IReadOnlyList<EnergySlotLayout> slots) => CreateInitialised(id => new EnergyView(id, slots));

    public int CreateHelicopterView(
        int mapId, ShotBehavior weapon, HelicopterVisualSettings visual, SceneObject parent,
        HelicopterParentNotifiers notifiers) =>
        CreateInitialised(id => new HelicopterView(id, mapId, weapon, visual, parent, notifiers));

    /// <summary>
    /// The constructor takes no id, so the lambda drops it; the returned id is still the view's key
    /// in the registry.
    /// </summary>
    public int CreateVirtualCameraView(SceneObject transform, AnimationChangedNotifier notifier) =>
        CreateInitialised(_ => new VirtualCameraView(transform, notifier));

    public int CreateSlotView(string prefabKey, SceneObject parent, Vector3 position, DeathNotifier deathNotifier) =>
        CreateInitialised(id => new SlotView(id, prefabKey, parent, position, deathNotifier));

    /// <summary>
    /// The effect gets an id of its own, apart from targetViewId, which is passed on unchecked. The
    /// sixth view created since the last clean-up returns 5, whatever its target.
    /// </summary>
    public int CreateEffectView(
        int targetViewId, SurfaceView? surfaceView, EffectSettings? settings, IReadOnlyList<SceneObject>? placeholders,
        TickNotifier tickNotifier, bool init) =>
        Create(id => new EffectView(id, targetViewId, surfaceView, settings, placeholders, tickNotifier), init);

    public int CreateRoadView(
        RoadVisualSettings road, Vector3 position, Quaternion rotation, SceneObject parent, bool complete, bool init) =>
        Create(id => new RoadView(id, road, position, rotation, parent, complete), init);
}
