/*
 * Runs an emitter's clock and the particles it owns. Each unpaused update goes through Advance,
 * where Move ages, moves and drops live particles, and EmitDue then works out from time and travel
 * how many are due, each born in Spawn. Start takes a new seed before Rewind resets the clock,
 * whereas Replay rewinds with the seed it has, so its outcome repeats. Particles exposes the
 * list's own storage, so a span taken from it must not be held across a spawn or a move.
 */
using System.Runtime.InteropServices;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Particles;

/// <summary>
/// Emits, moves and draws particles. Playing, stopping, pausing, clearing and simulating reach every emitter on the
/// object and below it, so that any one of them stands for the whole effect.
/// </summary>
public sealed partial class ParticleEmitter(EffectShape shape = EffectShape.Glow, bool additive = false) : EffectRenderer
{
    private const float SimulationStep = 1 / 60f;
    private const float Bounce = 0.3f;
    private const float FloorGrip = 0.6f;

    // Particles roll their own dice, so that the look of an effect never changes how a seeded battle goes.
    private static uint _playings;

    private readonly List<Particle> _particles = [];
    private readonly EffectStyle _style = new(shape, additive);
    /// <summary>
    /// Kept for the whole playing so that Replay can go back to it; _dice is the state that each
    /// roll moves on.
    /// </summary>
    private uint _seed = NextSeed();
    private uint _dice = NextSeed();
    private float _time;
    /// <summary>
    /// The fraction of a particle carried from step to step; without it, a low rate at short steps
    /// would emit nothing.
    /// </summary>
    private float _owed;
    private bool _burstDue;
    private Vector3? _lastPosition;

    static ParticleEmitter() => Statics.OnReset(() => _playings = 0);

    /// <summary>The live particles, oldest first, to read or to change.</summary>
    public Span<Particle> Particles => CollectionsMarshal.AsSpan(_particles);

    public bool IsEmitting { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Whether any emitter of the effect is still emitting or has particles on the move.</summary>
    public bool IsPlaying => AnyPlays(Owner);

    private protected override FramePhase Phase => FramePhase.Particles;

    private bool HasWork => IsEmitting || _particles.Count > 0;

    /// <summary>Starts emitting from the beginning, or goes on if it is under way or paused.</summary>
    public void Play() => ForEach(Owner, 0, static (emitter, _) => emitter.Start());

    /// <summary>Ends the emission; live particles finish their lives.</summary>
    public void Stop() => ForEach(Owner, 0, static (emitter, _) => emitter.IsEmitting = false);

    public void Pause() => ForEach(Owner, 0, static (emitter, _) => emitter.IsPaused = true);

    public void Clear() => ForEach(Owner, 0, static (emitter, _) => emitter._particles.Clear());

    /// <summary>Shows the effect as it is that long after its start, the same each time, and pauses there.</summary>
    public void Simulate(float seconds) => ForEach(Owner, seconds, static (emitter, time) => emitter.Replay(time));

    /// <summary>Adds particles to this emitter alone, at once.</summary>
    public void Emit(int count)
    {
        IsPaused = false;
        for (var i = 0; i < count; i++)
            Spawn(Vector3.Zero);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysOnActivation)
            Start();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _particles.Clear();
        IsEmitting = false;
        IsPaused = false;
    }

    protected override void OnUpdate(float dt)
    {
        if (!IsPaused)
            Advance(dt);
    }

    private static uint NextSeed() => ++_playings * 2654435761;

    private static void ForEach(SceneObject node, float argument, Action<ParticleEmitter, float> action)
    {
        for (var i = 0; i < node.Behaviours.Count; i++)
        {
            if (node.Behaviours[i] is ParticleEmitter emitter)
                action(emitter, argument);
        }

        for (var i = 0; i < node.Children.Count; i++)
            ForEach(node.Children[i], argument, action);
    }

    private static bool AnyPlays(SceneObject node)
    {
        var plays = false;
        for (var i = 0; !plays && i < node.Behaviours.Count; i++)
            plays = node.Behaviours[i] is ParticleEmitter { IsRunning: true, IsPaused: false } emitter && emitter.HasWork;
        for (var i = 0; !plays && i < node.Children.Count; i++)
            plays = AnyPlays(node.Children[i]);
        return plays;
    }

    private static void RecordTrail(ref Particle particle, TrailLook look, float dt)
    {
        Span<Vector3> trail = particle.Trail;
        if (particle.Age == 0)
            trail.Fill(particle.Position);
        // Points lie a sixth of the look's time apart, so a trail of 0.3 seconds takes one every
        // 0.05. The newest pushes out the oldest.
        if (particle.SinceTrailPoint >= look.Seconds / Particle.TrailLength)
        {
            trail[..^1].CopyTo(trail[1..]);
            trail[0] = particle.Position;
            particle.SinceTrailPoint = 0;
        }

        particle.SinceTrailPoint += dt;
    }

    private void Start()
    {
        // Read before the pause is lifted. A paused emitter with work left goes on from where it
        // was; one that has finished starts anew.
        var resumes = IsPaused && HasWork;
        IsPaused = false;
        if (IsEmitting || resumes)
            return;

        // Particles still alive from the last playing stay, as Rewind leaves the list alone.
        _seed = NextSeed();
        Rewind();
    }

