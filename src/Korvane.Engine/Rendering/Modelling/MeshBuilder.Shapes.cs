namespace Korvane.Engine.Rendering;

/// <summary>A point of a lathe's profile. A paint given here holds from this point up to the next that has one.</summary>
public readonly record struct ProfilePoint(float Radius, float Y, Paint? Paint = null)
{
    public static implicit operator ProfilePoint((float Radius, float Y) point) => new(point.Radius, point.Y);

    public static implicit operator ProfilePoint((float Radius, float Y, Paint Paint) point) =>
        new(point.Radius, point.Y, point.Paint);
}

/// <summary>
/// A cross-section of a loft: its outline scaled by a width and a height and centred at (<see cref="X"/>, Y, Z).
/// A paint given here holds from this section up to the next that has one.
/// </summary>
public readonly record struct LoftSection(float Z, float Width, float Height, float Y = 0, Paint? Paint = null)
{
    public float X { get; init; }

    /// <summary>Replaces the loft's outline here; it must have as many points.</summary>
    public Outline? Outline { get; init; }
}

// The solids without coordinates of their own are centred on the origin, and the round ones stand upright.
public sealed partial class MeshBuilder
{
    /// <summary>One convex face, clockwise as seen from its front.</summary>
    public static MeshBuilder Polygon(Paint paint, params ReadOnlySpan<Vector3> points) => new([new(paint, points)]);

    /// <summary>A level shape at y = 0 that looks up, from an outline in (x, z): a marking or a pad.</summary>
    public static MeshBuilder Sheet(Outline outline, Paint paint) =>
        new(outline.Pieces().Select(piece => new Face(paint, [.. piece.Select(i => OnGround(outline.Points[i], 0))]).Reversed()));

    /// <summary>A level disc or ring that looks up. With a rim paint it fades outwards, for rotor blur and glows.</summary>
    public static MeshBuilder Disc(float radius, Paint paint, int sides = 16, float innerRadius = 0, Paint? rim = null) =>
        Revolve(paint, sides, [(radius, 0), (innerRadius, 0)])
            .Tinted((point, _) => Paint.Lerp(paint, rim ?? paint, Maths.InverseLerp(innerRadius, radius, point.Length())));

    public static MeshBuilder Box(float width, float height, float depth, Paint paint, float bevel = 0)
    {
        if (bevel <= 0)
            return Extrude(Outline.Rectangle(width, height), depth, paint);

        // At the two ends each chamfer shrinks to a point, which leaves a triangle at every corner.
        bevel = MathF.Min(bevel, 0.49f * MathF.Min(width, MathF.Min(height, depth)));
        var middle = Outline.Rectangle(width, height, bevel).Points;
        var reach = new Vector2(width, height) / 2 - new Vector2(bevel);
        var end = Array.ConvertAll(middle, point => Vector2.CopySign(reach, point));
        return Skin(Slab(middle, end, depth, bevel, paint));
    }

    public static MeshBuilder Cylinder(float radius, float height, Paint paint, int sides = 8, float bevel = 0)
    {
        var top = height / 2;
        return bevel > 0
            ? Lathe(paint, sides, (radius - bevel, -top), (radius, bevel - top), (radius, top - bevel), (radius - bevel, top))
            : Cone(radius, height, paint, sides, radius);
    }

    public static MeshBuilder Cone(float radius, float height, Paint paint, int sides = 8, float topRadius = 0) =>
        Lathe(paint, sides, (radius, -height / 2), (topRadius, height / 2));

    public static MeshBuilder Sphere(float radius, Paint paint, int sides = 8) =>
        Lathe(paint, sides, Arc(0, radius, -90, 90, Math.Max(2, (sides + 1) / 2)));

    /// <summary>The upper half of a sphere, standing on y = 0.</summary>
    public static MeshBuilder Dome(float radius, Paint paint, int sides = 10) =>
        Lathe(paint, sides, Arc(0, radius, 0, 90, Math.Max(2, (sides + 2) / 4)));

    /// <summary>A level ring whose tube has the radius <paramref name="thickness"/>.</summary>
    public static MeshBuilder Torus(float radius, float thickness, Paint paint, int sides = 12, int tubeSides = 4) =>
        Revolve(paint, sides, Arc(radius, thickness, -180f / tubeSides, 360 - 180f / tubeSides, tubeSides));

