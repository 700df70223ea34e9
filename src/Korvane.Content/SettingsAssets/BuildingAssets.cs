using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Play.Effects;

namespace Korvane.Content.SettingsAssets;

public static class BuildingAssets
{
    private const string Folder = "ScriptableObjects/Buildings/";

    public static void Register(AssetLibrary library)
    {
        library.Add(Folder + "headquarters", () => Look(Headquarters.Design, Explosions.Large));
        library.Add(Folder + "hangar", () => Look(Hangar.Design, Explosions.Large));
        library.Add(Folder + "mint", () => Look(Mint.Design, Explosions.Large));
        library.Add(Folder + "refinery", () => Look(Refinery.Design, Explosions.Fireball));
    }

    private static BuildingVisualSettings Look(Facility design, FxSimple death) => new()
    {
        BuildingIcon = design.Icon,
        BuildingPrefab = new("building", design.Build),
        HitPlaceholder = PointGroups.Hit,
        HitType = ChoosingStrategyType.Random,
        HitFx = Impacts.Structure,
        DamageFxSettings = Smokes.Damage,
        DeathFxSettings = death,
        DeadFxPlaceholder = PointGroups.Ruin,
        DeadFx = Smokes.Ruin,
        HealthBarOffsetY = design.Structure.HealthBarHeight,
    };
}
