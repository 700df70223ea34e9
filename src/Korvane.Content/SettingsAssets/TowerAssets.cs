using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Play.Effects;

namespace Korvane.Content.SettingsAssets;

public static class TowerAssets
{
    private const string Folder = "ScriptableObjects/Towers/";

    public static void Register(AssetLibrary library)
    {
        Add(library, "sentry", Sentry.Marks, Weapons.SentryGun, Explosions.Small);
        Add(library, "flak", Flak.Marks, Weapons.Flak, Explosions.Small);
        Add(library, "mender", Mender.Marks, Weapons.MendingLaser, Explosions.Small);
        Add(library, "harpoon", Harpoon.Marks, Weapons.Harpoon, Explosions.Large);
        Add(library, "spire", Spire.Marks, Weapons.Lightning, Explosions.Small);
        Add(library, "railgun", Railgun.Marks, Weapons.Railgun, Explosions.Large);
    }

    private static void Add(AssetLibrary library, string name, Marks marks, BulletVisualSettings bullet, FxSimple death)
    {
        library.Add($"{Folder}{name}", () => Look(marks.Light, bullet, death));
        library.Add($"{Folder}{name}_plated", () => Look(marks.Plated, bullet, death));
        library.Add($"{Folder}{name}_elite", () => Look(marks.Elite, bullet, death));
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
