namespace Korvane.Content.Effects;

/// <summary>Short sparks of lightning that jump about on a ball round the object.</summary>
internal sealed class Arcs(int count, float radius, Color color) : BoltRenderer(0.12f * radius, color)
{
    private const int Joints = 4;

    protected override void DrawBolts(EffectBatch batch)
    {
        for (var arc = 0; arc < count; arc++)
        {
            var start = Chance(arc, joint: -1).Normalized;
            var end = (start + Chance(arc, joint: -2).Normalized * 0.9f).Normalized;
            DrawBolt(batch, Owner.Position + start * radius, Owner.Position + end * radius, Joints, radius * 0.16f, arc);
        }
    }
}
