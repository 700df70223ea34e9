/*
 * Draws the shop's pictures by layering icons, items and container images on one canvas. Box,
 * Item, Coin and Gem all reduce to Piece, which returns a paint action; Heap yields a series of
 * them, and Collage runs them in order. Poster draws its own background and can lay a finished
 * collage over it. The collages are created on first read and then reused.
 */
using Korvane.Content.Interface;
using SkiaSharp;

namespace Korvane.Content.SettingsAssets;

/// <summary>The shop's pictures: the containers of content/pictures/products, filled with the icons of what they hold.</summary>
internal static class ProductPictures
{
    /// <summary>Places are measured on a picture of this size, from its top left.</summary>
    private static readonly Vector2 Size = new(256, 208);

    /// <summary>Of the panel in an offer's window.</summary>
    private static readonly Vector2 PosterSize = new(720, 624);

    public static Sprite SupplyDrop => Container("supply_drop");

    /// <summary>
    /// The backing field keeps the sprite after the first read, so later reads return the same
    /// instance.
    /// </summary>
    public static Sprite GemGift => field ??= Collage(Piece(Icons.Gift, 128, 100, 180), Gem(52, 168, -18), Gem(206, 170, 14));

    public static Sprite SchematicsCase => field ??= Collage(
        Item("blueprint_equip_01", 68, 72, -18), Item("blueprint_equip_03", 188, 72, 18), Item("blueprint_equip_02", 128, 50),
        Box("briefcase", 128, 142));

    public static Sprite FieldKit => field ??= Collage(
        Item("repair_drone", 130, 48), Item("piercing_rounds", 78, 80, -12), Item("power_cell", 184, 76, 14),
        Box("ammunition_case", 128, 152));

    public static Sprite CrewKit => field ??= Collage(
        Item("booster_5m", 68, 76, -16), Item("booster_15m", 188, 76, 16), Item("booster_1h", 128, 56), Box("toolbox", 128, 152));

    public static Sprite CoinPouch => field ??= Collage(
        Box("pouch", 124, 116, scale: 1.2f), Coin(192, 168, 14), Coin(62, 174, -12));

    /// <summary>
    /// Three across without a row count gives rows of 3, 2 and 1. The heap comes before the sack,
    /// so the sack hides its lower part, while the two loose coins lie in front.
    /// </summary>
    public static Sprite CoinSack => field ??= Collage(
        [.. Heap(Coin, 128, 76, 3), Box("sack", 128, 136), Coin(44, 180, -14), Coin(212, 180, 12)]);

    public static Sprite CoinCrate => field ??= Collage(
        [.. Heap(Coin, 128, 94, 4), Box("crate", 128, 148), Coin(30, 182, -14), Coin(226, 182, 12)]);

    /// <summary>
    /// Five across but only three rows gives a flat-topped heap of 5 + 4 + 3 = 12 coins, painted
    /// over the vault.
    /// </summary>
    public static Sprite CoinVault => field ??= Collage(
        [Box("vault", 140, 100, scale: 1.05f), .. Heap(Coin, 108, 182, 5, rows: 3)]);

    /// <summary>
    /// The large middle gem comes last so that it overlaps both side gems.
    /// </summary>
    public static Sprite GemHandful => field ??= Collage(Gem(66, 136, -22, 84), Gem(190, 136, 22, 84), Gem(128, 110, 0, 120));

    /// <summary>
    /// The lambda is needed because a method with an optional fourth parameter does not convert to
    /// a three-argument delegate. The lid is painted first and the casket after the gems, which
    /// puts the gems between them.
    /// </summary>
    public static Sprite GemCasket => field ??= Collage(
    [
        Box("casket_lid", 128, 72), .. Heap((x, y, turn) => Gem(x, y, turn), 128, 116, 4, rows: 3),
        Box("casket", 128, 162), Gem(224, 180, 20),
    ]);

    public static Sprite FuelCan => field ??= Collage(Piece(Icons.Fuel, 128, 108, 164, -6));

    public static Sprite FuelDrum => field ??= Collage(Box("drum", 112, 106, scale: 1.08f), Piece(Icons.Fuel, 186, 152, 100, 8));

    /// <summary>
    /// The bottom row of six coins has its centres from 128 - 90 = 38 to 128 + 90 = 218. With coins
    /// 50 wide, it just fits the picture's 256.
    /// </summary>
    public static Sprite BuilderBundle => field ??= Collage(
    [
        Piece(Icons.Fuel, 56, 122, 84, -14), Item("booster_15m", 202, 120, 14),
        .. Heap(Coin, 128, 180, 6, rows: 3), Piece(Icons.Builder, 128, 74, 132, -8),
    ]);

