namespace Korvane.Content.Effects;

/// <summary>A twinkling point of light with a white core, such as the head of a tracer or a rocket's motor.</summary>
internal sealed class Flare(float size, Color color, EffectShape shape = EffectShape.Spark) : EffectRenderer
{
    protected override void Draw(EffectBatch batch)
    {
        var twinkle = 1 + 0.15f * (float)Math.Sin(Frame.Time * 67);
        var turn = (float)(Frame.Time * 700 % 360);
        batch.Billboard(Owner.Position, size * twinkle, turn, color, new(shape));
        batch.Billboard(Owner.Position, size * 0.55f, turn, Color.White, new(shape, Additive: true));
    }
}