    /// <summary>A ball of 20 triangles, times four for each step of detail: jitter it into a rock or a treetop.</summary>
    public static MeshBuilder Boulder(float radius, Paint paint, int detail = 0)
    {
        // An icosahedron: two poles, and a belt of ten corners that zigzags between two latitudes.
        var latitude = MathF.Atan(0.5f) * Maths.RadToDeg;
        var belt = Enumerable.Range(0, 10)
            .Select(i => Quaternion.Euler(i % 2 == 0 ? -latitude : latitude, 36 * i, 0).Rotate(Vector3.Forward))
            .ToArray();
        var faces = Enumerable.Range(0, 10).SelectMany<int, Face>(i =>
        {
            var (from, between, to) = (belt[i], belt[(i + 1) % 10], belt[(i + 2) % 10]);
            return i % 2 == 0
                ? [new(paint, from, between, to), new(paint, from, to, Vector3.Up)]
                : [new(paint, to, between, from), new(paint, to, from, -Vector3.Up)];
        });

        for (var step = 0; step < detail; step++)
            faces = faces.SelectMany(Quarter);
        return new MeshBuilder(faces).Scaled(radius);

        static Face[] Quarter(Face face)
        {
            var a = face.Corners[0].Position;
            var b = face.Corners[1].Position;
            var c = face.Corners[2].Position;
            var paint = face.Paint;
            var (ab, bc, ca) = ((a + b).Normalized, (b + c).Normalized, (c + a).Normalized);
            return [new(paint, a, ab, ca), new(paint, b, bc, ab), new(paint, c, ca, bc), new(paint, ab, bc, ca)];
        }
    }

    /// <summary>A straight bar between two points: a strut, a barrel, a mast.</summary>
    public static MeshBuilder Rod(Vector3 from, Vector3 to, float radius, Paint paint, int sides = 6, float? endRadius = null) =>
        Tube([from, to], radius, paint, sides, endRadius);

    /// <summary>A bar that bends through some points: a skid, a pipe, a trunk.</summary>
    public static MeshBuilder Tube(IReadOnlyList<Vector3> path, float radius, Paint paint, int sides = 6, float? endRadius = null)
    {
        List<(Vector3[], Paint)> rings = [];
        var section = Outline.Round(sides, 1).Points;
        var up = Vector3.Up;
        var last = path.Count - 1;
        for (var i = 0; i <= last; i++)
        {
            // Each ring takes its up from the one before, so the tube does not twist.
            var along = (path[Math.Min(i + 1, last)] - path[i]).Normalized + (path[i] - path[Math.Max(i - 1, 0)]).Normalized;
            var turn = Quaternion.LookAlong(along, up);
            var center = path[i];
            var size = Maths.Lerp(radius, endRadius ?? radius, (float)i / last);
            rings.Add((Array.ConvertAll(section, point => center + turn.Rotate((point * size).WithZ())), paint));
            up = turn.Rotate(Vector3.Up);
        }

        return Skin(rings);
    }

    /// <summary>Turns a profile of (radius, y), given from the bottom up, round the Y axis and closes both ends.</summary>
    public static MeshBuilder Lathe(Paint paint, int sides, params ReadOnlySpan<ProfilePoint> profile) =>
        Revolve(paint, sides, profile, capped: true);

    /// <summary>Skins cross-sections along Z, given in either order, and closes both ends: a hull, a boom, a wing.</summary>
    /// <param name="outline">Of size 1, such as <c>Outline.Round(8)</c> or <c>Outline.Rectangle(chamfer: 0.25f)</c>.</param>
    public static MeshBuilder Loft(Outline outline, Paint paint, params ReadOnlySpan<LoftSection> sections)
    {
        List<(Vector3[], Paint)> rings = [];
        foreach (var section in sections)
        {
            var (size, center) = (new Vector2(section.Width, section.Height), new Vector2(section.X, section.Y));
            paint = section.Paint ?? paint;
            rings.Add(Ring([.. (section.Outline ?? outline).Points.Select(point => center + point * size)], section.Z, paint));
        }

        var skin = Skin(rings, outline);
        return sections[^1].Z < sections[0].Z ? skin.InsideOut() : skin;
    }

    /// <summary>Gives an outline in (x, y), as seen from behind, a depth that is centred on z = 0.</summary>
    public static MeshBuilder Extrude(Outline outline, float depth, Paint paint, float bevel = 0) =>
        Skin(Slab(outline.Points, outline.Shrunk(bevel), depth, bevel, paint), outline);

    /// <summary>Gives an outline in (z, y), as seen from the side, a width centred on x = 0: a fin, a ramp, a track.</summary>
    public static MeshBuilder ExtrudeSide(Outline outline, float width, Paint paint, float bevel = 0) =>
        Extrude(outline, width, paint, bevel).Turned(0, -90, 0);

