using Korvane.Content.Effects;
using static Korvane.Content.Effects.Emitters;

namespace Korvane.Content.SettingsAssets;

/// <summary>
/// The effects that are loaded by a path of their own. Most are reached through a unit's or an ability's settings.
/// </summary>
internal static class EffectAssets
{
    public static void Register(AssetLibrary library)
    {
        AbilityAssets.Register(library);
        StatusAssets.Register(library);
        TestBenchScene.Register(library);

        library.Add(AuthoredSettings.HitSurfacePath, () => Coats.Hit);
        library.Add(AuthoredSettings.SelectSurfacePath, () => Coats.Select);
        library.Add(ResourcesList.FxParamsFxSimple, () => Explosions.Small);
        library.Add(ResourcesList.FxParamsFxAnimProjectile, () => Projectiles.Tossed("fx_anim_projectile", Munitions.Bomb, 1));
        library.Add(ResourcesList.FxParamsFxLineProjectile, () =>
            Projectiles.Tracer("fx_line_projectile", 0.5f, Hues.Yellow, flight: new(Seconds: 0.4f)));

        library.Add(ResourcesList.FogOfWarMaskPrefab, () => Fog.Mask);
        library.AddTemplate(ResourcesList.VfxDefaultExplosionPrefab, Explosions.Large.Prefab.Embed);
        library.AddTemplate(ResourcesList.VfxRepairPrefab, Auras.Repair.Prefab.Embed);
        library.AddTemplate(ResourcesList.VfxAoeAttackPointPrefab, () => Mix(Auras.Heartbeat(Hues.Orange)));
        library.AddTemplate(ResourcesList.VfxMissleTestBulletPrefab, () => Standalone(Weapons.Missiles.BulletFx));
    }

    /// <summary>An instance for use without the effect player, which is what otherwise shows a projectile's body.</summary>
    public static SceneObject Standalone(PooledFxSettings? fx)
    {
        var instance = fx?.Prefab.Embed() ?? new();
        instance.Find<FxLayout>()?.Container?.Active = true;
        return instance;
    }
}
