/*
 * Registers the looks of the buildings together with the work that readies their models for the
 * meta scene. Register passes a name, a design and a death effect to Add, which stores a factory
 * built on Look and a preparation keyed by the scene's name. Designs travel as delegates, so this
 * code does not read them while registering.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Meta;

namespace Korvane.Content.SettingsAssets;

public static class BuildingAssets
{
    private const string Folder = "ScriptableObjects/Buildings/";

    public static void Register(AssetLibrary library)
    {
        Add(library, "headquarters", () => Headquarters.Design, Explosions.Large);
        Add(library, "hangar", () => Hangar.Design, Explosions.Large);
        Add(library, "mint", () => Mint.Design, Explosions.Large);
        Add(library, "refinery", () => Refinery.Design, Explosions.Fireball);
    }

    private static void Add(AssetLibrary library, string name, Func<Facility> design, FxSimple death)
    {
        // The name completes the path, so "mint" is found at ScriptableObjects/Buildings/mint.
        library.Add(Folder + name, () => Look(design(), death));
        library.AddPreparation(MetaScene.SceneName, () => design().Prepare());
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
        FallFxSettings = Explosions.Fall,
        DeadFxPlaceholder = PointGroups.Ruin,
        DeadFx = Smokes.Ruin,
        HealthBarOffsetY = design.Structure.HealthBarHeight,
    };
}
