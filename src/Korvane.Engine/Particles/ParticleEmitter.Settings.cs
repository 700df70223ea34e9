using Korvane.Engine.Rendering;

namespace Korvane.Engine.Particles;

public enum ParticleFacing
{
    Camera,

    /// <summary>Lying level, as a shock wave does.</summary>
    Up,

    /// <summary>Drawn out along the flight, by <see cref="ParticleEmitter.Stretch"/>.</summary>
    Velocity,
}

// Times are in seconds and angles in degrees. Each particle draws its own value from a range at its birth, where a curve
// is read along the emitter's duration. Sizes and speeds follow the object's scale.
public sealed partial class ParticleEmitter
{
    private static readonly EmitShape Everywhere = EmitShape.Sphere();

    public bool PlaysOnActivation { get; init; } = true;

    public float Delay { get; init; }

    /// <summary>How long it emits, or the length of one round if it <see cref="Loops"/>.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; init; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles for each unit that the object moves, spread evenly along its way.</summary>
    public float RatePerDistance { get; init; }

    public int MaxParticles { get; init; } = 256;

    /// <summary>Whether live particles move with the object rather than stay behind in the world.</summary>
    public bool Local { get; init; }

    public EmitShape Shape { get; init; } = Everywhere;

    public Variation Lifetime { get; init; } = 1;

    public Variation Speed { get; init; }

    public Variation Size { get; init; } = 1;

    /// <summary>The turn at birth; any by default, except for debris and flames, which start upright.</summary>
    public Variation? Angle { get; init; }

    /// <summary>Degrees a second; debris tumbles about an axis of its own.</summary>
    public Variation Spin { get; init; }

    /// <summary>Multiplies the colour, to vary a cloud.</summary>
    public Variation Brightness { get; init; } = 1;

    /// <summary>Over each particle's life.</summary>
    public ColorRamp Color { get; set; } = Engine.Color.White;

    /// <summary>Multiplies the size; its time runs from 0 to 1.</summary>
    public Curve? SizeOverLife { get; init; }

    /// <summary>Downward acceleration; negative for what rises.</summary>
    public float Gravity { get; init; }

    /// <summary>How fast the speed dies away: it falls to about a third in 1 / Drag seconds.</summary>
    public float Drag { get; init; }

    /// <summary>A velocity in the world that carries every particle, whatever the drag.</summary>
    public Vector3 Wind { get; init; }

    /// <summary>
    /// The height on which particles bounce and settle: the world's, or the object's own if <see cref="Local"/>.
    /// </summary>
    public float? Floor { get; init; }

    public ParticleFacing Facing { get; init; }

    /// <summary>The time of flight that a particle facing along its velocity covers.</summary>
    public float Stretch { get; init; } = 0.05f;

    /// <summary>Makes the particles lit, solid debris, each one of these.</summary>
    public IReadOnlyList<Mesh> Meshes { get; init; } = [];

    /// <summary>A ribbon behind each particle.</summary>
    public TrailLook? Trail { get; init; }
}