    /// <summary>Raises an outline in (x, z), as seen from above, from y = 0 to a height: a wall, a wing, a platform.</summary>
    public static MeshBuilder ExtrudePlan(Outline outline, float height, Paint paint, float bevel = 0) =>
        Extrude(outline, height, paint, bevel).Turned(90, 0, 0).At(0, height / 2, 0);

    /// <summary>A band that looks up and follows a path: a road, a runway line.</summary>
    public static MeshBuilder Strip(IReadOnlyList<Vector3> path, float width, Paint paint)
    {
        var sides = path.Select((point, i) =>
        {
            var before = Vector3.Cross(Vector3.Up, point - path[Math.Max(i - 1, 0)]).Normalized;
            var after = Vector3.Cross(Vector3.Up, path[Math.Min(i + 1, path.Count - 1)] - point).Normalized;
            return (before + after) * (width / 2 / MathF.Max(1 + Vector3.Dot(before, after), 0.3f));
        }).ToArray();
        return new(Enumerable.Range(1, path.Count - 1).Select(i =>
            new Face(paint, path[i - 1] - sides[i - 1], path[i] - sides[i], path[i] + sides[i], path[i - 1] + sides[i - 1])));
    }

    /// <summary>The land's facets, each painted by its place and slope; those wholly under the sea are left out.</summary>
    /// <param name="contours">Heights at which facets are cut before painting, so that colours meet in a clean line.</param>
    public static MeshBuilder Terrain(HeightField land, Func<Face, Paint> paintOf, params ReadOnlySpan<float> contours)
    {
        var terrain = new MeshBuilder(land.Triangles()
            .Select(corners => Array.ConvertAll(corners, corner => land.Points[corner]))
            .Where(points => points.Any(point => point.Y > land.SeaLevel - Sea.WaveHeight))
            .Select(points => new Face(Color.White, points)));
        foreach (var height in contours)
            terrain = terrain.Sliced(Vector3.Up, height);
        return terrain.Painted(paintOf);
    }

    private static Vector3 OnGround(Vector2 point, float y) => new(point.X, y, point.Y);

    private static (Vector3[] Points, Paint Paint) Ring(Vector2[] points, float z, Paint paint) =>
        (Array.ConvertAll(points, point => point.WithZ(z)), paint);

    private static List<(Vector3[], Paint)> Slab(Vector2[] middle, Vector2[] end, float depth, float bevel, Paint paint)
    {
        var (outer, inner) = (depth / 2, depth / 2 - bevel);
        return [Ring(end, -outer, paint), Ring(middle, -inner, paint), Ring(middle, inner, paint), Ring(end, outer, paint)];
    }

    private static ProfilePoint[] Arc(float center, float radius, float fromDegrees, float toDegrees, int steps) =>
    [
        .. Enumerable.Range(0, steps + 1)
            .Select(step => float.SinCosPi(Maths.Lerp(fromDegrees, toDegrees, (float)step / steps) / 180))
            .Select(at => new ProfilePoint(center + at.CosPi * radius, at.SinPi * radius)),
    ];

    private static MeshBuilder Revolve(Paint paint, int sides, ReadOnlySpan<ProfilePoint> profile, bool capped = false)
    {
        List<(Vector3[], Paint)> rings = [];
        var circle = Outline.Round(sides, 1).Points;
        foreach (var (radius, y, own) in profile)
        {
            paint = own ?? paint;
            rings.Add((Array.ConvertAll(circle, point => OnGround(point with { Y = -point.Y } * radius, y)), paint));
        }

        var skin = Skin(rings, capped: capped);
        return profile[^1].Y < profile[0].Y - 1e-4f && capped ? skin.InsideOut() : skin;
    }

    /// <summary>Joins rings that run anticlockwise as seen from behind. The ends are convex unless an outline is given.</summary>
    private static MeshBuilder Skin(List<(Vector3[] Points, Paint Paint)> rings, Outline? ends = null, bool capped = true)
    {
        List<Face> faces = [];
        var count = rings[0].Points.Length;
        foreach (var ((near, paint), (far, _)) in rings.Zip(rings.Skip(1)))
        {
            for (var (i, next) = (count - 1, 0); next < count; i = next++)
                faces.Add(new(paint, near[i], near[next], far[next], far[i]));
        }

        foreach (var piece in capped ? ends?.Pieces() ?? [[.. Enumerable.Range(0, count)]] : [])
        {
            faces.Add(new Face(rings[0].Paint, [.. piece.Select(i => rings[0].Points[i])]).Reversed());
            faces.Add(new(rings[^1].Paint, [.. piece.Select(i => rings[^1].Points[i])]));
        }

        return new(faces.Where(face => face.Normal != Vector3.Zero));
    }
}
