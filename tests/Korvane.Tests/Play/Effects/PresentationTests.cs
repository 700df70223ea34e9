/*
 * Starts abilities, statuses and weapon effects on a simple actor, Unit, and compares what the
 * services report with what is on its model. Unit keeps the status view it was last told of in Top
 * and reads its coat from the renderer's materials. The services are static instances, so the
 * tests that use them create a TestGame first and dispose of it at the end. The last two tests
 * turn to the test bench scene.
 */
using Korvane.Content.Effects;
using Korvane.DevTools;
using Korvane.Play.Views;

namespace Korvane.Tests.Play.Effects;

public sealed class PresentationTests
{
    [Fact]
    public void Every_ability_status_and_weapon_has_a_look_of_its_own_name_that_plays_to_its_end()
    {
        using var game = TestGame.AtBase();
        var (unit, other, player) = (Unit.Create(), Unit.Create(), FxService.Instance);
        EffectService.Instance.PreloadVisualSettings();
        player.PreloadBattleFxs();
        var pooled = FxPools.BattleFxs.Select(entry => entry.Fx).OfType<PooledFxSettings>().Distinct();
        // The key names the pool, so two settings with one key would draw on each other's
        // instances.
        Assert.Distinct(pooled.Select(fx => fx.PrefabKey));

        StaticDataService.Instance.AbilitiesService.Foreach(ability =>
        {
            Assert.NotNull(AbilityService.GetAbilitySettings(ability.Id)?.Icon);
            // The id -1 means no view, as in the check of the statuses below, and must not upset
            // the start.
            AbilityService.Instance.StartAbility(ability.Id, unit.Id, [other.Id, -1], null);
        });
        var statuses = StaticDataService.Instance.EffectServices.Effects.Values.Where(effect =>
            effect.Visual is not null).ToList();
        Assert.All(statuses, status => Assert.NotEqual(-1, unit.Gain(status.Id)));
        foreach (var weapon in Weapons.All)
        {
            player.PlayProjectile(weapon.BulletFx, 0.3f, Vector3.Zero, Vector3.One, Vector3.Zero, unit.Point, other.Point);
            player.PlaySimple(weapon.ShotFx, Vector3.Zero);
            player.PlaySimple(weapon.HitFx, Vector3.One);
        }

        game.Wait(1);
        statuses.ForEach(status => unit.Lose(status.Id));
        // Losing the statuses lets go of the effects that last as long as they do, so one still
        // playing after 5 s has failed to end.
        game.WaitUntil(() => player.Playing.Count == 0, seconds: 5);
        Assert.Null(unit.Coat);
    }

    [Fact]
    public void Stacks_share_a_view_and_only_the_highest_status_coats_its_unit()
    {
        using var game = TestGame.AtBase();
        var unit = Unit.Create();
        EffectService.Instance.PreloadVisualSettings();

        var ghost = unit.Gain("ghost_field_1");
        var bulwark = unit.Gain("bulwark_1");
        // A second gain adds a stack and returns the same view id, so it takes two losses to
        // remove the view.
        Assert.Equal(ghost, unit.Gain("ghost_field_1"));
        unit.Lose("ghost_field_1");
        // This one stays on top although bulwark came later, so the order of gaining does not
        // decide.
        AssertOnTop(ghost);

        unit.Lose("ghost_field_1");
        AssertOnTop(bulwark);
        Assert.Null(ViewService.Instance.GetView(ghost));

        // Fury and bulwark both have a coat, and the one that covers the other must survive its fading.
        AssertOnTop(unit.Gain("white_heat_1"));

        void AssertOnTop(int viewId)
        {
            // The second gives the previous coat time to fade out, so a fade that takes the new
            // coat with it is caught.
            game.Wait(1);
            Assert.Equal(viewId, unit.Top?.Id);
            Assert.Equal(unit.Top?.GetVisualSettings()?.FxSurface?.Color, unit.Coat);
        }
    }

