namespace Korvane.Content.Interface;

/// <summary>
/// What every window is put together from. Sizes are for 1920 × 1080; in a row or a column, a side left at 0 follows the
/// content.
/// </summary>
public static partial class Kit
{
    public const float Gap = 16;

    /// <summary>The width of the canvas on every screen that is no wider than 16:9.</summary>
    public const float CanvasWidth = 1920;

    /// <summary>
    /// The narrowest screen, as width over height, for which windows and raids are laid out. A narrower one shows as much from
    /// left to right, and has room to spare above and below.
    /// </summary>
    public const float LeastAspect = 4f / 3;

    /// <summary>An unseen holder, of no size until it is given one.</summary>
    public static UiObject Group(params IEnumerable<SceneObject> children) => new UiObject("Group").Holding(children);

    /// <summary>An unseen holder as large as its parent.</summary>
    public static UiObject Layer(params IEnumerable<SceneObject> children) => new UiObject("Layer").Stretched().Holding(children);

    public static UiObject Row(params IEnumerable<SceneObject> children) => new UiObject("Row").AsRow().Holding(children);

    public static UiObject Row(float gap, Align align, params IEnumerable<SceneObject> children) =>
        new UiObject("Row").AsRow(gap, align).Holding(children);

    public static UiObject Column(params IEnumerable<SceneObject> children) =>
        new UiObject("Column").AsColumn().Holding(children);

    public static UiObject Column(float gap, Align align, params IEnumerable<SceneObject> children) =>
        new UiObject("Column").AsColumn(gap, align).Holding(children);

    /// <summary>Takes up the room left over in a row or a column.</summary>
    public static UiObject Spacer() => new UiObject("Spacer").Flexible();

    public static UiObject Divider() => Shape(null, Palette.Line).Sized(0, 2);

    public static UiObject Panel(params IEnumerable<SceneObject> children) => Surface(Skins.Panel, children);

    public static UiObject Card(params IEnumerable<SceneObject> children) => Surface(Skins.Card, children);

    public static UiObject Well(params IEnumerable<SceneObject> children) => Surface(Skins.Well, children);

    public static UiObject Glass(params IEnumerable<SceneObject> children) => Surface(Skins.Glass, children);

    /// <summary>A background that stops the pointer.</summary>
    public static UiObject Surface(Sprite skin, params IEnumerable<SceneObject> children) =>
        new UiObject("Surface").With(new Image { Sprite = skin }).Holding(children);

    /// <summary>A tinted skin, or a plain rectangle, that lets the pointer through.</summary>
    public static UiObject Shape(Sprite? skin, Color color) => Shape(skin, color, out _);

    /// <inheritdoc cref="Shape(Sprite?, Color)"/>
    public static UiObject Shape(Sprite? skin, Color color, out Image image) =>
        new UiObject("Shape").With(new Image { Sprite = skin, Color = color, TakesPointer = false }, out image);

    /// <summary>The bright outline round a chosen card.</summary>
    public static UiObject Selection() => Shape(Skins.Frame(20, 5), Palette.Select.Lighter(0.25f)).Stretched(-4).Floating();

    public static UiObject Icon(Sprite? sprite, float size) => Icon(sprite, size, out _);

    /// <summary>A picture in a square; it shows nothing while it has no sprite.</summary>
    public static UiObject Icon(Sprite? sprite, float size, out Image image) => new UiObject("Icon").Sized(size, size)
        .With(new Image { Sprite = sprite, KeepAspect = true, DrawsWithoutSprite = false, TakesPointer = false }, out image);

    /// <summary>The image of an icon that the game blends towards a colour, to grey it or to flag it.</summary>
    public static VelImage Tintable(Color? color = null, float blend = 0, bool darkens = false) => new()
    {
        ColorBlend = darkens ? VelImage.ColorBlendMode.Multiply : VelImage.ColorBlendMode.Normal,
        Color = color ?? Color.White,
        BlendOpacity = blend,
        KeepAspect = true,
        DrawsWithoutSprite = false,
        TakesPointer = false,
    };

    /// <summary>An icon on a small disc, for the corner of a card. It is green unless it is given a colour.</summary>
    public static UiObject Mark(Sprite icon, float size, Color? color = null)
    {
        var rim = color ?? Palette.Go;
        return Shape(Skins.Disc, Palette.Ink).Sized(size, size).Holding(
            Shape(Skins.Disc, rim).Stretched(2), Shape(Skins.Disc, rim.Darker(0.6f)).Stretched(5), Icon(icon, size * 0.62f));
    }

    /// <summary>The model on the scene's stage, on a clear ground. It lets the pointer through.</summary>
    public static UiObject ModelPreview() => new UiObject("ModelPreview").With(new StageImage());

    /// <summary>A label that the game fills in.</summary>
    public static UiObject Text(TextStyle style, out Label label) => new UiObject("Text").With(style.ToLabel(), out label);

    /// <summary>A label with the text of a localisation key.</summary>
    public static UiObject Caption(string key, TextStyle style) => Caption(key, style, out _);

