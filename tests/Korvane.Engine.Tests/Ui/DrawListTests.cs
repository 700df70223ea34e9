/*
 * Checks what UiDrawList.Build makes of a canvas: how quads are grouped into batches, clipped,
 * faded and laid on pixels, and when sprites are painted anew. The tests show boxes through the
 * UiTest helpers, build the list and read its vertices and batches, with six vertices to a plain
 * quad. Painted makes the test sprites and counts its paint calls in _rasterisations, which the
 * caching tests compare with what the frames may cost. Tests that run over several frames go
 * through Draw, which steps before it builds.
 */
using Korvane.Engine.Rendering;
using Korvane.Engine.Ui;
using SkiaSharp;

namespace Korvane.Engine.Tests;

public class DrawListTests : UiTest
{
    /// <summary>
    /// Raised by the paint callback in Painted, so it counts real paintings rather than draws.
    /// xUnit makes a new instance for each test, so it starts at zero.
    /// </summary>
    private int _rasterisations;

    [Fact]
    public void Pictures_and_text_share_a_batch_until_a_mask_cuts_in_and_the_unseen_costs_nothing()
    {
        Show(Box(100, 100).With(new UiGroup { Alpha = 0.5f }).With(new Image { Color = new(1, 0, 0) }).Holding(
            Box(20, 20).With(new Image { Sprite = Painted() }),
            Box().With(new Label { Text = "a b" }),
            Box(20, 20).With(new Image { Color = Color.Clear }),
            Box(50, 50).With(new ClipMask()).Holding(
                Box(80, 80).With(new Image()),
                Box(80, 80).Pinned(Align.Center, 400).With(new Image()))));

        var list = UiDrawList.Build();
        // Four quads share the first batch: the red box, the sprite and one for each letter, as
        // the space and the clear image add none. The mask of 50 sits in the middle of the screen,
        // so it starts at 640 - 25 = 615 and 360 - 25 = 335. Of its two children, the one pushed
        // 400 aside lies wholly outside and adds no vertices.
        Assert.Equal(
            [(new(0, 0, 1280, 720), 4 * 6), (new Rect(615, 335, 50, 50), 6)],
            list.Batches.ToArray().Select(batch => (batch.Scissor, batch.VertexCount)));
        // The lowest byte is red and the highest is alpha. Red is 0x80 too because the colour is
        // multiplied by the group's alpha of 0.5.
        Assert.Equal(0x80000080, list.Vertices[0].Color);
    }

    [Fact]
    public void A_picture_is_drawn_with_others_of_its_texture_unless_it_would_slip_under_what_it_covers()
    {
        Show(Box(1000, 500).Holding(
            Box(20, 20).Pinned(Align.Left).With(new Image { Color = new(1, 0, 0) }),
            Box(400, 400).With(new Image { Sprite = Painted() }),
            Box(20, 20).Pinned(Align.Right).With(new Image { Color = new(0, 1, 0) }),
            Box(20, 20).With(new Image { Color = new(0, 0, 1) })));

        var list = UiDrawList.Build();
        // Green joins red, since it does not touch the large picture that comes between them,
        // which makes 12 vertices. Blue lies on top of that picture, so it has to be drawn after
        // it and gets a batch of its own.
        Assert.Equal([12, 6, 6], list.Batches.ToArray().Select(batch => batch.VertexCount));
        Assert.Equal(
            [0xFF0000FF, 0xFF00FF00, 0xFFFFFFFF, 0xFFFF0000],
            list.Vertices.ToArray().Chunk(6).Select(quad => quad[0].Color));
    }

