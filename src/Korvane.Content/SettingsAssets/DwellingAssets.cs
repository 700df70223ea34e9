/*
 * Registers the looks of dwellings and has their models read as a preparation for the meta scene.
 * Add resolves the design delegate inside the factory, Look turns the model into settings, and
 * Build assembles the scene object when the prefab's own delegate runs.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Meta;
using Korvane.Meta.Views;
using static Korvane.Content.Models.DwellingModels;

namespace Korvane.Content.SettingsAssets;

public static class DwellingAssets
{
    private const string Folder = "ScriptableObjects/Dwellings/";

    public static void Register(AssetLibrary library)
    {
        Add(library, "cottage", () => Cottage, Explosions.Small);
        Add(library, "barracks", () => Barracks, Explosions.Small);
        Add(library, "fuel_tank", () => FuelTank, Explosions.Fireball);
        Add(library, "ammo_dump", () => AmmoDump, Explosions.Ammunition);
    }

    private static void Add(AssetLibrary library, string name, Func<DwellingModel> design, FxSimple death)
    {
        library.Add(Folder + name, () => Look(design(), death));
        // The model is discarded here, so the preparation is no more than reading the design's
        // property.
        library.AddPreparation(MetaScene.SceneName, () => design());
    }

    private static DwellingVisualSettings Look(DwellingModel model, FxSimple death) => new()
    {
        DwellingPrefab = new("dwelling", () => Build(model)),
        HitPlaceholder = PointGroups.Hit,
        HitType = ChoosingStrategyType.Random,
        HitFx = Impacts.Structure,
        DamageFxSettings = Smokes.Damage,
        DeathFxSettings = death,
        DeadFxPlaceholder = PointGroups.Ruin,
        DeadFx = Smokes.Ruin,
        HealthBarOffsetY = model.Structure.HealthBarHeight,
    };

    /// <summary>
    /// The rig is made around the intact mesh, and its root becomes the dwelling. The layout on
    /// that root refers to the rig's own parts, so they must come from the same rig.
    /// </summary>
    private static SceneObject Build(DwellingModel model)
    {
        var rig = model.Structure.Rig(model.Intact.ToObject("Intact"));
        return rig.Root.With(new DwellingLayout
        {
            Normal = rig.Normal,
            Destroyed = rig.Destroyed,
            TargetSupportLayout = rig.Support,
            DestroyLayouts = [rig.Debris],
        });
    }
}
