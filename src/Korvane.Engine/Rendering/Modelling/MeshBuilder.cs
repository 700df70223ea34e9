namespace Korvane.Engine.Rendering;

/// <summary>
/// A flat-shaded model in the making. It never changes: every operation gives a new one, so a part can be used many times.
/// <code>
/// using static Korvane.Engine.Rendering.MeshBuilder;
///
/// var wheel = Cylinder(0.4f, 0.3f, Rubber, bevel: 0.08f).AlongX();
/// Mesh cart = Group(
///     Box(2, 1, 3, Olive, bevel: 0.1f).On(0, 0.4f, 0).Banded(Vector3.Up, 1, 1.15f, Trim),
///     wheel.At(1, 0.4f, -1).Repeated(2, new(0, 0, 2)).Mirrored()).Build();
/// </code>
/// </summary>
public sealed partial class MeshBuilder
{
    private readonly Face[] _faces;

    private MeshBuilder(IEnumerable<Face> faces) => _faces = [.. faces.Where(face => face.Corners.Length >= 3)];

    public static MeshBuilder Nothing { get; } = new([]);

    public Bounds Bounds =>
        _faces.Length == 0 ? default : Bounds.Between(Points.Aggregate(Vector3.Min), Points.Aggregate(Vector3.Max));

    private IEnumerable<Vector3> Points => _faces.SelectMany(face => face.Corners).Select(corner => corner.Position);

    public static MeshBuilder operator +(MeshBuilder first, MeshBuilder second) => Group(first, second);

    /// <summary>Joins parts. For many, this is much faster than adding them one by one.</summary>
    public static MeshBuilder Group(params IEnumerable<MeshBuilder> parts) => new(parts.SelectMany(part => part._faces));

    public Mesh Build()
    {
        List<Vertex> vertices = new(_faces.Length * 4);
        List<int> indices = new(_faces.Length * 6);
        foreach (var face in _faces)
        {
            var first = vertices.Count;
            var normal = face.Normal;
            if (normal == Vector3.Zero)
                continue;

            foreach (var (position, paint) in face.Corners)
            {
                if (vertices.Count == first || vertices[^1].Position != position && vertices[first].Position != position)
                    vertices.Add(new(position, normal, paint.Color.Pack(), Finish: new(paint.Glow, paint.Gloss)));
            }

            for (var corner = first + 2; corner < vertices.Count; corner++)
                indices.AddRange(first, corner - 1, corner);
        }

        return new([.. vertices], [.. indices]);
    }

    /// <summary>Moves the model by an offset.</summary>
    public MeshBuilder At(float x, float y, float z) => At(new(x, y, z));

    /// <inheritdoc cref="At(float, float, float)"/>
    public MeshBuilder At(Vector3 offset) => Transformed(Matrix4x4.CreateTranslation(offset));

    /// <summary>Moves the model by x and z, and stands it with its lowest point at the height y.</summary>
    public MeshBuilder On(float x, float y, float z) => At(x, y - Bounds.Min.Y, z);

    /// <summary>Euler angles in degrees, about the origin.</summary>
    public MeshBuilder Turned(float x, float y, float z) => Turned(Quaternion.Euler(x, y, z));

    public MeshBuilder Turned(Quaternion rotation) => Transformed(Matrix4x4.CreateFromQuaternion(rotation));

    /// <summary>Lays an upright model down with its top towards +X.</summary>
    public MeshBuilder AlongX() => Turned(0, 0, -90);

    /// <summary>Lays an upright model down with its top towards +Z.</summary>
    public MeshBuilder AlongZ() => Turned(90, 0, 0);

    public MeshBuilder Scaled(float scale) => Scaled(scale, scale, scale);

    /// <summary>A negative factor flips the model, and its faces still look outwards.</summary>
    public MeshBuilder Scaled(float x, float y, float z) => Transformed(Matrix4x4.CreateScale(x, y, z));

    public MeshBuilder Transformed(Matrix4x4 matrix)
    {
        var moved = Warped(point => Vector3.Transform(point, matrix));
        return matrix.GetDeterminant() < 0 ? moved.InsideOut() : moved;
    }

    /// <summary>The model together with its mirror image on the other side of x = 0.</summary>
    public MeshBuilder Mirrored() => this + Scaled(-1, 1, 1);

    /// <summary>The model together with its mirror image on the other side of z = 0.</summary>
    public MeshBuilder MirroredZ() => this + Scaled(1, 1, -1);

    /// <summary>Copies spread evenly round the Y axis.</summary>
    public MeshBuilder Around(int count) => Group(Enumerable.Range(0, count).Select(i => Turned(0, 360f * i / count, 0)));

    /// <summary>Copies in a row, the first of them where the model is.</summary>
    public MeshBuilder Repeated(int count, Vector3 step) => Group(Enumerable.Range(0, count).Select(i => At(step * i)));

    /// <summary>Narrows the model upwards: its top is scaled by the factors, and leans that far along z.</summary>
    public MeshBuilder Tapered(float x, float z, float lean = 0)
    {
        var bounds = Bounds;
        return Warped(point => Vector3.Lerp(
            point,
            bounds.Center + (point - bounds.Center) * new Vector3(x, 1, z) + Vector3.Forward * lean,
            Maths.InverseLerp(bounds.Min.Y, bounds.Max.Y, point.Y)));
    }

