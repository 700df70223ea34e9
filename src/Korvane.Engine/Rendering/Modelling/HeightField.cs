namespace Korvane.Engine.Rendering;

/// <summary>A height function sampled on a lattice of irregular triangles, which the land and the sea round it share.</summary>
public sealed class HeightField
{
    private readonly int _columns;
    private readonly int _rows;
    private readonly float _cell;

    /// <param name="area">In (x, z). Its rim should lie in deep water.</param>
    /// <param name="cellSize">About the length of a facet's side. Facets cost time: keep them large.</param>
    /// <param name="heightAt">The height at (x, z).</param>
    /// <param name="irregularity">How far, as a share of a cell and up to a quarter, the points stray from a square grid.</param>
    public HeightField(Rect area, float cellSize, Func<Vector2, float> heightAt, float irregularity = 0.25f)
    {
        _columns = Maths.CeilToInt(area.Width / cellSize);
        _rows = Maths.CeilToInt(area.Height / cellSize);
        _cell = cellSize;
        Area = area with { Width = _columns * cellSize, Height = _rows * cellSize };
        Points = new Vector3[(_columns + 1) * (_rows + 1)];
        for (var i = 0; i < Points.Length; i++)
        {
            var (row, column) = Math.DivRem(i, _columns + 1);
            var isRim = row == 0 || column == 0 || row == _rows || column == _columns;
            var stray = new Vector2(ValueNoise.White(column, row, 1), ValueNoise.White(column, row, 2));
            var point = area.Min + (new Vector2(column, row) + stray * (isRim ? 0 : irregularity)) * cellSize;
            Points[i] = new(point.X, heightAt(point), point.Y);
        }
    }

    public Rect Area { get; }

    public float SeaLevel { get; init; }

    internal Vector3[] Points { get; }

    /// <summary>The point on the facets themselves above (x, z), which is where a tree or a rock must stand.</summary>
    public Vector3 Ground(Vector2 place)
    {
        var inside = Vector2.Clamp(place, Area.Min, Area.Max);
        var cell = (inside - Area.Min) / _cell;
        for (var row = Math.Max(0, (int)cell.Y - 1); row < Math.Min(_rows, (int)cell.Y + 2); row++)
        {
            for (var column = Math.Max(0, (int)cell.X - 1); column < Math.Min(_columns, (int)cell.X + 2); column++)
            {
                var (first, second) = Halves(column, row);
                if ((HeightWithin(first, inside) ?? HeightWithin(second, inside)) is { } height)
                    return new(place.X, height, place.Y);
            }
        }

        throw new ArgumentOutOfRangeException(nameof(place), place, "No facet lies there.");
    }

    internal IEnumerable<int[]> Triangles()
    {
        for (var cell = 0; cell < _columns * _rows; cell++)
        {
            var (first, second) = Halves(cell % _columns, cell / _columns);
            yield return [first.A, first.B, first.C];
            yield return [second.A, second.B, second.C];
        }
    }

    /// <summary>The points of the outer edge, clockwise as seen from above.</summary>
    internal int[] Rim() =>
    [
        .. Enumerable.Range(0, _rows).Select(row => IndexOf(0, row)),
        .. Enumerable.Range(0, _columns).Select(column => IndexOf(column, _rows)),
        .. Enumerable.Range(0, _rows).Select(row => IndexOf(_columns, _rows - row)),
        .. Enumerable.Range(0, _columns).Select(column => IndexOf(_columns - column, 0)),
    ];

    private float? HeightWithin(Facet facet, Vector2 place)
    {
        var a = Points[facet.A];
        var b = Points[facet.B];
        var c = Points[facet.C];
        var (toA, toB, toC) = (a.XZ - place, b.XZ - place, c.XZ - place);
        var areas = new Vector3(Vector2.Cross(toB, toC), Vector2.Cross(toC, toA), Vector2.Cross(toA, toB));
        var shares = areas / Vector3.Sum(areas);
        return Vector3.GreaterThanAll(shares, new(-1e-3f)) ? Vector3.Dot(shares, new(a.Y, b.Y, c.Y)) : null;
    }

    private int IndexOf(int column, int row) => row * (_columns + 1) + column;

    // The cut follows the more level diagonal, so that the edges of cliffs and beaches run on instead of zigzagging.
    private (Facet, Facet) Halves(int column, int row)
    {
        var (a, b) = (IndexOf(column, row), IndexOf(column, row + 1));
        var (c, d) = (b + 1, a + 1);
        var preference = MathF.Abs(Points[a].Y - Points[c].Y) - MathF.Abs(Points[b].Y - Points[d].Y);
        return preference + 0.02f * ValueNoise.White(column, row, 3) < 0
            ? (new(b, c, a), new(d, a, c))
            : (new(a, b, d), new(c, d, b));
    }

    private readonly record struct Facet(int A, int B, int C);
}
