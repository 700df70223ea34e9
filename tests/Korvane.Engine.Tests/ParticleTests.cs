/*
 * Drives particle emitters frame by frame, or through Simulate and Emit, and reads their live
 * particles back. EffectBatch stands at the drawing end: Gather collects the geometry that a
 * camera would be given. Expected counts follow from rate, delay and lifetime at 60 frames a
 * second. Positions takes a copy of the particles' places, so that pictures from two moments can
 * be compared.
 */
using Korvane.Engine.Animation;
using Korvane.Engine.Particles;
using Korvane.Engine.Rendering;
using Korvane.Engine.Tweening;

namespace Korvane.Engine.Tests;

public class ParticleTests : EngineTest
{
    [Fact]
    public void An_effect_emits_for_its_duration_and_plays_until_its_last_child_is_done()
    {
        var root = new SceneObject().With(new ParticleEmitter { Burst = 5, Duration = 0, Lifetime = 0.5f }, out var flash);
        root.Holding(new SceneObject().With(new ParticleEmitter { Delay = 0.5f, Rate = 10.5f, Lifetime = 2 }, out var smoke));

        Step(20);
        // After 20 frames, 0.33 seconds, the burst is alive and the smoke is still in its delay of
        // 0.5.
        Assert.Equal((5, 0), (flash.Particles.Length, smoke.Particles.Length));
        Step(100);
        // At two seconds the flash has no particles left but counts as playing because of its
        // child. The ten smoke particles are one second of emission at 10.5 a second, rounded
        // down.
        Assert.Equal((0, 10, true), (flash.Particles.Length, smoke.Particles.Length, flash.IsPlaying));
        // The last smoke is born by 1.5 seconds and lives for 2, so it is gone at frame 220, or
        // 3.67 seconds.
        Step(100);
        Assert.False(flash.IsPlaying);
    }

    [Fact]
    public void Stopping_lets_particles_live_pausing_holds_them_and_deactivation_clears_them()
    {
        var emitter = new SceneObject().Add(new ParticleEmitter { Loops = true, Rate = 60, Lifetime = 9, Speed = 1 });
        Step(90);
        var count = emitter.Particles.Length;

        emitter.Stop();
        Step(10);
        // 90 frames at 60 a second give 90 particles, or one less through rounding. The lifetime
        // of 9 seconds keeps them from dying during the test.
        Assert.InRange(count, 89, 90);
        Assert.Equal(count, emitter.Particles.Length);

        emitter.Pause();
        // The position is taken after Pause. At a speed of 1, ten running frames would move it
        // visibly.
        var held = emitter.Particles[0].Position;
        Step(10);
        Assert.Equal(held, emitter.Particles[0].Position);

        emitter.Owner.Active = false;
        emitter.Owner.Active = true;
        Assert.Equal((0, true), (emitter.Particles.Length, emitter.IsPlaying));
    }

    [Fact]
    public void Simulating_to_a_time_gives_the_same_picture_whatever_came_before()
    {
        var emitter = new SceneObject().Add(new ParticleEmitter { Rate = 30, Speed = (1, 5), Gravity = 9 });

        emitter.Simulate(0.5f);
        var first = Positions(emitter);
        // Going on to 0.9 and back to 0.5 must draw the same random speeds again, and the five
        // steps after it must not advance a simulated effect.
        emitter.Simulate(0.9f);
        emitter.Simulate(0.5f);
        Step(5);
        // Two empty pictures would be equal too, so the first one has to hold something.
        Assert.NotEmpty(first);
        Assert.Equal(first, Positions(emitter));
    }

    [Fact]
    public void Smoke_is_spread_along_the_way_flown_but_not_along_the_jump_out_of_a_pool()
    {
        var rocket = new SceneObject().With(new ParticleEmitter { Loops = true, RatePerDistance = 1 }, out var smoke);
        rocket.Position = new(100, 0, 0);
        // This step absorbs the jump from the origin to 100 without leaving smoke. The next four
        // units at one particle per unit give the places 101 to 104.
        Step();

        rocket.Position = new(104, 0, 0);
        Step();
        Assert.Equal([101, 102, 103, 104], Positions(smoke).Select(position => position.X));
    }

    [Fact]
    public void Debris_is_drawn_where_it_is_put_as_its_custom_value_says_and_settles_on_the_floor()
    {
        // The two meshes differ in vertex count, four for the quad and three for the triangle, so
        // the total tells which was drawn.
        Mesh[] meshes = [Mesh.Quad, new([Vector3.Zero, Vector3.UnitX, Vector3.UnitY], [0, 1, 2])];
        var ruin = new SceneObject().At(10, 0, 0);
        var debris = ruin.Add(new ParticleEmitter { Local = true, Meshes = meshes, Gravity = 20, Floor = 0, Lifetime = 9 });
        var batch = new EffectBatch();

        debris.Emit(2);
        (debris.Particles[0].Position, debris.Particles[0].Custom) = (new(0, 3, 0), new(1, 1, 0, 0));
        debris.Particles[1].Custom = Vector4.Zero;
        batch.Gather(new SceneObject().Add(new Camera()));
        // Three vertices are the triangle of the first particle alone; the particle with a zero
        // custom value adds none.
        Assert.Equal(3, batch.Debris.Vertices.Length);
        // The emitter is local, so the particle's (0, 3, 0) is drawn ten units along X, where the
        // ruin stands.
        AssertNear(new(10, 3, 0), batch.Debris.Vertices[0].Position);

        // A fall of 3 units at gravity 20 takes about 0.55 seconds, which leaves over two seconds
        // to come to rest.
        Step(180);
        AssertNear(Vector3.Zero, debris.Particles[0].Position, 0.02f);
    }

    [Fact]
    public void A_min_max_curve_blends_between_its_bounds()
    {
        Variation band = (Curve.Linear((0, 0), (1, 2)), Curve.Constant(5));
        Variation range = (2, 4);

        // Half-way, the curves give 1 and 5, and a blend of 0.25 makes 1 + 0.25 * 4 = 2. The plain
        // range ignores the time: 2 + 0.25 * 2 = 2.5.
        Assert.Equal((2, 2.5f), (band.Evaluate(0.5f, 0.25f), range.Evaluate(0.9f, 0.25f)));
    }

    [Fact]
    public void A_steady_frame_of_tweens_clips_particles_and_trails_allocates_nothing()
    {
        var (look, batch) = (new TrailLook(0.3f, 1, Color.White), new EffectBatch());
        var camera = new SceneObject().At(0, 0, -20).Add(new Camera());
        // The rate far exceeds what 50 particles allow, so the emitter runs at its limit. The
        // loops and the 60-second tween outlast the 420 frames, so nothing starts or ends while
        // measuring.
        var box = new SceneObject()
            .With(new ParticleEmitter { Loops = true, Rate = 900, MaxParticles = 50, Speed = 3, Trail = look })
            .With(new TrailRenderer(look));
        box.Add(new Animator(new Clip { Loops = true }.MoveX(box, (0, 0), (1, 9)).TurnY(box, (0, 0), (1, 90))));
        new TweenSequence().Append(box.TweenScale(2, 60));

        // The first five seconds let buffers grow to their final size and code run for the first
        // time; both may allocate.
        Run(300);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                Step();
                batch.Gather(camera);
            }
        }
    }

    private static Vector3[] Positions(ParticleEmitter emitter) =>
        [.. emitter.Particles.ToArray().Select(particle => particle.Position)];
}
