using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Play.Effects;

namespace Korvane.Content.SettingsAssets;

public static class HelicopterAssets
{
    private const string Folder = "ScriptableObjects/Helicopters/";

    public static void Register(AssetLibrary library)
    {
        library.Add(Folder + "kestrel", () => Look(Kestrel.Design, Weapons.ChainGun, Weapons.HotChainGun));
        library.Add(Folder + "wasp", () => Look(Wasp.Design, Weapons.Rockets, Weapons.HotRockets));
        library.Add(Folder + "mantis", () => Look(Mantis.Design, Weapons.Missiles, Weapons.HotMissiles));
        library.Add(Folder + "goliath", () => Look(Goliath.Design, Weapons.Cannon, Weapons.HotCannon));

        // A beam stays on the point where it started, so its sparks must land there too.
        library.Add(Folder + "salamander", () =>
            Look(Salamander.Design, Weapons.HeatRay, Weapons.HotHeatRay, PointGroups.Center));
    }

    private static HelicopterVisualSettings Look(
        Airframe design, BulletVisualSettings bullet, BulletVisualSettings hotBullet, string aimsAt = PointGroups.Hit) => new()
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
            LevelUpFx = Flourishes.LevelUp,
            LevelUpFxSurface = Coats.LevelUp,
            LevelUpPlaceholder = PointGroups.Axis,
            AnimationSettings = Manoeuvres.Animations,
        };
}
