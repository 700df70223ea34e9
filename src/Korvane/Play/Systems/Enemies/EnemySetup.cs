/*
 * Builds the parts of an enemy that do not depend on its kind. Callers look up slot, record and
 * visual first, then call Create, AddHealth and AddNotifiers, and finally Show. AddNotifiers must
 * precede Show, which reads notifiers back from the entity for the lock marker. Entity and views
 * hold the same notifier objects, which is how a system reaches a view without knowing it.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>The set-up that towers, buildings and dwellings share.</summary>
internal static class EnemySetup
{
    public static SceneObject MarkerContainer => World.Hud.Layout.HealthBarContainer;

    /// <summary>Logs what is missing. Such an enemy gets no entity: half of one could never be destroyed.</summary>
    public static T? Expect<T>(T? found, string what, object? id) where T : class
    {
        if (found is null)
            Log.Error($"{what} with id = {id} not found");

        return found;
    }

    /// <summary>
    /// Returns null after logging an unknown slot, so callers can chain the lookups in one
    /// condition.
    /// </summary>
    public static SlotParameters? FindSlot(int slotId) => Expect(World.Maps.SlotParametersForSlotId(slotId), "Slot", slotId);

    public static T? FindVisual<T>(string? key) where T : SettingsAsset =>
        Expect(ResourceManager.FindSettings<T>(key), typeof(T).Name, key);

    public static GameEntity Create(string key, int blockId, Vector3 position, Vector3 rotation)
    {
        var enemy = World.Game.CreateEntity();
        enemy.ReplaceEnemy(key, blockId);
        // Casts, status effects and bullets refer to the enemy by this id, which is separate from
        // its view id.
        enemy.ReplaceEntityId(World.NextId());
        enemy.ReplacePositionCurrent(position);
        enemy.ReplaceRotation(rotation);
        return enemy;
    }

    /// <summary>
    /// Missing health parameters count as zeros. The extra is added before health is set, so 200
    /// with 30 extra starts at 230, both as current value and as maximum.
    /// </summary>
    public static void AddHealth(GameEntity enemy, BuildingHealthParameters? health, float extraStructure = 0)
    {
        enemy.ReplaceEnemySignatureRadius(health?.SignatureRadius ?? 0);
        enemy.SetUpHealth(
            extraStructure + (health?.Structure ?? 0),
            Resist(ResistType.kinetic), Resist(ResistType.thermal), Resist(ResistType.explosive));

        // The value counts only when the flag beside it is true; otherwise the resist is 0.
        float Resist(ResistType type) => health?.ResistForType(type) is (true, var value) ? value : 0;
    }

    public static EnemyNotifiers AddNotifiers(GameEntity enemy)
    {
        var notifiers = new EnemyNotifiers(new(), new(), new(), new(), new(), new());
        enemy.ReplaceHitNotifier(notifiers.HitNotifier);
        enemy.ReplaceSelectNotifier(notifiers.SelectNotifier);
        enemy.ReplacePositionChangedNotifier(notifiers.PositionChangedNotifier);
        enemy.ReplaceRotationChangedNotifier(notifiers.RotationChangedNotifier);
        enemy.ReplaceDeathNotifier(notifiers.DeathNotifier);
        enemy.ReplaceHealthChangedNotifier(notifiers.HealthChangedNotifier);
        // These last three are not in the returned bundle. Whoever needs them reads them from the
        // entity, as Show does.
        enemy.ReplaceDetectionChangedNotifier(new());
        enemy.ReplaceActivatedChangedNotifier(new());
        enemy.ReplaceCenterAimPositionChangedNotifier(new());
        return notifiers;
    }

    /// <summary>Takes the enemy's views, adds its lock marker and puts them all in place.</summary>
    public static void Show(GameEntity enemy, int viewId, int healthBarViewId)
    {
        enemy.ReplaceViewId(viewId);
        enemy.ReplaceHealthBarViewId(healthBarViewId);
        // Finds the view through the view id, so the id has to be set first.
        enemy.LinkView();
        var marker = new EnemyDetectNorifiers(
            enemy.detectionChangedNotifier.Notifier,
            enemy.centerAimPositionChangedNotifier.Notifier,
            enemy.deathNotifier.Notifier);
        ViewService.Instance.CreateEnemyDetectView(MarkerContainer, marker, true);
        // Comes last, when model, bar and marker have all been created with the notifiers that
        // Place uses.
        Place(enemy);
    }

    /// <summary>The model moves first: a pooled one still stands where it last did, and its centre with it.</summary>
    public static void Place(GameEntity enemy)
    {
        var position = enemy.positionCurrent.Value;
        enemy.positionChangedNotifier.Notifier.Notify(position);
        // The entity stores Euler angles, but listeners get a quaternion.
        enemy.rotationChangedNotifier.Notifier.Notify(Quaternion.Euler(enemy.rotation.Rotation));
        // Without a view the marker falls back to the entity's own position.
        enemy.centerAimPositionChangedNotifier.Notifier.Notify(enemy.View<EnemyView>()?.GetCenterAim() ?? position);
    }
}
