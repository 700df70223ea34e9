using Korvane.Play.Effects;

namespace Korvane.Content.Effects;

/// <summary>Draws bands of light with a white core, straight or jagged, for as long as its effect is playing.</summary>
internal abstract class BoltRenderer(float width, Color color) : EffectRenderer
{
    private const float CracklesPerSecond = 20;
    private const float CoreShare = 0.4f;

    private ParticleEmitter? _emitter;
    private float _age;

    /// <summary>Seconds in which it thins away; null keeps it steady.</summary>
    public float? Fade { get; init; }

    /// <summary>Changes whenever a bolt should take a new shape.</summary>
    private static int Crackle => (int)(Frame.Time * CracklesPerSecond);

    private bool IsLit => _emitter is { IsEmitting: true };

    protected abstract void DrawBolts(EffectBatch batch);

    /// <summary>
    /// An offset of up to 1 along each axis that holds until the next crackle. It leaves the game's dice alone.
    /// </summary>
    protected Vector3 Chance(int strand, int joint) => ValueNoise.Offset(new(Crackle % 997, strand, joint), GetHashCode());

    protected void DrawBolt(EffectBatch batch, Vector3 from, Vector3 to, int joints, float jitter, int strand = 0)
    {
        var strength = Fade is { } seconds ? Maths.Clamp01(1 - _age / seconds) : 0.9f + 0.1f * MathF.Sin(Frame.Time * 53);
        Span<RibbonPoint> band = stackalloc RibbonPoint[joints + 2];
        for (var i = 0; i < band.Length; i++)
        {
            var along = i / (joints + 1f);
            var stray = Chance(strand, i) * (jitter * MathF.Min(1, 4 * MathF.Min(along, 1 - along)));
            band[i] = new(Vector3.Lerp(from, to, along) + stray, width * strength, color);
        }

        batch.Ribbon(band, new(EffectShape.Beam));
        foreach (ref var point in band)
            point = new(point.Position, point.Width * CoreShare, Color.White.WithAlpha(color.A * color.A));
        batch.Ribbon(band, new(EffectShape.Beam, Additive: true));
    }

    protected override void OnStart() => _emitter = Owner.FindInParents<ParticleLayout>()?.ParticleSystem;

    protected override void OnUpdate(float dt) => _age = IsLit ? _age + dt : 0;

    protected sealed override void Draw(EffectBatch batch)
    {
        if (IsLit)
            DrawBolts(batch);
    }
}

/// <summary>A beam from the object's origin to its local (0, 0, 1), which stretching the object lays on the target.</summary>
internal sealed class Beam(float width, Color color) : BoltRenderer(width, color)
{
    private const int LightningJoints = 16;

    /// <summary>How far it strays from the straight line; above 0 it is lightning.</summary>
    public float Jitter { get; init; }

    public int Strands { get; init; } = 1;

    protected override void DrawBolts(EffectBatch batch)
    {
        for (var strand = 0; strand < Strands; strand++)
            DrawBolt(batch, Owner.Position, Owner.ToWorld(Vector3.Forward), Jitter > 0 ? LightningJoints : 0, Jitter, strand);
    }
}

/// <summary>Short sparks of lightning that jump about on a ball round the object.</summary>
internal sealed class Arcs(int count, float radius, Color color) : BoltRenderer(0.12f * radius, color)
{
    private const int Joints = 4;

    protected override void DrawBolts(EffectBatch batch)
    {
        for (var arc = 0; arc < count; arc++)
        {
            var start = Chance(arc, -1).Normalized;
            var end = (start + Chance(arc, -2).Normalized * 0.9f).Normalized;
            DrawBolt(batch, Owner.Position + start * radius, Owner.Position + end * radius, Joints, radius * 0.16f, arc);
        }
    }
}
