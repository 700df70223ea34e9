/*
 * Provides the calls that battle code uses to ask for views of towers, buildings, helicopters,
 * bars, cameras and icons. Each one here ignores its arguments and returns -1. No scene object is
 * made under the parent, and no observer is registered with the notifiers that are passed in.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Services;

public sealed partial class ViewService
{
    public int CreateTowerView(TowerVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, TowerNotifiers tower, bool init) => -1;

    public int CreateBuildingView(BuildingVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, BuildingNotifiers building, bool init) => -1;

    public int CreateDwellingView(DwellingVisualSettings visual, SceneObject parent, EnemyNotifiers enemy, DwellingNotifiers dwelling, bool init) => -1;

    public int CreateHealthBarView(SceneObject parent, HealthBarNotifiers notifiers, float offsetY, bool init) => -1;

    public int CreateHealthBarDwellingView(SceneObject parent, HealthBarDwellingNotifiers notifiers, float offsetY, bool init) => -1;

    public int CreateTargetTutorialView(SceneObject parent, TargetTutorialNotifiers notifiers, bool init) => -1;

    public int CreateEnemyDetectView(SceneObject parent, EnemyDetectNorifiers notifiers, bool init) => -1;

    public int CreateCameraTargetView(SceneObject parent, PositionChangedNotifier notifier, bool init) => -1;

    public int CreateVirtualCameraView(SceneObject transform, AnimationChangedNotifier notifier, bool init) => -1;

    /// <summary>
    /// Unlike its neighbours it also takes a map id and a weapon, but these do not change the
    /// result, which is -1 as well.
    /// </summary>
    public int CreateHelicopterView(int mapId, ShotBehavior weapon, HelicopterVisualSettings visual, SceneObject parent, HelicopterParentNotifiers notifiers, bool init) => -1;


    public int CreateEffectIconView(Sprite? icon, Color color, float duration, SceneObject parent, bool init) => -1;

    public int CreatePassiveIconView(Sprite? icon, SceneObject? parent, bool init) => -1;
}
