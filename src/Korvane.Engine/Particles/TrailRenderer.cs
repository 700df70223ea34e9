using Korvane.Engine.Rendering;

namespace Korvane.Engine.Particles;

/// <summary>
/// A ribbon that covers the last seconds of a flight. Behind a particle, its widths are shares of the particle's size.
/// </summary>
/// <param name="Color">From the head to the tail.</param>
public sealed record TrailLook(float Seconds, float Width, ColorRamp Color, bool Additive = false, float TailWidth = 0)
{
    internal EffectStyle Style => new(EffectShape.Beam, Additive);

    internal RibbonPoint PointAt(Vector3 position, float along, float scale = 1, float alpha = 1)
    {
        var color = Color.Evaluate(along);
        return new(position, Maths.Lerp(Width, TailWidth, along) * scale, color.WithAlpha(color.A * alpha));
    }
}

/// <summary>Draws a ribbon along the way that its object has come since it was last activated.</summary>
public sealed class TrailRenderer(TrailLook look) : EffectRenderer
{
    private const int MaxPoints = 32;
    private const float ShortestStep = 0.01f;

    // Oldest first.
    private readonly List<(Vector3 Position, double Time)> _points = new(MaxPoints);

    private protected override FramePhase Phase => FramePhase.Particles;

    protected internal override void Draw(EffectBatch batch)
    {
        Span<RibbonPoint> ribbon = stackalloc RibbonPoint[MaxPoints + 1];
        var count = 0;
        foreach (var (position, time) in _points)
            ribbon[count++] = look.PointAt(position, (float)(Frame.Time - time) / look.Seconds);
        if (count > 0 && _points[^1].Position != Owner.Position)
            ribbon[count++] = look.PointAt(Owner.Position, 0);
        batch.Ribbon(ribbon[..count], look.Style);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _points.Clear();
    }

    protected override void OnUpdate(float dt)
    {
        // One point past its time is kept, so that the tail fades instead of jumping from point to point.
        while (_points.Count >= MaxPoints || _points.Count > 1 && Frame.Time - _points[1].Time > look.Seconds)
            _points.RemoveAt(0);

        if (_points is not [.., var (position, time)])
            _points.Add((Owner.Position, Frame.Time));
        else if (Vector3.Distance(position, Owner.Position) <= ShortestStep && _points.Count == 1)
            _points[0] = (position, Frame.Time);
        else if (Vector3.Distance(position, Owner.Position) > ShortestStep && Frame.Time - time >= look.Seconds / (MaxPoints - 2))
            _points.Add((Owner.Position, Frame.Time));
    }
}
