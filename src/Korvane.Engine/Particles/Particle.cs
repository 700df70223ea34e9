using System.Runtime.CompilerServices;

namespace Korvane.Engine.Particles;

/// <summary>A live particle, in the world unless its emitter is <see cref="ParticleEmitter.Local"/>.</summary>
public struct Particle
{
    internal const int TrailLength = 6;

    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Before <see cref="ParticleEmitter.SizeOverLife"/>.</summary>
    public float Size;

    public float Age;
    public float Lifetime;

    /// <summary>For debris: X picks the mesh, and a Y of 0 hides the piece.</summary>
    public Vector4 Custom;

    internal Vector3 Axis;
    internal float Angle;
    internal float Spin;
    internal float Brightness;
    internal PastPositions Trail;
    internal float SinceTrailPoint;

    /// <summary>Newest first.</summary>
    [InlineArray(TrailLength)]
    internal struct PastPositions
    {
        private Vector3 _first;
    }
}
