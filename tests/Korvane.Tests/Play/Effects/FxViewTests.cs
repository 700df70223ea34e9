/*
 * Plays effects through a FxService and checks the views it returns after a counted number of
 * quarter-second ticks. Run updates the player first and steps the runtime after it, so the tick
 * counts in the tests rest on that order. The sandbox, runtime and player are made afresh for each
 * test, while the pools are reached through the static ResourceManager, where a finished view
 * leaves its instance for the next one.
 */
namespace Korvane.Tests.Play.Effects;

public sealed class FxViewTests : IDisposable
{
    private const float Tick = 0.25f;

    /// <summary>
    /// The emitter does not start when its object is switched on and does not run out, so emission
    /// seen in a test starts and stops by the view's doing.
    /// </summary>
    private static readonly Template Sparkler = new("sparkler", () => new SceneObject()
        .With(new ParticleEmitter { Loops = true, PlaysOnActivation = false }, out var emitter)
        .With(new ParticleLayout { ParticleSystem = emitter }));

    private readonly Sandbox _sandbox = new();
    private readonly Runtime _runtime;
    private readonly FxService _player;

    public FxViewTests()
    {
        _runtime = new(new(_sandbox.Folder) { Seed = 1 });
        _player = new();
    }

    public void Dispose()
    {
        _runtime.Dispose();
        _sandbox.Dispose();
    }

    [Fact]
    public void A_wait_reports_the_time_before_each_tick_and_passes_on_after_reporting_its_end()
    {
        List<float> fractions = [];
        // The wait lasts 0.5 s. Its updates report the time already spent, 0, then 0.25 / 0.5 =
        // 0.5, then 1, and the one that reports 1 hands over to the next state.
        var wait = new FxWaitState(2 * Tick, timeFractionCallback: fractions.Add);
        var next = wait.Next(new FxEmptyState());

        Assert.Equal([wait, wait, next], [wait.Update(Tick), wait.Update(Tick), wait.Update(Tick)]);
        wait.Reset().Update(Tick);
        Assert.Equal([0, 0.5f, 1, 0], fractions);
    }

    // One letter a tick: hidden, emitting, stopped, completed.
    [Theory]
    [InlineData(0, 1, false, -1, "heeesssc")]
    [InlineData(1, 1, false, -1, "hheeesssc")]
    [InlineData(0, 0, false, 5, "heeeessc")]
    [InlineData(0, 0, true, 5, "heeeec")]
    public void A_simple_effect_takes_one_step_of_its_chain_a_tick(
        int delay, int duration, bool deathAlways, int deathAt, string steps)
    {
        var death = new DeathNotifier();
        var settings =
            new FxSimple { Prefab = Sparkler, Duration = duration * Tick, AfterDelay = Tick, DeathAlways = deathAlways };
        var view = _player.PlaySimple(settings, Vector3.One, null, delay * Tick, death);

        var seen = "";
        // The limit of 20 ends the loop for an effect that does not complete, so the comparison
        // fails and the test does not hang.
        while (_player.Playing.Count > 0 && seen.Length < 20)
        {
            // The length is the number of ticks already run, so 5 means a death just before the
            // sixth tick and -1 is never reached. Row three then still winds down through "ss",
            // while DeathAlways in row four completes on that tick.
            if (seen.Length == deathAt)
                death.Notify();
            Run(1);
            // Completion is asked first, because by then the object is back in the pool and says
            // nothing about this effect.
            seen += view.IsCompleted ? 'c' : !view.Transform.Active ? 'h' : IsEmitting(view) ? 'e' : 's';
        }

        Assert.Equal(steps, seen);
        Assert.Equal(1, ResourceManager.GameObjects[settings.PrefabKey].Count);
    }

