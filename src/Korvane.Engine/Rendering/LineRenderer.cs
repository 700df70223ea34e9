/*
 * Keeps a list of points and hands them to the batch as one ribbon of a single width and colour.
 * SetPositions replaces the whole list. Bounds and Draw both read it through WorldPoint, so they
 * agree on the space the points are in.
 */
namespace Korvane.Engine.Rendering;

/// <summary>A band through some points that always faces the camera.</summary>
public sealed class LineRenderer : EffectRenderer
{
    private readonly List<Vector3> _positions = [];

    /// <summary>False when the points are relative to the object.</summary>
    public bool UseWorldSpace { get; set; } = true;

    public float Width { get; set; } = 0.2f;

    public Color Color { get; set; } = Color.White;

    public EffectStyle Style { get; set; } = new(EffectShape.Beam, Additive: true);

    public IReadOnlyList<Vector3> Positions => _positions;

    public override Bounds Bounds
    {
        get
        {
            // Starts at the first point, so that the box does not also take in the owner's
            // position.
            var bounds = new Bounds(_positions.Count > 0 ? WorldPoint(0) : Owner.Position, Vector3.Zero);
            for (var i = 1; i < _positions.Count; i++)
                bounds = bounds.Including(WorldPoint(i));
            // The band reaches half its width to either side of a point, hence one whole width per
            // axis.
            return bounds with { Size = bounds.Size + new Vector3(Width) };
        }
    }

    public void SetPositions(params ReadOnlySpan<Vector3> positions)
    {
        _positions.Clear();
        _positions.AddRange(positions);
    }

    protected internal override void Draw(EffectBatch batch)
    {
        Span<RibbonPoint> points = stackalloc RibbonPoint[_positions.Count];
        for (var i = 0; i < points.Length; i++)
            points[i] = new(WorldPoint(i), Width, Color);
        // Ribbon draws nothing for fewer than two points.
        batch.Ribbon(points, Style);
    }

    private Vector3 WorldPoint(int index) => UseWorldSpace ? _positions[index] : Owner.ToWorld(_positions[index]);
}
