namespace Korvane.Content.Effects;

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