    [Fact]
    public void An_effect_that_was_never_preloaded_gets_a_pool_and_once_completed_leaves_its_instance_alone()
    {
        var settings = new FxSimple { Name = "smoke", Prefab = Sparkler };
        var first = _player.PlaySimple(settings, Vector3.Zero);
        first.Kill();
        Run(2);
        var second = _player.PlaySimple(settings, Vector3.Zero);
        Run(2);

        // The finished view still refers to the instance that the second one now uses, so these
        // late calls must neither stop it nor put it in the pool again.
        first.Kill();
        first.OnDeath();
        first.Cleanup();

        Assert.Equal("smoke_sparkler", settings.PrefabKey);
        Assert.Same(first.Transform, second.Transform);
        Assert.True(IsEmitting(second));
        Assert.Equal(0, ResourceManager.GameObjects["smoke_sparkler"].Count);
    }

    [Fact]
    public void A_projectile_flies_its_curves_for_the_given_time_and_follows_its_target()
    {
        var target = new SceneObject().At(0, 0, 10);
        var hump = Curve.Linear((0, 0), (0.5f, 1), (1, 0));
        var settings = new FxLineProjectile { Prefab = Sparkler, Duration = 100, YDeltaCurve = hump, YFactor = 3 };
        var view = Assert.IsType<FxLineProjectileView>(
            _player.PlayProjectile(settings, 2 * Tick, Vector3.Zero, target.Position, Vector3.Right * 2, null, target));

        Run(4);
        // Half-way, the offset gives 2 * 0.5 = 1, the peak of the hump gives 1 * 3 = 3, and the
        // target's depth gives 10 * 0.5 = 5.
        Assert.Equal(new(1, 3, 5), view.Transform.Position);
        target.At(0, 0, 20);
        Run(1);
        Assert.Equal(new(2, 0, 20), view.Transform.Position);
    }

    [Fact]
    public void An_animated_projectile_keeps_the_blend_for_its_distance_when_it_is_switched_on()
    {
        var template = new Template("lob", () => new SceneObject().With(new Animator(), out var animator)
            .With(new AnimatorLayout { Animator = animator }));
        // The shot covers a distance of 20, so the blend is (20 - 10) / (50 - 10) = 0.25.
        var settings = new FxAnimProjectile { Prefab = template, Duration = 1, DistanceMin = 10, DistanceMax = 50 };
        var view = Assert.IsType<FxAnimProjectileView>(
            _player.PlayProjectile(settings, Vector3.Zero, new(20, 0, 0), Vector3.Zero, null, null));

        Run(3);

        Assert.Equal(0.25f, view.Transform.Get<Animator>().GetFloat("Blend"));
        Assert.Equal(1, view.Transform.Forward.X, 0.001f);
    }

    [Fact]
    public void A_beam_needs_a_source_stretches_from_it_and_ignores_a_flight_time()
    {
        var (source, end) = (new SceneObject(), new Vector3(0, 0, 12));
        var settings = new FxScaledPrefab { Prefab = Sparkler, ReferenceLength = 2 };
        Assert.Null(_player.PlayProjectile(settings, Vector3.Zero, end, Vector3.Zero, null, null));
        var view = Assert.IsType<FxScaledPrefabView>(
            _player.PlayProjectile(settings, Tick, Vector3.Zero, end, Vector3.Zero, source, null));

        source.At(0, 0, 4);
        // Ten ticks are well past the flight time of one, yet the beam must still be there.
        Run(10);
        // From 4 to 12 is a length of 8, which at a reference length of 2 makes a Z scale of 4.
        Assert.Equal((source.Position, new Vector3(1, 1, 4)), (view.Transform.Position, view.Transform.LocalScale));

        view.Kill();
        Run(2);
        Assert.Empty(_player.Playing);
    }

    [Fact]
    public void A_line_joins_two_objects_until_it_is_killed()
    {
        var (from, to) = (new SceneObject(), new SceneObject());
        var view = _player.PlayLine(new() { Prefab = new("line", () => new SceneObject().With(new LineRenderer())) }, from, to);

        to.At(1, 2, 3);
        Run(5);
        Assert.Equal([from.Position, to.Position], view.Transform.Get<LineRenderer>().Positions);

        view.Kill();
        Run(1);
        Assert.True(view.IsCompleted);
    }