    private void Rewind()
    {
        IsEmitting = true;
        _dice = _seed;
        _time = -Delay;
        _owed = 0;
        _burstDue = true;
        _lastPosition = null;
    }

    private void Replay(float seconds)
    {
        _particles.Clear();
        Rewind();
        for (var left = seconds; left > 0; left -= SimulationStep)
            Advance(MathF.Min(left, SimulationStep));
        // Set last, because the burst goes through Emit, which lifts a pause.
        IsPaused = true;
    }

    private void Advance(float dt)
    {
        // Moving comes first, so that particles born in this step are not aged by it and are drawn
        // once at their birthplace.
        if (_particles.Count > 0)
            Move(dt);
        if (IsEmitting)
            EmitDue(dt);
    }

    private void EmitDue(float dt)
    {
        var way = Owner.Position - (_lastPosition ?? Owner.Position);
        // Only time after the delay counts: a step from -0.1 to 0.15 yields 0.15 seconds of Rate.
        var before = MathF.Max(0, _time);
        _lastPosition = Owner.Position;
        _time += dt;
        if (_time < 0)
            return;

        if (_burstDue)
            Emit(Burst);
        _burstDue = false;

        var due = Rate * ((Loops ? _time : MathF.Min(_time, Duration)) - before) + RatePerDistance * way.Length();
        // Each birth is set back along the way by the share of the step since it fell due. With
        // 2.5 due and nothing owed, two are born 0.6 and 0.2 of the way back; the 0.5 left over
        // then gives 0.8, 0.4 and 0 in a like step.
        for (_owed += due; _owed >= 1; _owed--)
            Spawn(-way * ((_owed - 1) / due));
        if (_time < Duration)
            return;

        IsEmitting = _burstDue = Loops;
        // The overshoot opens the next round: 1.02 with a duration of 1 leaves 0.02, which Rate
        // has already been paid for.
        _time = Duration > 0 ? _time % Duration : 0;
    }

    private void Spawn(Vector3 worldShift)
    {
        if (_particles.Count >= MaxParticles)
            return;

        var (position, direction) = Shape.Place(new(Roll(), Roll(), Roll()));
        var scale = 1f;
        if (!Local)
        {
            position = Owner.ToWorld(position) + worldShift;
            direction = Owner.Rotation.Rotate(direction);
            scale = Owner.WorldScale.X;
        }

        var upright = Meshes.Count > 0 || _style.Shape == EffectShape.Flame;
        // Initialisers run in written order and each roll moves the dice on, so reordering them
        // changes what a seed gives. The least lifetime keeps Draw from dividing 0 by 0.
        _particles.Add(new()
        {
            Position = position,
            Velocity = direction * (Pick(Speed) * scale),
            Size = Pick(Size) * scale,
            Lifetime = MathF.Max(Pick(Lifetime), float.Epsilon),
            Custom = new((int)(Roll() * Meshes.Count), 1, 0, 0),
            Axis = Everywhere.Place(new(Roll(), Roll(), 0)).Direction,
            Angle = Pick(Angle ?? new(0, upright ? 0 : 360)),
            Spin = Pick(Spin),
            Brightness = Pick(Brightness),
        });
    }

    private void Move(float dt)
    {
        // Gravity and wind are given in the world, so for local particles they are turned into the
        // object's axes.
        var fromWorld = Local ? Quaternion.Conjugate(Owner.Rotation) : Quaternion.Identity;
        var (fall, drift) = (fromWorld.Rotate(Vector3.Up * (-Gravity * dt)), fromWorld.Rotate(Wind * dt));
        // Exponential decay does not depend on the step length: two half steps keep as much speed
        // as one whole step.
        var kept = MathF.Exp(-Drag * dt);
        var particles = Particles;
        var alive = 0;
        foreach (ref var particle in particles)
        {
            if (Trail is not null)
                RecordTrail(ref particle, Trail, dt);
            particle.Age += dt;
            if (particle.Age >= particle.Lifetime)
                continue;

            particle.Velocity = particle.Velocity * kept + fall;
            particle.Position += particle.Velocity * dt + drift;
            particle.Angle += particle.Spin * dt;
            // A rising particle is left alone, or the bounce would turn it down again. One falling
            // at 2 leaves at 0.6, with 60% of its level speed.
            if (Floor is { } floor && particle.Position.Y < floor && particle.Velocity.Y < 0)
            {
                particle.Position.Y = floor;
                particle.Velocity *= new Vector3(FloorGrip, -Bounce, FloorGrip);
                particle.Spin *= FloorGrip;
            }

            // Survivors close the gaps in order of birth. The write place never passes the read
            // place, so no unread particle is overwritten.
            particles[alive++] = particle;
        }

        CollectionsMarshal.SetCount(_particles, alive);
    }

    /// <summary>
    /// A roll is taken even for a fixed value, so turning a range into a number leaves the later
    /// rolls as they were.
    /// </summary>
    private float Pick(Variation range) => range.Evaluate(Duration > 0 ? _time / Duration : 0, Roll());

    private float Roll()
    {
        _dice = _dice * 747796405 + 2891336453;
        var mixed = (_dice ^ _dice >> 15) * 2246822519;
        // The top 24 bits fit a float exactly, so the result is from 0 to just below 1, and a mesh
        // index made from it stays below the count.
        return (mixed >> 8) / (float)(1 << 24);
    }
}