    /// <summary>A sunburst in a rounded frame, with a picture on it if one is given.</summary>
    public static Sprite Poster(Color color, Sprite? picture = null) => new(PosterSize, (canvas, size) =>
    {
        const int rays = 16;
        var centre = new SKPoint(size.X / 2, size.Y / 2);
        using var frame = new SKRoundRect(SKRect.Create(size.X, size.Y), 20);
        // The colours are spread evenly from the centre outwards. The radius is the centre's
        // distance from the top left corner, so the darkest one is reached exactly at the corners,
        // about 476 away on a 720 by 624 poster.
        using var ground = Radial(centre, color.Lighter(0.35f), color.Darker(0.2f), color.Darker(0.7f));
        using var light = Radial(centre, Color.White.WithAlpha(0.34f), Color.White.WithAlpha(0.03f));

        canvas.Save();
        canvas.ClipRoundRect(frame, antialias: true);
        canvas.DrawPaint(ground);
        // Each of the 16 rays starts 22.5 degrees after the last and sweeps 11.25, leaving an
        // equal gap. The oval is inflated far beyond the frame so that the rays reach past the
        // corners, where the clip cuts them.
        for (var ray = 0; ray < rays; ray++)
            canvas.DrawArc(SKRect.Inflate(frame.Rect, size.Y, size.X), ray * 360f / rays, 180f / rays, useCenter: true, light);
        canvas.Restore();

        // This comes after Restore, so the rounded clip no longer applies to the picture. A
        // collage 256 wide is enlarged to 590.4 and keeps its proportions.
        if (picture is not null)
            Piece(picture, centre.X, centre.Y, size.X * 0.82f)(canvas);
    });

    /// <summary>
    /// The paint holds its own reference to the shader, so the wrapper can be disposed on return.
    /// The paint itself belongs to the caller, who must dispose it.
    /// </summary>
    private static SKPaint Radial(SKPoint centre, params Color[] stops)
    {
        using var shader = SKShader.CreateRadialGradient(
            centre, centre.Length, [.. stops.Select(c => (SKColor)new SKColorF(c.R, c.G, c.B, c.A))], SKShaderTileMode.Clamp);
        return new() { Shader = shader, IsAntialias = true };
    }

    /// <summary>Later pieces cover earlier ones.</summary>
    private static Sprite Collage(params Action<SKCanvas>[] pieces) => new(Size, (canvas, _) =>
    {
        foreach (var paint in pieces)
            paint(canvas);
    });

    /// <summary>
    /// Canvas transforms act on the picture in reverse order: it is centred on the origin, scaled
    /// to the given width, turned, then moved to its place. Changing the order would make it turn
    /// about another point. Save and Restore keep the transform from reaching the next piece.
    /// </summary>
    private static Action<SKCanvas> Piece(Sprite picture, float x, float y, float width, float degrees = 0) => canvas =>
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(width / picture.Size.X);
        canvas.Translate(-picture.Size.X / 2, -picture.Size.Y / 2);
        picture.Draw(canvas);
        canvas.Restore();
    };

    /// <summary>A pyramid, a little untidy, whose bottom row has its middle at the place given.</summary>
    private static IEnumerable<Action<SKCanvas>> Heap(
        Func<float, float, float, Action<SKCanvas>> piece, float x, float y, int across, int? rows = null) =>
        from row in Enumerable.Range(0, rows ?? across).Reverse()
        from place in Enumerable.Range(0, across - row)
        let untidiness = (row * 3 + place * 2) % 5 - 2
        select piece(x + 36 * (place - (across - row - 1) / 2f), y - 22 * row + untidiness, 14 * untidiness);

    private static Sprite Container(string name) => Sprite.Svg($"products/{name}");

    /// <summary>
    /// The width is taken from the image itself, so a scale of 1 keeps its natural size and 1.2
    /// makes it a fifth larger.
    /// </summary>
    private static Action<SKCanvas> Box(string name, float x, float y, float scale = 1) =>
        Piece(Container(name), x, y, Container(name).Size.X * scale);

    private static Action<SKCanvas> Item(string id, float x, float y, float degrees = 0) =>
        Piece(ItemAssets.Picture(id), x, y, 84, degrees);

    private static Action<SKCanvas> Coin(float x, float y, float degrees) => Piece(Icons.Coin, x, y, 50, degrees);

    private static Action<SKCanvas> Gem(float x, float y, float degrees, float width = 54) =>
        Piece(Icons.Gem, x, y, width, degrees);
}
