/*
 * Connects the battle's resource keys with the methods that build their objects. Register hands
 * over the methods themselves, so no marker is built here; the HUD comes from BattleHud, the
 * screen markers from BattleMarkers and the ground rings from GroundMarkers.
 */
using Korvane.Play.Hud;

namespace Korvane.Content.Interface;

/// <summary>The battle HUD, and the markers that it and the battle's views take from pools.</summary>
public static class BattleTemplates
{
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(BattleHudView.PrefabPath, BattleHud.Build);
        library.AddTemplate(ResourcesList.EnemyUiHealthBarPrefab, BattleMarkers.HealthBar);
        library.AddTemplate(ResourcesList.DwellingUiHealthBarPrefab, BattleMarkers.DwellingHealthBar);
        library.AddTemplate(ResourcesList.AimReadyPrefab, BattleMarkers.Lock);
        library.AddTemplate(ResourcesList.UiEffectItem, BattleMarkers.EffectIcon);
        // The three kinds of hit share one builder and differ in colour and size alone: 26 for a
        // plain hit, 38 for a critical one, 48 for an ability.
        library.AddTemplate(ResourcesList.HitPrefab, () => BattleMarkers.Hit(Palette.Text, 26));
        library.AddTemplate(ResourcesList.HitAbilityPrefab, () => BattleMarkers.Hit(Crosshairs.AbilityColor, 48));
        library.AddTemplate(ResourcesList.HitCriticalPrefab, () => BattleMarkers.Hit(Palette.Coins, 38));
        // Ammo and targets are the same pip in another shape: a pill of 12 by 32 and a disc of 20
        // by 20.
        library.AddTemplate(ResourcesList.AmmoPrefab, () => BattleMarkers.Pip(Skins.Pill, new(12, 32), Palette.Attack));
        library.AddTemplate(ResourcesList.TargetPrefab, () => BattleMarkers.Pip(Skins.Disc, new(20), Crosshairs.LockedColor));
        library.AddTemplate(ResourcesList.TargetTutorialPrefab, BattleMarkers.TutorialTarget);
        library.AddTemplate(ResourcesList.AimingTutorialPrefab, BattleMarkers.AimingHint);
        // The last two keys give scene objects with meshes, not UI objects.
        library.AddTemplate(ResourcesList.AoeAimAreaPrefab, GroundMarkers.AbilityArea);
        library.AddTemplate(ResourcesList.ActivePrefab, GroundMarkers.ActiveTower);
    }
}
