namespace Korvane.Engine.Rendering;

public readonly record struct RibbonPoint(Vector3 Position, float Width, Color Color);

/// <summary>Gathers the particles, lines and debris that one camera sees. Positions and sizes are in the world.</summary>
public sealed class EffectBatch
{
    private readonly List<(float Distance, EffectRenderer Renderer)> _sorted = [];
    private Vector3 _right;
    private Vector3 _up;

    public Vector3 CameraPosition { get; private set; }

    /// <summary>Shapes from <see cref="EffectShapes.Atlas"/>. Colours are premultiplied; additive ones have no alpha.</summary>
    public DynamicMesh Sprites { get; } = new();

    /// <summary>Opaque, lit pieces.</summary>
    public DynamicMesh Debris { get; } = new();

    /// <summary>Replaces the batch's content by what every effect renderer draws for the camera.</summary>
    public void Gather(Camera camera)
    {
        CameraPosition = camera.Owner.Position;
        _right = camera.Owner.Right;
        _up = camera.Owner.Up;
        Sprites.Clear();
        Debris.Clear();
        _sorted.Clear();
        foreach (var renderer in Renderer.Running)
        {
            if (renderer is EffectRenderer effect && Layers.Includes(camera.CullingMask, effect.Owner.Layer))
                Enlist(effect);
        }

        foreach (var (_, renderer) in _sorted)
            renderer.Draw(this);
    }

    /// <summary>A square that faces the camera, turned in the picture's plane.</summary>
    public void Billboard(Vector3 position, float size, float degrees, Color color, EffectStyle style) =>
        Square(position, _right, _up, size, degrees, color, style);

    /// <summary>A square that lies level, like a scorch mark or a shock wave.</summary>
    public void Flat(Vector3 position, float size, float degrees, Color color, EffectStyle style) =>
        Square(position, Vector3.Right, Vector3.Forward, size, degrees, color, style);

    /// <summary>A shape stretched between two points, with its top at <paramref name="to"/>.</summary>
    public void Streak(Vector3 from, Vector3 to, float width, Color color, EffectStyle style) =>
        Quad((from + to) / 2, Side(from, to - from) * (width / 2), (to - from) / 2, color, style);

    /// <summary>A band through the points that shows the middle row of its shape all along.</summary>
    public void Ribbon(ReadOnlySpan<RibbonPoint> points, EffectStyle style)
    {
        if (points.Length < 2)
            return;

        for (var i = 0; i < points.Length; i++)
        {
            var (position, width, color) = points[i];
            var along = points[Math.Min(i + 1, points.Length - 1)].Position - points[Math.Max(i - 1, 0)].Position;
            AddRung(position, Side(position, along) * (width / 2), 0.5f, Pack(color, style), style.Shape);
            if (i > 0)
                JoinRungs();
        }
    }

    public void Mesh(Mesh mesh, in Matrix4x4 localToWorld, Color tint)
    {
        var first = Debris.VertexList.Count;
        foreach (var vertex in mesh.Vertices)
        {
            var color = Color.Unpack(vertex.Color).WithAlpha(1);
            Debris.VertexList.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, localToWorld),
                Normal = Vector3.TransformNormal(vertex.Normal, localToWorld),
                Color = (color * tint).Pack(),
            });
        }

        foreach (var index in mesh.Indices)
            Debris.IndexList.Add(first + index);
    }

    private static uint Pack(Color color, EffectStyle style) =>
        new Color(color.R * color.A, color.G * color.A, color.B * color.A, style.Additive ? 0 : color.A).Pack();

    // An insertion keeps the emitters of one effect, which share a position, in the order they were enabled.
    private void Enlist(EffectRenderer effect)
    {
        var distance = Vector3.DistanceSquared(effect.Owner.Position, CameraPosition);
        var place = _sorted.Count;
        while (place > 0 && _sorted[place - 1].Distance < distance)
            place--;
        _sorted.Insert(place, (distance, effect));
    }

    private Vector3 Side(Vector3 position, Vector3 along) => Vector3.Cross(along, position - CameraPosition).Normalized;

    private void Square(Vector3 center, Vector3 right, Vector3 up, float size, float degrees, Color color, EffectStyle style)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegToRad);
        Quad(center, (right * cos + up * sin) * (size / 2), (up * cos - right * sin) * (size / 2), color, style);
    }

    private void Quad(Vector3 center, Vector3 halfAcross, Vector3 halfAlong, Color color, EffectStyle style)
    {
        var packed = Pack(color, style);
        if (packed == 0)
            return;

        AddRung(center - halfAlong, halfAcross, 0, packed, style.Shape);
        AddRung(center + halfAlong, halfAcross, 1, packed, style.Shape);
        JoinRungs();
    }

    private void AddRung(Vector3 center, Vector3 halfAcross, float v, uint color, EffectShape shape)
    {
        Sprites.VertexList.Add(new(center - halfAcross, default, color, EffectShapes.Uv(shape, 0, v)));
        Sprites.VertexList.Add(new(center + halfAcross, default, color, EffectShapes.Uv(shape, 1, v)));
    }

    private void JoinRungs()
    {
        var first = Sprites.VertexList.Count - 4;
        Sprites.IndexList.AddRange(first, first + 2, first + 3, first, first + 3, first + 1);
    }
}
