/*
 * Measures built meshes instead of comparing vertices: volumes, facing, bounds and painted areas
 * all come from the triangles. The helper Triangles turns a mesh's indices into pairs of a first
 * vertex and an area vector, and the checks sum or test those. The models are static and shared
 * between tests, so operations on them must return new builders and leave the source as it was.
 */
using Korvane.Engine.Rendering;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Engine.Tests;

public sealed class MeshBuilderTests
{
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    private static readonly Color Red = new(1, 0, 0);
    /// <summary>
    /// An L of area 3, a square of side 2 without one quarter; its inner corner tests the
    /// triangulation of concave outlines.
    /// </summary>
    private static readonly Outline Ell = new((0, 0), (0, 2), (1, 2), (1, 1), (2, 1), (2, 0));
    private static readonly MeshBuilder Cube = Box(2, 2, 2, Grey);

    /// <summary>
    /// Expected volumes of the built shapes, slightly below the round ideal where facets cut
    /// corners. The rod and the lathe have four sides on a radius of 1, a square of area 2, times
    /// height 3 is 6. The loft is a pyramid, 4 * 3 / 3 = 4. The bevelled extrusion is a middle of 4
    /// plus two frustums of 1.167. Tapering to a point leaves 8 / 3, leaning or not. The inset
    /// sinks a 1 by 1 field by 1, so 8 - 1 = 7. Mirrored keeps the source beside its image, hence
    /// 16.
    /// </summary>
    private static readonly Dictionary<string, (MeshBuilder Model, float Volume)> Solids = new()
    {
        ["box"] = (Box(1, 2, 3, Grey), 6),
        ["bevelled box"] = (Box(2, 2, 2, Grey, bevel: 0.5f), 5.667f),
        ["cylinder"] = (Cylinder(1, 2, Grey, sides: 64), MathF.Tau),
        ["cone"] = (Cone(1, 3, Grey, sides: 64), MathF.PI),
        ["sphere"] = (Sphere(1, Grey, sides: 64), 4.18f),
        ["dome"] = (Dome(1, Grey, sides: 64), 2.09f),
        ["boulder"] = (Boulder(1, Grey, detail: 3), 4.16f),
        ["torus"] = (Torus(2, 0.5f, Grey, sides: 64, tubeSides: 32), 9.82f),
        ["upright rod"] = (Rod(new(1, 1, 1), new(1, 4, 1), 1, Grey, sides: 4), 6),
        ["lathe given downwards"] = (Lathe(Grey, 4, (1, 3), (1, 0)), 6),
        ["loft"] = (Loft(Outline.Rectangle(), Grey, new(0, 2, 2), new(3, 0, 0)), 4),
        ["loft given backwards"] = (Loft(Outline.Rectangle(), Grey, new(3, 0, 0), new(0, 2, 2)), 4),
        ["concave extrusion"] = (ExtrudePlan(Ell, 2, Grey), 6),
        ["bevelled extrusion"] = (Extrude(Outline.Rectangle(2, 2), 2, Grey, bevel: 0.5f), 6.333f),
        ["mirrored"] = (Cube.At(3, 0, 0).Mirrored(), 16),
        ["tapered"] = (Cube.Tapered(0, 0, lean: 1), 2.667f),
        ["inset"] = (Cube.Inset(face => face.Looks(Vector3.Up), 0.5f, 1, Red), 7),
        ["banded"] = (Cube.Banded(new(1, 2, 3), -0.2f, 0.3f, Red), 8),
        ["jittered"] = (Cube.Turned(10, 20, 30).Jittered(0.005f), 8),
    };

    public static TheoryData<string> SolidNames => [.. Solids.Keys];

