/*
 * Registers the looks of helicopters with their usual and hot bullets, and readies their designs
 * for the meta scene. Register pairs an airframe with its weapons, and Add defers reading the
 * airframe to the factory and the preparation. Look then joins what differs between helicopters to
 * the effects and placeholders they share.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Meta;

namespace Korvane.Content.SettingsAssets;

public static class HelicopterAssets
{
    private const string Folder = "ScriptableObjects/Helicopters/";

    public static void Register(AssetLibrary library)
    {
        Add(library, "kestrel", () => Kestrel.Design, Weapons.ChainGun, Weapons.HotChainGun);
        Add(library, "wasp", () => Wasp.Design, Weapons.Rockets, Weapons.HotRockets);
        Add(library, "mantis", () => Mantis.Design, Weapons.Missiles, Weapons.HotMissiles);
        Add(library, "goliath", () => Goliath.Design, Weapons.Cannon, Weapons.HotCannon);

        // A beam stays on the point where it started, so its sparks must land there too.
        Add(library, "salamander", () => Salamander.Design, Weapons.HeatRay, Weapons.HotHeatRay, PointGroups.Center);
    }

    /// <summary>
    /// The last argument names the points that this helicopter's bullets aim for, not those where
    /// it is hit itself. It falls back to the Hit group, and only salamander overrides it, with
    /// Center.
    /// </summary>
    private static void Add(
        AssetLibrary library, string name, Func<Airframe> design, BulletVisualSettings bullet, BulletVisualSettings hotBullet,
        string aimsAt = PointGroups.Hit)
    {
        library.Add(Folder + name, () => Look(design(), bullet, hotBullet, aimsAt));
        library.AddPreparation(MetaScene.SceneName, () => design().Prepare());
    }

    /// <summary>
    /// The hot bullet sits in a list beside the list holding FuryModifier, the same value that the
    /// fury status carries in StatusAssets. Each list has one entry here, so a further modifier
    /// needs a bullet at the matching place.
    /// </summary>
    private static HelicopterVisualSettings Look(
        Airframe design, BulletVisualSettings bullet, BulletVisualSettings hotBullet, string aimsAt) => new()
        {
            HelicopterIcon = design.Icon,
            CoporationLogo = Interface.Icons.Helicopter,
            HelicopterPrefab = new("helicopter", design.Build),
            Bullet = bullet,
            EffecsModifiers = [Weapons.FuryModifier],
            Bullets = [hotBullet],
            ShootPlaceholder = PointGroups.Shoot,
            ShootType = ChoosingStrategyType.OneByOne,
            BulletHitPlaceholder = aimsAt,
            BulletHitType = ChoosingStrategyType.Random,
            HitPlaceholder = PointGroups.Hit,
            HitType = ChoosingStrategyType.Random,
            HitFx = Impacts.Hull,
            DamagePlaceholder = PointGroups.Engine,
            DamageFxSettings = Smokes.Engine,
            DeathFxSettings = Smokes.EngineFailure,
            LevelUpFx = Flourishes.LevelUp,
            LevelUpFxSurface = Coats.LevelUp,
            LevelUpPlaceholder = PointGroups.Axis,
            AnimationSettings = Manoeuvres.Animations,
        };
}
