/*
 * Works out which effect templates need a pool and how many instances to ask for, and registers
 * the pools. Each catalogue gives visual keys, the keys are resolved to settings assets, and those
 * give effects paired with a count. Preload turns such pairs into pools in
 * ResourceManager.GameObjects, which Of reads when an effect is played. The lists are worked out
 * anew on each read and need StaticDataService to be there.
 */
namespace Korvane.Effects;

/// <summary>The pools of the effects' templates, and which effects the catalogues name.</summary>
internal static class FxPools
{
    private const int ShotsInFlight = 10;

    private static StaticDataService Catalogues => StaticDataService.Instance;

    /// <summary>
    /// Contains the helicopters' effects, so it covers everything in MetaFxs as well.
    /// </summary>
    public static IEnumerable<(PooledFxSettings? Fx, int Count)> BattleFxs =>
        [.. AbilityFxs(), .. BuildingFxs(), .. HelicopterFxs(), .. TowerFxs(), .. DwellingFxs(), .. StatusEffectFxs()];

    public static IEnumerable<(PooledFxSettings? Fx, int Count)> MetaFxs => HelicopterFxs();

    /// <summary>The effect's pool, which is made now if no scene has preloaded it.</summary>
    public static ResourceManager.GameObjectPool Of(PooledFxSettings fx) =>
        ResourceManager.GameObjects.GetValueOrDefault(fx.PrefabKey) ?? PreloadFx(fx, 1);

    public static void Preload(IEnumerable<(PooledFxSettings? Fx, int Count)> effects)
    {
        foreach (var (fx, count) in effects)
        {
            // Optional effects that a look leaves out stay in the lists as null and are dropped
            // here.
            if (fx is not null)
                PreloadFx(fx, count);
        }
    }

    private static ResourceManager.GameObjectPool PreloadFx(PooledFxSettings fx, int count)
    {
        // Writes PrefabKey, so it must come before the next line reads it.
        fx.PresetKeys(fx.Name);
        return CreatePoolIfNeed(fx.Prefab, fx.PrefabKey, count);
    }

    /// <summary>
    /// An existing pool is returned as it is and the new count is ignored. If an effect is listed
    /// first with 1 and later with 10, its pool keeps the 1.
    /// </summary>
    private static ResourceManager.GameObjectPool CreatePoolIfNeed(Template prefab, string key, int count) =>
        ResourceManager.GameObjects.TryGetValue(key, out var pool)
            ? pool
            : ResourceManager.GameObjects[key] = new(prefab, key, count);

    private static IEnumerable<(PooledFxSettings?, int)> AbilityFxs()
    {
        // This catalogue is walked by callback, so the keys are gathered in a list first.
        List<string?> keys = [];
        Catalogues.AbilitiesService.Foreach(ability => keys.Add(ability.Visual));
        return Loaded<AbilitySettings>(keys)
            .SelectMany(look => OneEach([.. look.CasterFxs, .. look.Projectiles, .. look.TargetFxs]));
    }

    private static IEnumerable<(PooledFxSettings?, int)> BuildingFxs() =>
        Loaded<BuildingVisualSettings>(Catalogues.BuildingsService.Buildings.Values.Select(b => b.VisualParameters?.VisualKey))
            .SelectMany(look => OneEach(look.HitFx, look.DeathFxSettings, look.FallFxSettings, look.DeadFx));

    /// <summary>
    /// The replacement bullets count only if the look has a main bullet, which is put in front of
    /// them; without one, none of them is pooled.
    /// </summary>
    private static IEnumerable<(PooledFxSettings?, int)> HelicopterFxs() =>
        Loaded<HelicopterVisualSettings>(Catalogues.HelicoptersService.Helicopters.Values
            .Select(h => h.VisualParameters?.VisualKey))
            .SelectMany(look => OneEach(look.HitFx, look.DamageFxSettings, look.DeathFxSettings, look.LevelUpFx)
                .Concat(look.Bullet is null ? [] : look.Bullets.Prepend(look.Bullet).SelectMany(BulletFxs)));

    private static IEnumerable<(PooledFxSettings?, int)> TowerFxs() =>
        Loaded<TowerVisualSettings>(Catalogues.TowersService.Towers.Values.Select(t => t.VisualParameters?.VisualKey))
            .SelectMany(look => OneEach(look.HitFx, look.DeathFxSettings, look.DamageFxSettings, look.DeadFx)
                .Concat(BulletFxs(look.Bullet)));

    private static IEnumerable<(PooledFxSettings?, int)> DwellingFxs() =>
        Loaded<DwellingVisualSettings>(Catalogues.DwellingsService.Dwellings.Values.Select(d => d.VisualParameters?.VisualKey))
            .SelectMany(look => OneEach(look.HitFx, look.DeathFxSettings, look.DeadFx));

    private static IEnumerable<(PooledFxSettings?, int)> StatusEffectFxs() =>
        Loaded<EffectSettings>(Catalogues.EffectServices.Effects.Values.Select(effect => effect.Visual))
            .SelectMany(look => OneEach(look.Fx, look.AfterFx));

    /// <summary>
    /// The ray asks for a single instance, while the bullet, shot and hit effects ask for enough
    /// for several shots at once.
    /// </summary>
    private static IEnumerable<(PooledFxSettings?, int)> BulletFxs(BulletVisualSettings? bullet) => bullet is null
        ? []
        : [(bullet.BulletFx, ShotsInFlight), (bullet.RayFx, 1), (bullet.ShotFx, ShotsInFlight), (bullet.HitFx, ShotsInFlight)];

    /// <summary>
    /// Keys for which no settings of this type are found are left out, so the callers get no nulls.
    /// </summary>
    private static IEnumerable<T> Loaded<T>(IEnumerable<string?> keys) where T : SettingsAsset =>
        VisualAssets.Named(keys).Select(ResourceManager.FindSettings<T>).OfType<T>();

    private static IEnumerable<(PooledFxSettings?, int)> OneEach(params PooledFxSettings?[] effects) =>
        effects.Select(fx => (fx, 1));
}
