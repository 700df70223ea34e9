using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Play.Effects;

namespace Korvane.Content.SettingsAssets;

public static class TowerAssets
{
    private const string Folder = "ScriptableObjects/Towers/";

    public static void Register(AssetLibrary library)
    {
        library.Add(Folder + "sentry", () => Look(Sentry.Design, Weapons.SentryGun, Explosions.Small));
        library.Add(Folder + "flak", () => Look(Flak.Design, Weapons.Flak, Explosions.Small));
        library.Add(Folder + "mender", () => Look(Mender.Design, Weapons.MendingLaser, Explosions.Small));
        library.Add(Folder + "harpoon", () => Look(Harpoon.Design, Weapons.Harpoon, Explosions.Large));
        library.Add(Folder + "spire", () => Look(Spire.Design, Weapons.Lightning, Explosions.Small));
        library.Add(Folder + "railgun", () => Look(Railgun.Design, Weapons.Railgun, Explosions.Large));
    }

    private static TowerVisualSettings Look(Emplacement design, BulletVisualSettings bullet, FxSimple death) => new()
    {
        TowerIcon = design.Icon,
        TowerIconReward = design.Icon,
        TowerPrefab = new("tower", design.Build),
        Bullet = bullet,
        ShootPlaceholder = PointGroups.Shoot,
        ShootType = ChoosingStrategyType.OneByOne,
        BulletHitPlaceholder = PointGroups.Hit,
        BulletHitType = ChoosingStrategyType.Random,
        HitPlaceholder = PointGroups.Hit,
        HitType = ChoosingStrategyType.Random,
        HitFx = Impacts.Structure,
        ActivateFx = Coats.Activate,
        DamageFxSettings = Smokes.Damage,
        DeathFxSettings = death,
        DeadFxPlaceholder = PointGroups.Ruin,
        DeadFx = Smokes.Ruin,
        TowerRadius = design.Structure.Radius,
        HealthBarOffsetY = design.Structure.HealthBarHeight,
    };
}
