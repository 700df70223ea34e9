namespace Korvane.Engine.Rendering;

/// <summary>A closed flat shape, to be extruded or lofted. It may be concave, and its points may run either way round.</summary>
public sealed class Outline
{
    public Outline(params ReadOnlySpan<(float X, float Y)> points)
        : this(points.ToArray().Select(point => new Vector2(point.X, point.Y))) { }

    public Outline(IEnumerable<Vector2> points)
    {
        Points = [.. points];
        ArgumentOutOfRangeException.ThrowIfLessThan(Points.Length, 3);
        if (Enumerable.Range(0, Points.Length).Sum(i => Vector2.Cross(Points[i], Points[(i + 1) % Points.Length])) < 0)
            Array.Reverse(Points);
    }

    /// <summary>Anticlockwise.</summary>
    internal Vector2[] Points { get; }

    /// <summary>Centred; a chamfer cuts that much off each corner.</summary>
    public static Outline Rectangle(float width = 1, float height = 1, float chamfer = 0)
    {
        var (x, y) = (width / 2, height / 2);
        return chamfer > 0
            ? Symmetric((x - chamfer, -y), (x, chamfer - y), (x, y - chamfer), (x - chamfer, y))
            : Symmetric((x, -y), (x, y));
    }

    /// <summary>A regular polygon through a circle, lying on a flat side.</summary>
    public static Outline Round(int sides = 8, float radius = 0.5f) => new(Enumerable.Range(0, sides)
        .Select(i => MathF.SinCos(MathF.Tau * (i + 0.5f) / sides))
        .Select(at => new Vector2(at.Sin, -at.Cos) * radius));

    /// <summary>Completes a right half, given from the bottom up, by its mirror image.</summary>
    public static Outline Symmetric(params ReadOnlySpan<(float X, float Y)> rightHalf)
    {
        var right = rightHalf.ToArray().Select(point => new Vector2(point.X, point.Y)).ToList();
        return new([.. right, .. right.Where(point => point.X != 0).Select(point => point with { X = -point.X }).Reverse()]);
    }

    /// <summary>The points with every side moved inwards by a margin.</summary>
    internal Vector2[] Shrunk(float margin) =>
    [
        .. Points.Select((point, i) =>
        {
            var before = Inward(Points[(i + Points.Length - 1) % Points.Length], point);
            var after = Inward(point, Points[(i + 1) % Points.Length]);
            return point + (before + after) * (margin / MathF.Max(1 + Vector2.Dot(before, after), 0.2f));
        }),
    ];

    /// <summary>Convex, anticlockwise pieces that cover the shape, as indices of its points.</summary>
    internal IEnumerable<int[]> Pieces()
    {
        var left = Enumerable.Range(0, Points.Length).ToList();
        while (Enumerable.Range(0, left.Count).Any(place => Turn(CornerAt(place)) < 0))
        {
            var ear = Enumerable.Range(0, left.Count).FirstOrDefault(place => IsEar(CornerAt(place)), -1);
            if (ear < 0)
                throw new InvalidOperationException("The outline crosses itself.");

            yield return CornerAt(ear);
            left.RemoveAt(ear);
        }

        yield return [.. left];

        int[] CornerAt(int place) => [left[(place + left.Count - 1) % left.Count], left[place], left[(place + 1) % left.Count]];

        bool IsEar(int[] corner) => Turn(corner) > 0 && !left.Except(corner).Any(other =>
            Enumerable.Range(0, 3).All(side => Turn(corner[side], corner[(side + 1) % 3], other) >= 0));
    }

    private static Vector2 Inward(Vector2 from, Vector2 to) => new Vector2(from.Y - to.Y, to.X - from.X).Normalized;

    /// <summary>1 for a left turn through three points, -1 for a right turn, 0 for straight on.</summary>
    private int Turn(params ReadOnlySpan<int> path) =>
        Vector2.Cross(Points[path[1]] - Points[path[0]], Points[path[2]] - Points[path[1]]) is var turn && MathF.Abs(turn) < 1e-7f
            ? 0
            : MathF.Sign(turn);
}
