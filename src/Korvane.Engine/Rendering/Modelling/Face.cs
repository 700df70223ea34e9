/*
 * Describes a polygon as an ordered array of painted corners, from which centre and normal are
 * computed at each call. The corner order decides which way the face looks: Map, Painted,
 * Triangles and Split keep it, while Reversed turns it round. Changes yield new faces and leave
 * the existing corners alone.
 */
namespace Korvane.Engine.Rendering;

internal readonly record struct Corner(Vector3 Position, Paint Paint);

/// <summary>A convex polygon of a <see cref="MeshBuilder"/>, clockwise as seen from its front, and shaded as one plane.</summary>
public readonly struct Face
{
    internal Face(params Corner[] corners) => Corners = corners;

    internal Face(Paint paint, params ReadOnlySpan<Vector3> points)
    {
        Corners = new Corner[points.Length];
        for (var i = 0; i < points.Length; i++)
            Corners[i] = new(points[i], paint);
    }

    public Vector3 Center
    {
        get
        {
            var sum = Vector3.Zero;
            foreach (var corner in Corners)
                sum += corner.Position;
            // The mean of the corners, not of the area, so closely spaced corners pull it towards
            // them.
            return sum / Corners.Length;
        }
    }

    /// <summary>Zero for a face without area.</summary>
    public Vector3 Normal
    {
        get
        {
            var area = Vector3.Zero;
            for (var i = 2; i < Corners.Length; i++)
                area += Vector3.Cross(Corners[i - 1].Position - Corners[0].Position, Corners[i].Position - Corners[0].Position);
            // The summed cross products are twice the area along the normal. For (0,0,0), (0,1,0),
            // (1,1,0) they give (0,0,-1), a front towards -Z.
            return area.Length() is > 1e-9f and var length ? area / length : Vector3.Zero;
        }
    }

    /// <summary>
    /// Speaks for the whole face only while its corners share one paint; needs at least one corner.
    /// </summary>
    public Paint Paint => Corners[0].Paint;

    internal Corner[] Corners { get; }

    /// <summary>Whether the face looks in a direction, give or take some degrees.</summary>
    public bool Looks(Vector3 direction, float within = 30) => Vector3.Angle(Normal, direction) <= within;

    internal Face Map(Converter<Corner, Corner> change) => new(Array.ConvertAll(Corners, change));

    internal Face Painted(Paint paint) => Map(corner => corner with { Paint = paint });

    internal Face Reversed() => new([.. Enumerable.Reverse(Corners)]);

    internal IEnumerable<Face> Triangles()
    {
        // A fan around the first corner, which relies on the face being convex; four corners give
        // two triangles.
        for (var i = 2; i < Corners.Length; i++)
            yield return new(Corners[0], Corners[i - 1], Corners[i]);
    }

    /// <summary>The parts behind and beyond a plane; one that is not there has no corners.</summary>
    internal (Face Behind, Face Beyond) Split(Plane plane)
    {
        const float thickness = 1e-5f;
        var sides = Array.ConvertAll(Corners, corner => Plane.DotCoordinate(plane, corner.Position));
        // Tested first, so a face lying in the plane counts as behind.
        if (sides.Max() <= thickness)
            return (this, new([]));
        if (sides.Min() >= -thickness)
            return (new([]), this);

        List<Corner> behind = [], beyond = [];
        for (var i = 0; i < Corners.Length; i++)
        {
            var next = (i + 1) % Corners.Length;
            (sides[i] > 0 ? beyond : behind).Add(Corners[i]);
            // A corner exactly on the plane counts as behind.
            if (sides[i] > 0 == sides[next] > 0)
                continue;

            var from = Corners[i];
            var to = Corners[next];
            // Sides of 3 and -1 give t = 3 / 4, three quarters of the way to the next corner.
            var t = sides[i] / (sides[i] - sides[next]);
            var crossing = new Corner(Vector3.Lerp(from.Position, to.Position, t), Paint.Lerp(from.Paint, to.Paint, t));
            // Both parts get the crossing, so they meet without a gap.
            behind.Add(crossing);
            beyond.Add(crossing);
        }

        return (new([.. behind]), new([.. beyond]));
    }
}