    // The signed volume is right only if every face looks outwards, and the same anywhere only if there is no hole.
    [Theory]
    [MemberData(nameof(SolidNames))]
    public void A_solid_is_closed_faces_outwards_and_has_its_volume(string name)
    {
        var (model, volume) = Solids[name];
        foreach (var placed in new[] { model, model.At(9, 7, -8) })
        {
            // Each triangle spans a tetrahedron with the origin, whose signed volume is a third of
            // this dot product. Parts outside the solid cancel out over a closed surface.
            var measured = Triangles(placed.Build()).Sum(triangle => Vector3.Dot(triangle.First.Position, triangle.Area) / 3);
            Assert.InRange(measured, volume * 0.99f, volume * 1.01f);
        }

        // Shading normals may lean away from the flat face but must not point to its back; the
        // small margin allows for rounding.
        Assert.All(Triangles(model.Build()), triangle => Assert.True(Vector3.Dot(triangle.First.Normal, triangle.Area) > -1e-6f));
    }

    [Fact]
    public void Flat_shapes_look_up_and_outlines_keep_their_axes()
    {
        var road = Strip([new(0, 0, 0), new(0, 0, 4), new(4, 0, 4)], 1, Grey);
        var flats = Group(Sheet(Ell, Grey), Disc(2, Grey, innerRadius: 1), road);
        var outline = new Outline((1, 2), (3, 2), (3, 6));

        Assert.All(Triangles(flats.Build()), triangle => Assert.True(triangle.Area.Y > 0));
        // The outline's centre is (2, 4). Seen from the side its X runs along Z, with the
        // thickness centred on zero; in plan its Y runs along Z and the height of 2 rises from the
        // ground, so the middle is at 1.
        Assert.Equal(new Vector3(0, 4, 2), Vector3.Round(ExtrudeSide(outline, 1, Grey).Bounds.Center));
        Assert.Equal(new Vector3(2, 1, 4), Vector3.Round(ExtrudePlan(outline, 2, Grey).Bounds.Center));
    }

    [Fact]
    public void A_band_paints_its_stripe_and_leaves_the_original_alone()
    {
        // The stripe is 0.5 high on four sides of width 2, so 4 * 2 * 0.5 = 4.
        Assert.Equal(4, RedArea(Cube.Banded(Vector3.Up, 0, 0.5f, Red)), 1e-3f);
        Assert.Equal(0, RedArea(Cube));

        static float RedArea(MeshBuilder model) => Triangles(model.Build())
            .Where(triangle => triangle.First.Color == Red.Pack())
            .Sum(triangle => triangle.Area.Length());
    }

    [Fact]
    public void Things_stand_on_the_facets_and_the_sea_surrounds_the_land_at_its_level_without_a_fold()
    {
        var land = new HeightField(new(-30, -20, 60, 40), 2.5f, place => place.X * 0.5f - 4) { SeaLevel = -2 };
        var sea = new Sea().Around(land);

        Vector2[] places = [new(0, 0), new(13.3f, -7.1f), new(30, 20)];
        // The slope is a plane, so the facets match the formula between grid points as well.
        Assert.All(places, at => Assert.Equal(at.X * 0.5f - 4, land.Ground(at).Y, 1e-3f));
        // The ground meets the sea level at x = 4, since 4 * 0.5 - 4 = -2. The land begins at -30,
        // so a mesh that starts no lower than -1 has left out the drowned part.
        Assert.InRange(Terrain(land, _ => Grey).Bounds.Min.X, -1, 4);
        Assert.Equal((-2, -2), (sea.Bounds.Min.Y, sea.Bounds.Max.Y));
        // A folded triangle would be turned over and give a Y of zero or less.
        Assert.All(Triangles(sea), triangle => Assert.True(triangle.Area.Y > 0));
    }

    /// <summary>
    /// Half the cross product of two edges has the triangle's area as its length, and its
    /// direction, set by the winding, is the side the triangle faces.
    /// </summary>
    private static IEnumerable<(Vertex First, Vector3 Area)> Triangles(Mesh mesh) => mesh.Indices.ToArray()
        .Select(index => mesh.Vertices[index])
        .Chunk(3)
        .Select(at => (at[0], Vector3.Cross(at[1].Position - at[0].Position, at[2].Position - at[0].Position) / 2));
}