    /// <summary>A label that the game writes on takes no key, or the key's text would replace what it wrote.</summary>
    public static UiObject Caption(string? key, TextStyle style, out Label label)
    {
        var text = Text(style, out label);
        if (key is null)
            return text;

        // The binder writes on its first frame, too late for a layout that is measured as soon as it is made.
        label.Text = LocalizationService.StringWithKey(key);
        return text.With(new LocalizationUiLabel { LocalizationKey = key });
    }

    /// <summary>A label that reads the same in every language, such as a key's letter.</summary>
    public static UiObject Sign(string text, TextStyle style, out Label label)
    {
        var sign = Text(style, out label);
        label.Text = text;
        return sign;
    }

    /// <inheritdoc cref="Sign(string, TextStyle, out Label)"/>
    public static UiObject Sign(string text, TextStyle style) => Sign(text, style, out _);

    public static UiObject Paragraph(out Label label) => Text(TextStyle.Body.Wrapped.Left, out label);

    /// <summary>An icon with a number beside it.</summary>
    public static UiObject Amount(Sprite? icon, out Image image, out Label value, float size = 48) =>
        Row(8, Align.Center,
            Icon(icon, size, out image),
            Text(TextStyle.Number.Outlined.At(MathF.Max(22, size * 2 / 3)), out value));

    /// <summary>A line of a table of values: icon, name and, at the right, the value.</summary>
    public static UiObject Stat(Sprite icon, string key, out Label value) => Row(12, Align.Left,
            Icon(icon, 40),
            Caption(key, TextStyle.Body.Left.In(Palette.Muted)).Flexible(),
            Text(TextStyle.Number.Right, out value))
        .Sized(0, 48);

    /// <summary>A red count on the top right corner of its parent.</summary>
    public static UiObject Badge(out Label count) => new UiObject("Badge")
        .With(new Image { Sprite = Skins.Pill, Color = Palette.Ink, TakesPointer = false })
        .AsRow(padding: new(12, 0))
        .Holding(Shape(Skins.Gloss, Palette.Danger).Stretched(3).Floating(), Text(TextStyle.Strong.At(24), out count))
        .Pinned(Align.TopRight, 12, 12).Sized(0, 42)
        .With(new ContentFitter { Horizontal = true })
        .With(new LayoutItem { Ignored = true, MinWidth = 42 });

    /// <summary>A progress bar, set through the image's fill amount.</summary>
    public static UiObject Bar(Color color, out Image fill, float height = 24)
    {
        var bar = Shape(Skins.Pill, Palette.Ink).Sized(0, height)
            .Holding(Shape(Skins.Gloss, color, out fill).Stretched(height < 16 ? 2 : 3));
        fill.FillMode = FillMode.Horizontal;
        return bar;
    }

    /// <summary>A progress bar, set through a slider's value.</summary>
    public static UiObject Gauge(Color color, out Slider slider, float height = 24) =>
        Bar(color, out var fill, height).With(new Slider { Fill = fill.Element }, out slider);

    public static UiObject Spinner(float size)
    {
        var arc = Shape(Skins.Ring, Palette.Select, out var image).Stretched().With(new Spinner(Vector3.Forward, -320));
        (image.FillMode, image.FillAmount) = (FillMode.Radial, 0.3f);
        return Shape(Skins.Ring, Palette.Ink.WithAlpha(0.6f)).Sized(size, size).Holding(arc);
    }

    /// <summary>A slowly turning sunburst to stand behind a prize.</summary>
    public static UiObject Rays(Color color, float size) =>
        Shape(Skins.Rays, color).Sized(size, size).With(new Spinner(Vector3.Forward, -12)).Floating();

    /// <summary>Rays in a glow of their own colour.</summary>
    public static UiObject Sunburst(Color color, float size, float strength = 1) =>
        Group(
            Shape(Skins.Glow, color.WithAlpha(0.6f * strength)).Sized(size, size),
            Rays(color.WithAlpha(0.45f * strength), size));

    extension(UiObject self)
    {
        public UiObject AsRow(float gap = Gap, Align align = Align.Center, Insets padding = default) =>
            self.With(new RowLayout { Spacing = gap, Alignment = align, Padding = padding });

        /// <summary>Children without a width of their own fill the column's.</summary>
        public UiObject AsColumn(float gap = Gap, Align align = Align.Top, Insets padding = default) =>
            self.With(new ColumnLayout { Spacing = gap, Alignment = align, Padding = padding, Stretch = true });

        /// <summary>Outside a row or a column, makes each side that is 0 follow the content.</summary>
        public UiObject Fitted() => self.With(new ContentFitter
        {
            Horizontal = self.SizeDelta.X == 0 && self.AnchorMin.X == self.AnchorMax.X,
            Vertical = self.SizeDelta.Y == 0 && self.AnchorMin.Y == self.AnchorMax.Y,
        });

        /// <summary>Takes a share of the room left over, along each side that is 0.</summary>
        public UiObject Flexible(float share = 1) => self.With(new LayoutItem
        {
            FlexibleWidth = self.SizeDelta.X == 0 ? share : 0,
            FlexibleHeight = self.SizeDelta.Y == 0 ? share : 0,
        });

        /// <summary>Keeps its own anchors inside a row or a column.</summary>
        public UiObject Floating() => self.With(new LayoutItem { Ignored = true });
    }
}
