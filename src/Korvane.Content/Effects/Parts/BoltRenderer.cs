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
        var strength = Fade is { } seconds ? Maths.Clamp01(1 - _age / seconds) : 0.9f + 0.1f * (float)Math.Sin(Frame.Time * 53);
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