    [Fact]
    public void An_ability_pairs_its_sources_with_the_hit_points_in_turn_or_else_with_the_root()
    {
        using var game = TestGame.AtBase();
        var (target, sources) = (Unit.Create(points: 2), new[] { new SceneObject(), new(), new() });

        // Three sources meet two points, so the third wraps round to the first. A group without
        // placeholders gives null, and all three go to the root.
        Assert.Equal([target.Points[0], target.Points[1], target.Points[0]], Hits(PointGroups.Center));
        Assert.Equal([target.Root, target.Root, target.Root], Hits("absent"));
        var unknown = Assert.Throws<KeyNotFoundException>(() =>
            AbilityService.Instance.StartAbility("x", target.Id, Vector3.Zero, null));
        Assert.Equal("ability key = x not found", unknown.Message);

        List<SceneObject> Hits(string group)
        {
            List<SceneObject> hits = [];
            AbilityService.PlayAbility(new() { TargetPlaceholder = group }, sources, target, (_, hit) => hits.Add(hit));
            return hits;
        }
    }

    [Fact]
    public void The_test_bench_fires_at_a_click_on_the_range_if_its_duration_is_a_number()
    {
        using var game = TestGame.AtBase();
        var bench = game.OpenTestBench();
        var butt = new Vector3(0, 4, 12);

        // This tap misses the range while the duration is still a number, and the next one hits it
        // with a text that is none, so one check covers both refusals.
        game.Tap(new Vector2(5, Screen.Size.Y - 5));
        bench.DurationField.Text = "soon";
        game.TapWorld(butt);
        Assert.Empty(game.All<TestBulletController>());

        bench.DurationField.Text = "2";
        game.TapWorld(butt);
        var bullet = game.Find<TestBulletController>().Owner;
        Assert.True(game.Shows<FxCallbackController>());
        // A change of helicopter in mid-flight must neither stop the bullet nor leave the former
        // model behind.
        game.Choose(bench.PrefabDropdownHelicopter, "goliath");
        game.WaitUntil(() => bullet.IsDestroyed, seconds: 2);
        Assert.InRange(Vector3.Distance(bullet.Position, butt), 0, 1);
        Assert.Single(game.All<HelicopterLayout>());
    }

    [Fact]
    public void A_test_bench_without_templates_selects_and_fires_nothing()
    {
        using var sandbox = new Sandbox();
        using var runtime = new Runtime(new(sandbox.Folder));
        var library = new AssetLibrary();
        TestBenchScene.Register(library);
        var bench = ((Template?)library.Find(TestBenchScene.SceneName))?.Instantiate().FindInChildren<ClickAndShotController>();

        Input.PressMouse(Screen.Size / 2);
        runtime.Step(0.1f);

        // This also proves that the bench was found; with a null bench the next check would pass
        // by itself.
        Assert.Equal("100", bench?.DurationField.Text);
        Assert.Null(bench?.PrefabDropdownHelicopter.SelectedOption);
        Assert.Empty(sandbox.TakeErrors());
    }

    private sealed class Unit : ActorView
    {
        private Unit(int id, int points) : base(id)
        {
            Points = [.. Enumerable.Range(0, points).Select(_ => new SceneObject())];
            // Root is already set here, as property initializers run before the constructor's
            // body.
            SurfaceView = new(Root.Holding(Points).Add<RendererLayout>());
        }

        public SceneObject Root { get; } = Mesh.Quad.ToObject();

        public List<SceneObject> Points { get; }

        public SceneObject Point => Points[0];

        public override SurfaceView SurfaceView { get; }

        public EffectView? Top { get; private set; }

        /// <summary>
        /// Slot 0 holds the model's own material and slot 1 the coat of a surface effect; without a
        /// coat the result is null.
        /// </summary>
        public Color? Coat => Root.Get<Renderer>().SharedMaterials.ElementAtOrDefault(1)?.GetColor(ShaderConstants.FxColor);

        public static Unit Create(int points = 1)
        {
            var viewId = ViewService.Instance.Create(id => new Unit(id, points), init: true);
            return Assert.IsType<Unit>(ViewService.Instance.GetView(viewId));
        }

        public int Gain(string effectId) => EffectService.Instance.AddEffect(new(effectId, Id, false, -1, new()));

        public void Lose(string effectId) => EffectService.Instance.RemoveEffect(new(effectId, Id));

        public override IReadOnlyList<SceneObject>? GetPlaceholders(string? name) =>
            name is PointGroups.Center or PointGroups.Shoot ? Points : null;

        public override SceneObject GetTransform() => Root;

        public override void OnEffectChanged(EffectView? effectView) => Top = effectView;

        public override void Init() { }

        public override void Cleanup() { }

        public override void Update(float dt) { }
    }
}
