/*
 * Registers the looks of towers, each in a light, a plated and an elite mark. Register hands a
 * tower's marks, bullet and death effect to Add, whose local function AddLook registers one mark
 * and its preparation for the meta scene. Look later reads the icon, prefab and measures from that
 * mark. The marks are passed as values, so they are read while registering.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Meta;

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
        // The light mark takes the bare name and the others add a suffix: sentry, sentry_plated
        // and sentry_elite.
        AddLook(name, marks.Light);
        AddLook($"{name}_plated", marks.Plated);
        AddLook($"{name}_elite", marks.Elite);

        // The panel of a free slot offers all the towers at once.
        library.AddPreparation(MetaScene.SceneName, () => marks.Light.Icon.Prepare());

        // The bullet and death effect are captured from Add, so the three marks of a tower differ
        // only in their design.
        void AddLook(string look, Emplacement design)
        {
            library.Add(Folder + look, () => Look(design, bullet, death));
            library.AddPreparation(MetaScene.SceneName, design.Prepare);
        }
    }

    /// <summary>
    /// The radius and the height of the health bar come from the mark's own structure, so a mark of
    /// another size brings its own measures.
    /// </summary>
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