    public MeshBuilder Warped(Func<Vector3, Vector3> move) =>
        EachCorner(corner => corner with { Position = move(corner.Position) });

    /// <summary>Shakes every corner by up to an amount along each axis, into the facets of a rock, a bush or a wreck.</summary>
    public MeshBuilder Jittered(float amount, int seed = 0) =>
        new MeshBuilder(_faces.SelectMany(face => face.Triangles()))
            .Warped(point => point + amount * ValueNoise.Offset(point, seed));

    public MeshBuilder InsideOut() => new(_faces.Select(face => face.Reversed()));

    /// <summary>Gives leaves, flags and other sheets a back.</summary>
    public MeshBuilder TwoSided() => this + InsideOut();

    /// <summary>Drops faces; those that nobody will see still cost time.</summary>
    public MeshBuilder Without(Func<Face, bool> unwanted) => new(_faces.Where(face => !unwanted(face)));

    /// <summary>Divides the faces where they cross a distance along a direction; the shape stays as it is.</summary>
    public MeshBuilder Sliced(Vector3 direction, float distance) => new(_faces
        .Select(face => face.Split(new(direction.Normalized, -distance)))
        .SelectMany<(Face Behind, Face Beyond), Face>(parts => [parts.Behind, parts.Beyond]));

    /// <summary>Cuts off, and leaves open, whatever lies farther than a distance along a direction.</summary>
    public MeshBuilder Cut(Vector3 direction, float distance) =>
        new(_faces.Select(face => face.Split(new(direction.Normalized, -distance)).Behind));

    /// <summary>
    /// Sets a panel into each chosen face, a margin in from its edges: a window, a door, a hatch. A negative depth raises it.
    /// </summary>
    public MeshBuilder Inset(Func<Face, bool> chosen, float margin, float depth, Paint paint) =>
        new(_faces.SelectMany(face => chosen(face) && face.Normal != Vector3.Zero ? Panel(face, margin, depth, paint) : [face]));

    public MeshBuilder Painted(Paint paint) => Painted(_ => paint);

    public MeshBuilder Painted(Paint paint, Func<Face, bool> chosen) =>
        new(_faces.Select(face => chosen(face) ? face.Painted(paint) : face));

    public MeshBuilder Painted(Func<Face, Paint> paintOf) => new(_faces.Select(face => face.Painted(paintOf(face))));

    /// <summary>Works out each corner's paint from its place and its old paint; the colours blend across the faces.</summary>
    public MeshBuilder Tinted(Func<Vector3, Paint, Paint> paintAt) =>
        EachCorner(corner => corner with { Paint = paintAt(corner.Position, corner.Paint) });

    /// <summary>Paints a crisp stripe right round the model, between two distances along a direction.</summary>
    public MeshBuilder Banded(Vector3 direction, float from, float to, Paint paint) =>
        Sliced(direction, from).Sliced(direction, to)
            .Painted(paint, face => Vector3.Dot(face.Center, direction.Normalized) is var along && along > from && along < to);

    /// <summary>Darkens the model towards its foot, which seats it on the ground.</summary>
    public MeshBuilder Shaded(float amount = 0.25f)
    {
        var bounds = Bounds;
        return Tinted((point, paint) =>
            paint.Darker(amount * (1 - paint.Glow) * Maths.InverseLerp(bounds.Max.Y, bounds.Min.Y, point.Y)));
    }

    /// <summary>Makes each face a little lighter or darker than its neighbours.</summary>
    public MeshBuilder Mottled(float amount = 0.05f, int seed = 0) => new(_faces.Select(face =>
    {
        var brightness = 1 + amount * ValueNoise.White(face.Center, seed);
        var shade = new Color(brightness, brightness, brightness);
        return face.Map(corner => corner with { Paint = corner.Paint with { Color = corner.Paint.Color * shade } });
    }));

    private static IEnumerable<Face> Panel(Face face, float margin, float depth, Paint paint)
    {
        var normal = face.Normal;
        Corner[] outer = [.. face.Corners.DistinctBy(corner => corner.Position)];
        Corner[] inner = [.. outer.Select((corner, i) => corner with { Position = corner.Position + Inward(i) * margin })];
        var sunk = Array.ConvertAll(inner, corner => corner with { Position = corner.Position - normal * depth });
        for (var (i, next) = (outer.Length - 1, 0); next < outer.Length; i = next++)
        {
            yield return new(outer[i], outer[next], inner[next], inner[i]);
            yield return new(inner[i], inner[next], sunk[next], sunk[i]);
        }

        yield return new Face(sunk).Painted(paint);

        Vector3 Inward(int i)
        {
            var (previous, next) = (outer[(i + outer.Length - 1) % outer.Length], outer[(i + 1) % outer.Length]);
            var before = Vector3.Cross(normal, outer[i].Position - previous.Position).Normalized;
            var after = Vector3.Cross(normal, next.Position - outer[i].Position).Normalized;
            return (before + after) / MathF.Max(1 + Vector3.Dot(before, after), 0.2f);
        }
    }

    private MeshBuilder EachCorner(Converter<Corner, Corner> change) => new(Array.ConvertAll(_faces, face => face.Map(change)));
}
