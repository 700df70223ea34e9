namespace Korvane.Engine.Ui;

public enum FillMode
{
    None,

    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}

/// <summary>Shows a sprite, tinted, and nine-sliced if it has borders; without a sprite, a plain rectangle.</summary>
public class Image : Graphic
{
    private const float LongestRaster = 4096;

    // A small picture that is stretched over the screen is a glow or a shade, and gains nothing from more pixels.
    private const float GreatestMagnification = 4;
    private const float LongestIconRaster = 512;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value)
                return;

            SetForLayout(ref field, value);
            MarkMaterialDirty();
        }
    }

    /// <summary>Fits a sprite without borders into the rectangle instead of stretching it.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>False for a picture that code supplies and may take away again.</summary>
    public bool DrawsWithoutSprite { get; set; } = true;

    public FillMode FillMode { get; set; }

    public float FillAmount
    {
        get;
        set => field = float.IsNaN(value) ? 0 : Maths.Clamp01(value);
    } = 1;

    /// <summary>The least opacity that the sprite needs under the pointer to take it.</summary>
    public float AlphaHitThreshold { get; set; }

    public override Vector2? NativeSize => Sprite?.Size - Sprite?.Bleed.Total;

    private Rect Place => Sprite switch
    {
        null => Element.Rect,
        _ when KeepAspect && Sprite.Border == default => FitInside(Sprite.Size),
        _ => Sprite.Bleed.Grow(Element.Rect),
    };

    internal override Extent Measure(int axis) => Sprite?.Border == default(Insets) ? base.Measure(axis) : default;

    internal override bool Covers(Vector2 localPoint)
    {
        if (!base.Covers(localPoint))
            return false;
        if (AlphaHitThreshold <= 0 || Sprite is null)
            return true;

        var place = Place;
        if (!place.Contains(localPoint))
            return false;

        var point = localPoint - place.Min;
        var border = Sprite.Border;
        var x = Unslice(point.X, place.Width, Sprite.Size.X, border.Left, border.Right);
        var y = Unslice(point.Y, place.Height, Sprite.Size.Y, border.Bottom, border.Top);
        return Sprite.AlphaAt(new Vector2(x, y) / Sprite.Size) >= AlphaHitThreshold;
    }

    protected override void Fill(GraphicMesh mesh)
    {
        if (Element.Rect.IsEmpty || (FillMode != FillMode.None && FillAmount == 0))
            return;

        if (Sprite is null)
        {
            if (DrawsWithoutSprite)
                AddPlain(mesh);
        }
        else if (Sprite.Border == default)
        {
            AddWhole(mesh, Sprite);
        }
        else
        {
            AddSlices(mesh, Sprite);
        }

        if (FillMode == FillMode.Radial && FillAmount < 1)
            CutRadially(mesh);
        else if (FillMode == FillMode.Horizontal && FillAmount < 1)
            mesh.Cut(0, Place.Center + Vector2.UnitX * Place.Width * (FillAmount - 0.5f), -Vector2.UnitX);
    }

    private static float Unslice(float at, float length, float nominal, float start, float end) =>
        at <= start ? at
        : at >= length - end ? nominal - (length - at)
        : Maths.Lerp(start, nominal - end, Maths.InverseLerp(start, length - end, at));

    private static Patch PatchOf(GraphicMesh mesh, Sprite sprite, Vector2 pixels)
    {
        if (sprite.Painter is null)
            return new(sprite.Texture, new(0, 0, 1, 1));

        pixels = Vector2.Clamp(Vector2.Round(pixels), Vector2.One, new(LongestRaster));
        return mesh.Atlas.Get(sprite, (int)pixels.X, (int)pixels.Y);
    }

    /// <summary>Snaps the size apart from the position, so that it stays the same while the image moves.</summary>
    private static Rect SnapKeepingSize(GraphicMesh mesh, Rect place)
    {
        if (!mesh.IsOnGrid)
            return place;

        var size = Vector2.Max(Vector2.Round(place.Size * mesh.RasterScale), Vector2.One) / mesh.RasterScale;
        var corner = mesh.Snap(place.Center - size / 2);
        return Rect.Between(corner, corner + size);
    }

    // Edges are snapped one by one so that neighbours meet, but a hairline must not vanish.
    private void AddPlain(GraphicMesh mesh) =>
        mesh.AddQuad(mesh.Snap(Place) is { IsEmpty: false } snapped ? snapped : SnapKeepingSize(mesh, Place), Color);

    private void AddWhole(GraphicMesh mesh, Sprite sprite)
    {
        var place = SnapKeepingSize(mesh, Place);
        var pixels = place.Size * mesh.RasterScale;
        if (mesh.IsResizing)
            pixels = new(BitOperations.RoundUpToPowerOf2((uint)pixels.X), BitOperations.RoundUpToPowerOf2((uint)pixels.Y));

        var finest = Vector2.Max(sprite.Size * GreatestMagnification, new(LongestIconRaster));
        var patch = PatchOf(mesh, sprite, Vector2.Min(pixels, finest));
        mesh.AddQuad(place, patch.Texture, patch.Uv, Color);
    }

    private void AddSlices(GraphicMesh mesh, Sprite sprite)
    {
        var place = mesh.Snap(Place);
        var border = sprite.Border;
        var pixels = Vector2.Max(Vector2.Round(sprite.Size * mesh.RasterScale), Vector2.One);
        var patch = PatchOf(mesh, sprite, pixels);
        var start = Vector2.Round(border.BottomLeft * mesh.RasterScale);
        var end = Vector2.Round(border.TopRight * mesh.RasterScale);

        // Borders too large for the rectangle shrink in both directions, which keeps the ends of a thin bar round.
        var room = place.Size * mesh.RasterScale / Vector2.Max(start + end, Vector2.One);
        var unit = new Vector2(MathF.Min(MathF.Min(room.X, room.Y), 1)) / mesh.RasterScale;
        var texel = patch.Uv.Size / pixels;
        ReadOnlySpan<Vector2> lines = [place.Min, place.Min + start * unit, place.Max - end * unit, place.Max];
        ReadOnlySpan<Vector2> uvs = [patch.Uv.Min, patch.Uv.Min + start * texel, patch.Uv.Max - end * texel, patch.Uv.Max];

        for (var slice = 0; slice < 9; slice++)
        {
            var (row, column) = Math.DivRem(slice, 3);
            var cell = Cell(lines, column, row);
            if (cell.IsEmpty || (sprite.IsHollow && (row, column) == (1, 1)))
                continue;

            // A stretched slice stops at the centres of its outermost texels, or the borders would smear into it.
            var uv = Cell(uvs, column, row);
            var inset = Vector2.Min(texel * new Vector2(column % 2, row % 2), uv.Size) / 2;
            mesh.AddQuad(cell, patch.Texture, Rect.Between(uv.Min + inset, uv.Max - inset), Color);
        }

        static Rect Cell(ReadOnlySpan<Vector2> lines, int column, int row) =>
            Rect.Between(new(lines[column].X, lines[row].Y), new(lines[column + 1].X, lines[row + 1].Y));
    }

    // A sector wider than a half is not convex, so it is cut as the first half and a wedge of the second.
    private void CutRadially(GraphicMesh mesh)
    {
        var center = Place.Center;
        var (sin, cos) = MathF.SinCos(FillAmount * MathF.Tau);
        var whole = mesh.Vertices.Count;
        mesh.AddCut(0, whole, center, Vector2.UnitX);

        var wedge = whole;
        if (FillAmount > 0.5f)
        {
            wedge = mesh.Vertices.Count;
            mesh.AddCut(0, whole, center, -Vector2.UnitX);
        }

        mesh.Cut(wedge, center, new(-cos, sin));
        mesh.Vertices.RemoveRange(0, whole);
    }
}