    [Fact]
    public void A_surface_effect_that_ends_spares_its_successor_uncovers_its_predecessor_or_restores_the_model()
    {
        var model = Mesh.Quad.ToObject().With(new RendererLayout());
        var (renderer, surface) = (model.Get<Renderer>(), new SurfaceView(model.Get<RendererLayout>()));
        var unborn = _player.PlaySurface(new(), surface, delay: 1);
        // Killed during its delay, the effect completes at once, without an update.
        unborn.Kill();
        Assert.True(unborn.IsCompleted);

        var first = _player.PlaySurface(new() { FadeOutDuration = 1 }, surface);
        Run(5);
        // The fade of 1 s takes four ticks and the second effect begins before it is over, so the
        // first one ends in the second's lifetime and must not take the second's material with it.
        first.Kill();
        var second = _player.PlaySurface(new() { Color = Color.Black }, surface);
        Run(10);
        Assert.True(first.IsCompleted);
        Assert.Equal(Color.Black, renderer.SharedMaterials[1]?.GetColor(ShaderConstants.FxColor));

        var third = _player.PlaySurface(new(), surface);
        Run(5);
        third.Kill();
        Run(2);
        Assert.Equal(Color.Black, renderer.SharedMaterials[^1]?.GetColor(ShaderConstants.FxColor));

        second.Kill();
        Run(2);
        Assert.Equal([Materials.Lit], renderer.SharedMaterials);
    }

    [Fact]
    public void A_destroyed_model_scatters_one_piece_for_each_slot_or_else_for_each_position()
    {
        // Slots win over positions when both are set. A slot given no number yields (0, 0), one
        // given 3 yields (3, 1), and a bare position yields its own index and 1.
        Assert.Equal(
            [(Vector3.Up, Vector4.Zero), (Vector3.One, new(3, 1, 0, 0))],
            Pieces(new() { Slots = [new(Vector3.Up), new(Vector3.One, 3)], Positions = [Vector3.Zero] }));
        Assert.Equal([(Vector3.Up, new(0, 1, 0, 0)), (Vector3.One, new(1, 1, 0, 0))],
            Pieces(new() { Positions = [Vector3.Up, Vector3.One] }));

        static IEnumerable<(Vector3, Vector4)> Pieces(DestroySettings settings)
        {
            var wreck = new SceneObject().With(new ParticleEmitter(), out var emitter);
            wreck.Add(new DestroyLayout { Settings = settings }).Play();
            return emitter.Particles.ToArray().Select(piece => (piece.Position, piece.Custom));
        }
    }

    [Fact]
    public void The_highlight_mask_shows_what_the_camera_sees_and_is_left_black()
    {
        var (highlight, mask) = (new HighlightService(), new RenderTarget(8, 8));
        highlight.SetRenderContext(new SceneObject().Add<Camera>(), new() { RenderTexture = mask });
        highlight.AddRenderers(new[] { 5, -5 }.Select(z => Mesh.Quad.ToObject().At(0, 0, z).Get<Renderer>()));

        highlight.Update();
        Assert.Equal(5, Assert.Single(mask.Pending.Draws).LocalToWorld.Translation.Z);

        // After a cleanup the mask must still be cleared once more, or the last highlight would
        // stay in it.
        highlight.Cleanup();
        highlight.Update();
        Assert.Equal((Color.Black, 0), (mask.Pending.ClearColor, mask.Pending.Draws.Count));
    }

    private static bool IsEmitting(PooledFxView view) => view.Transform.Get<ParticleEmitter>().IsEmitting;

    private void Run(int ticks)
    {
        for (var i = 0; i < ticks; i++)
        {
            _player.Update(Tick);
            _runtime.Step(Tick);
        }
    }
}
