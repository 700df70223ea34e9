/*
 * Checks model settings and the prefabs they point to inside a game that each test starts with
 * TestGame.AtBase and disposes at its end. The tests look up the placeholder groups that the
 * settings name, compare the looks that a tower has at its levels, and send one model through an
 * object pool and back.
 */
using Korvane.Content.Effects;
using Korvane.Play.Views;

namespace Korvane.Tests.Content;

public sealed class ModelTests
{
    [Fact]
    public void Every_model_has_the_points_that_its_settings_name()
    {
        using var game = TestGame.AtBase();
        var looks = Assets.Library.Paths.Where(path => path.StartsWith("ScriptableObjects/", StringComparison.Ordinal))
            .Select(Assets.Load).OfType<ModelVisualSettings>().ToList();

        Assert.NotEmpty(looks);
        Assert.All(looks, look =>
        {
            // The last arm casts, so settings that are neither a helicopter, a tower nor a
            // structure throw here instead of passing with fewer groups checked.
            string?[] groups = look switch
            {
                HelicopterVisualSettings helicopter =>
                    [helicopter.ShootPlaceholder, helicopter.LevelUpPlaceholder, helicopter.DamagePlaceholder],
                TowerVisualSettings tower => [tower.ShootPlaceholder, tower.DeadFxPlaceholder],
                _ => [((StructureVisualSettings)look).DeadFxPlaceholder],
            };
            var points = look.Prefab.Instantiate().Get<PlaceholdersLayout>();
            Assert.All([look.HitPlaceholder, PointGroups.Center, PointGroups.Shell, .. groups], group =>
                Assert.NotEmpty(points.GetPlaceholders(group) ?? []));
        });
    }

    [Fact]
    public void A_tower_grows_into_a_new_look_at_levels_four_and_seven_on_the_same_footing()
    {
        using var game = TestGame.AtBase();

        Assert.All(StaticDataService.Instance.TowersService.Towers.Values.GroupBy(tower => tower.Type), levels =>
        {
            var looks = levels.GroupBy(
                tower => Assets.Require<TowerVisualSettings>(tower.VisualParameters!.VisualKey!),
                tower => tower.LevelingParameters!.Level).ToList();

            // GroupBy keeps the order of first appearance, so this also requires the service to
            // list the levels of a type in ascending order.
            Assert.Equal([[1, 2, 3], [4, 5, 6], [7, 8]], looks.Select(look => look.ToArray()));
            Assert.Distinct(looks.Select(look => look.Key.TowerIcon));
            Assert.Single(looks.DistinctBy(look => look.Key.TowerRadius));
        });
    }

    [Fact]
    public void A_tower_that_served_the_enemy_comes_out_of_its_pool_repainted_and_at_rest()
    {
        using var game = TestGame.AtBase();
        var look = Assets.Require<TowerVisualSettings>("ScriptableObjects/Towers/sentry");
        var pool = new ResourceManager.GameObjectPool(look.Prefab, key: "sentry");
        var model = pool.Take(parent: null);
        var (head, enemy) = (model.Get<TowerLayout>().Barrel!, model.Get<EnemyLayout>());
        // Taken before the model gets a view id, because the last mesh check needs this very
        // object back.
        var own = head.Get<MeshRenderer>().Mesh;

        (enemy.ViewId, head.LocalEulerAngles) = (7, new(0, 90, 0));
        game.Step();
        Assert.NotSame(own, head.Get<MeshRenderer>().Mesh);

        enemy.ViewId = EnemyLayout.NoView;
        pool.Push(model);
        // Without the same object coming back, the checks below would say nothing about reuse.
        Assert.Same(model, pool.Take(parent: null));
        game.Step();
        Assert.Same(own, head.Get<MeshRenderer>().Mesh);
        Assert.Equal(Quaternion.Identity, head.LocalRotation);
    }
}
