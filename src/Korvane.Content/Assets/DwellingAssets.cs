/*
 * Registers four dwellings in the asset library, each under a path ending in its id, and assembles
 * the scene object behind each. Register hands over nested factories, so a model method is called
 * only when the prefab's own factory runs Dwelling. The entries share placeholder names and health
 * bar height, and differ only in id and model.
 */
using Korvane.Content.Models;
using Korvane.Meta.Views;
using Korvane.Play.Effects;
using Korvane.Play.Views;

namespace Korvane.Content.Assets;

public static class DwellingAssets
{
    public static void Register(AssetLibrary library)
    {
        Add("cottage", DwellingModels.Cottage);
        Add("barracks", DwellingModels.Barracks);
        Add("fuel_tank", DwellingModels.FuelTank);
        Add("ammo_dump", DwellingModels.AmmoDump);

        // "hit" and "ruin" must stay names that Dwelling puts in its PlaceholdersLayout; rename
        // them in both places together.
        void Add(string id, Func<MeshBuilder> model) => library.Add($"ScriptableObjects/Dwellings/{id}", () => new DwellingVisualSettings
        {
            DwellingPrefab = new(id, () => Dwelling(model())),
            HitPlaceholder = "hit",
            DeadFxPlaceholder = "ruin",
            HealthBarOffsetY = 4.5f,
        });
    }

    private static SceneObject Dwelling(MeshBuilder model)
    {
        // The colliders follow the model's bounds, so a new model needs no numbers here. Assist
        // gains one unit on each axis, half a unit per side: a width of 4 becomes 5.
        var (center, size) = (model.Bounds.Center, model.Bounds.Size);
        return new SceneObject()
            .Holding(
                model.Build().ToObject("Normal").As(out var normal),
                model.Build().ToObject("Destroyed").Inactive().As(out var destroyed),
                new SceneObject("Aim").OnLayer(Layers.Named(TargetSupportLayout.AimLayer))
                    .With(new BoxCollider(size, center), out var aim),
                new SceneObject("Assist").OnLayer(Layers.Named(TargetSupportLayout.AssistLayer))
                    .With(new BoxCollider(size + Vector3.One, center), out var assist),
                new SceneObject("Center").At(center).As(out var middle),
                new SceneObject("Ruin").At(0, 0.6f, 0).As(out var ruin))
            .With(new TargetSupportLayout { AimCollider = aim, AssistCollider = assist }, out var support)
            .With(new PlaceholdersLayout { Placeholders = [new("hit", [middle]), new("center", [middle]), new("ruin", [ruin])] })
            .With(new RendererLayout())
            .With(new EnemyLayout())
            .With(new DwellingLayout { Normal = normal, Destroyed = destroyed, TargetSupportLayout = support });
    }
}