    [Fact]
    public void What_a_mask_fades_is_whole_inside_and_gone_at_the_edge_however_it_is_turned()
    {
        Show(Box(200, 50).With(new ClipMask { Fading = (0, 40) }).Holding(Box(600, 20).Turned(0, 0, 180).With(new Image())));

        var vertices = UiDrawList.Build().Vertices.ToArray();

        // The mask spans 540 to 740 and fades over its last 40, so the child, which spans 340 to
        // 940, is cut at 700 and ends at 740. Its left end stays at 340, as that side has no
        // fading. The half turn puts the child's own left on the screen's right, so the fade has
        // to follow the mask's side and not the child's.
        Assert.Equal([340, 700, 740], vertices.Select(vertex => MathF.Round(vertex.Position.X)).Distinct().Order());
        Assert.All(vertices, vertex => Assert.Equal(vertex.Position.X > 739 ? 0 : uint.MaxValue, vertex.Color));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2 / 3f)]
    public void Icons_and_glyphs_meet_the_pixels_one_to_one(float scale)
    {
        Root.Get<Canvas>().ScaleFactor = scale;
        // At a scale of 2/3 the box is 47 * 2/3 = 31.33 pixels wide, and its offset is not whole
        // either, so corners on whole pixels can only come from snapping.
        Show(Box(47, 47).Pinned(Align.Center, 0.3f, 0.6f)
            .With(new Image { Sprite = Painted() })
            .With(new Label { Text = "Sharp" }));

        var list = UiDrawList.Build();
        foreach (var quad in list.Vertices.ToArray().Chunk(6))
        {
            // Corners 0 and 2 are opposite, so their difference is the quad's size, once in texels
            // and once in pixels. Abs lets the texture run against the screen's axis. The first
            // batch's texture serves for every quad, so the icon and the glyphs must share one
            // texture.
            var texels = Vector2.Abs(quad[2].Uv - quad[0].Uv) * list.Batches[0].Texture.Size;
            AssertNear(texels.WithZ(), (quad[2].Position - quad[0].Position).WithZ(), 0.01f);
            AssertNear(Vector2.Round(quad[0].Position).WithZ(), quad[0].Position.WithZ(), 0.01f);
        }
    }

    [Theory]
    [InlineData(FillMode.Horizontal, 0.25f, -1, 0)]
    [InlineData(FillMode.Radial, 0.25f, 1, 1)]
    [InlineData(FillMode.Radial, 0.75f, 1, -1)]
    public void A_fill_covers_its_share_on_its_side(FillMode mode, float amount, int sideX, int sideY)
    {
        var image = new Image { Sprite = Painted(border: 8), FillMode = mode, FillAmount = amount };
        Show(Box(100, 100).With(image));

        // Sums the triangles' areas and each area times its centroid; the second divided by the
        // first is the centre of the whole fill, measured from the middle of the screen. This
        // works for any number of triangles as long as they do not overlap.
        var (area, moment) = (0f, Vector2.Zero);
        var points = UiDrawList.Build().Vertices.ToArray().Select(vertex => vertex.Position - Screen.Size / 2);
        foreach (var corners in points.Chunk(3))
        {
            var part = MathF.Abs(Vector2.Cross(corners[1] - corners[0], corners[2] - corners[0])) / 2;
            (area, moment) = (area + part, moment + part * (corners[0] + corners[1] + corners[2]) / 3);
        }

        Assert.Equal(amount * 100 * 100, area, 1f);
        // The horizontal quarter has its centre at (-37.5, 0). The radial fill runs clockwise from
        // the top with Y pointing up, so a quarter has its centre at (25, 25), and three quarters,
        // which leave out the top left, at about (8.3, -8.3). Rounding first keeps a tiny float
        // error around 0 from getting a sign.
        Assert.Equal((sideX, sideY), (MathF.Sign(MathF.Round(moment.X / area)), MathF.Sign(MathF.Round(moment.Y / area))));
    }

    [Fact]
    public void Moving_and_scaling_rasterise_only_a_few_times()
    {
        Root.Get<Canvas>().ScaleFactor = 2 / 3f;
        var icon = Show(Box(100, 100).With(new Image { Sprite = Painted() }));
        // The icon grows from about 67 to 133 pixels and shifts by fractions of a unit, so a
        // raster for each size or place would cost about a hundred paintings.
        for (var frame = 0; frame < 100; frame++)
        {
            icon.LocalScale = new(1 + frame / 100f);
            icon.AnchoredPosition = new(frame * 0.37f);
            Draw();
        }

        Assert.InRange(_rasterisations, 1, 3);
    }

    [Fact]
    public void The_atlas_grows_without_painting_anything_twice_and_starts_afresh_only_when_it_is_very_large()
    {
        var crowd = Show(Box().Holding(Pictures(60)));
        var list = Draw();
        Assert.True(list.Batches.Length > 1);
        foreach (var batch in list.Batches)
        {
            foreach (var quad in list.Vertices.Slice(batch.FirstVertex, batch.VertexCount).ToArray().Chunk(6))
            {
                // The middle of the quad, in texels, must lie in exactly one piece of its own
                // batch's texture and be red there. Coordinates that no longer matched the
                // texture's size after it grew would point elsewhere.
                var texel = (quad[0].Uv + quad[2].Uv) / 2 * batch.Texture.Size;
                var (x, y, pixels) = Assert.Single(
                    ((Collage)batch.Texture).Pending,
                    piece => new Rect(piece.X, piece.Y, piece.Pixels.Width, piece.Pixels.Height).Contains(texel));
                Assert.Equal(SKColors.Red, pixels.GetPixel((int)texel.X - x, (int)texel.Y - y));
            }
        }

        Draw();
        // One painting for each picture: neither the growth in the first frame nor the second
        // frame painted any again.
        Assert.Equal(60, _rasterisations);

        crowd.Holding(Pictures(60));
        Draw();
        // Of 120 pictures, 0, 24, 48, 72 and 96 stay. Half the crowd already needed more than one
        // batch, so a single batch for five taken from all over it means that they were packed
        // together anew.
        foreach (var child in crowd.Children.Where((_, index) => index % 24 != 0))
            child.Active = false;
        Assert.Equal(1, Draw().Batches.Length);

        IEnumerable<UiObject> Pictures(int count) =>
            Enumerable.Range(0, count).Select(_ => Box(250, 250).With(new Image { Sprite = Painted() }));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_large_picture_that_was_long_hidden_is_painted_again_unless_it_keeps_its_raster(bool keeps, int paintings)
    {
        var picture = Show(Box(500, 500).With(new Image { Sprite = Painted() }, out var image));
        image.Sprite?.KeepsRaster = keeps;
        // The picture is shown in the first and the last frame only, with 399 hidden ones between.
        // Show steps but builds no list, so the first painting falls into frame 0.
        for (var frame = 0; frame <= 400; frame++)
        {
            picture.Active = frame is 0 or 400;
            Draw();
        }

        Assert.Equal(paintings, _rasterisations);
    }

    [Fact]
    public void A_material_is_prepared_again_only_when_marked_and_an_effect_reworks_the_mesh()
    {
        Show(Box(10, 10).With(new CountingImage { Material = new("ui") }, out var image).With(new Doubling()));
        Draw();
        Draw();
        image.MarkMaterialDirty();

        var batch = Assert.Single(Draw().Batches.ToArray());
        // Three draws and one mark make two preparations, for the first and the third draw. The
        // effect appends the quad's 6 vertices to themselves, which makes 12.
        Assert.Equal((image.Material, 12, 2), (batch.Material, batch.VertexCount, image.Preparations));
    }

    [Fact]
    public void A_frame_with_layout_dragging_and_drawing_allocates_nothing()
    {
        var content = Box().Pinned(Align.Left)
            .With(new RowLayout())
            .With(new ContentFitter { Horizontal = true, Vertical = true })
            .Holding(
                Box(900, 90).With(new Image { Sprite = Painted(8), FillMode = FillMode.Radial, FillAmount = 0.7f })
                    .With(new Button()),
                Box().With(new Label { Text = "<b>Fuel</b>", FontSize = 48, OutlineWidth = 2 }, out var label));
        Show(Box(1000, 100).Holding(content).With(new ScrollView { Content = content, Horizontal = true }));
        // The drag leaves the button down, so the mouse moves in Run go on dragging. The first Run
        // is a warm-up that lets caches and buffers fill, and only the second is measured.
        Drag(Screen.Size / 2, by: new(-50, 0));
        Run();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (var frame = 0; frame < 20; frame++)
            {
                // The texts differ from frame to frame in content and tags, so the label's size
                // and mesh cannot simply be kept. Both are literals, so setting them allocates
                // nothing that would spoil the measurement.
                label.Text = frame % 2 == 0 ? "<color=#FF0000>10</color>" : "<b>Fuel</b>";
                Input.MoveMouse(new(580 - frame, 360));
                Draw();
            }
        }
    }

    private UiDrawList Draw()
    {
        Step();
        return UiDrawList.Build();
    }

    private Sprite Painted(float border = 0) => new(new(32, 32), (canvas, _) =>
    {
        _rasterisations++;
        canvas.Clear(SKColors.Red);
    })
    {
        Border = border,
    };

    private sealed class CountingImage : Image
    {
        public int Preparations { get; private set; }

        protected override Material? PrepareMaterial()
        {
            Preparations++;
            return base.PrepareMaterial();
        }
    }

    private sealed class Doubling : MeshEffect
    {
        protected internal override void Modify(GraphicMesh mesh) => mesh.Vertices.AddRange(mesh.Vertices);
    }
}
