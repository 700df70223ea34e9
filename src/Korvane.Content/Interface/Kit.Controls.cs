namespace Korvane.Content.Interface;

public static partial class Kit
{
    public const float ButtonHeight = 88;

    public static UiObject Button(string key, Tone tone, out Button button) => Button(key, tone, out button, out _);

    /// <summary>Without a key, the game fills the caption in.</summary>
    public static UiObject Button(string? key, Tone tone, out Button button, out Label caption) =>
        Button(button = new(), tone, Caption(key, TextStyle.Button, out caption));

    /// <summary>Dresses any control as a button with a row of content.</summary>
    public static UiObject Button(Control control, Tone tone, params IEnumerable<SceneObject> content) =>
        Key(control, tone, Layer(content).AsRow(12, padding: new(24, 0))).Sized(320, ButtonHeight);

    public static UiObject IconButton(Sprite icon, Tone tone, out Button button, float size = 80) =>
        Key(button = new(), tone, Layer(Icon(icon, size * 0.6f))).Sized(size, size);

    /// <summary>A large button of a HUD: a picture over a caption.</summary>
    public static UiObject Tile(Sprite icon, string key, Tone tone, out Button button, float size = 144) =>
        Key(button = new(), tone, Layer(
            Icon(icon, size * 0.58f).Pinned(Align.Top, 0, -size * 0.08f),
            Caption(key, TextStyle.Button.At(MathF.Max(22, size / 6)))
                .Pinned(Align.Bottom, 0, size * 0.04f).Sized(size - 12, size / 4)))
        .Sized(size, size);

    /// <summary>A list that scrolls downwards; the game adds its items to the view's content.</summary>
    public static UiObject VerticalList(out ScrollView scroll, float gap = Gap, Insets padding = default)
    {
        var content = new UiObject("Content").Spanning(Vector2.UnitY, Vector2.One).AsColumn(gap, padding: padding).Fitted();
        content.Pivot = Align.Top.Point;
        var track = Shape(Skins.Pill, Palette.Ink.WithAlpha(0.6f)).Spanning(Vector2.UnitX, Vector2.One, new(6, 8, -14, 8))
            .Holding(Shape(Skins.Pill, Palette.Line.Lighter(0.2f)).Stretched().As(out var thumb));
        return Group(Layer(content).With(new ClipMask()), track)
            .With(new ScrollView { Content = content, Vertical = true, Thumb = thumb }, out scroll);
    }

    /// <summary>A list that scrolls to the right; the game adds its items to the view's content.</summary>
    public static UiObject HorizontalList(out ScrollView scroll, float gap = Gap, Insets padding = default)
    {
        var content = new UiObject("Content").Spanning(Vector2.Zero, Vector2.UnitY).AsRow(gap, Align.Left, padding).Fitted();
        content.Pivot = Align.Left.Point;
        return Group(Layer(content).With(new ClipMask()))
            .With(new ScrollView { Content = content, Horizontal = true }, out scroll);
    }

    public static UiObject Dropdown(out Dropdown dropdown) => Card(
            Text(TextStyle.Strong.Left, out var caption).Stretched(new(20, 0, 60, 0)),
            Icon(Icons.Down, 32).Pinned(Align.Right, -16))
        .Sized(400, 64).With(new Dropdown { Caption = caption, ListSprite = Skins.Card, ListColor = Color.White }, out dropdown);

    public static UiObject TextField(string? placeholderKey, out TextInput input) => Well(
            Shape(Skins.Frame(thickness: 2), Palette.Line).Stretched(),
            Caption(placeholderKey, TextStyle.Body.Left.In(Palette.Muted), out var placeholder).Stretched(new(24, 0)),
            Text(TextStyle.Number.Left, out var text).Stretched(new(24, 0)))
        .Sized(400, 72).With(new TextInput { Label = text, Placeholder = placeholder.Owner }, out input);

    /// <summary>A dark ground for a price on a button, where red would not read against the button's own colour.</summary>
    private static UiObject PriceWell(float height, UiObject amount) =>
        Shape(Skins.Rounded(14), Palette.Ink.WithAlpha(0.72f)).AsRow(padding: new(8, 0, 16, 0)).Sized(0, height).Holding(amount);

    private static UiObject PricedKey(Control control, Tone tone, UiObject caption, UiObject price) =>
        Key(control, tone, Layer(caption, price).AsRow(24, padding: new(20, 0)));

    private static UiObject Key(Control control, Tone tone, UiObject content) => new UiObject("Button")
        .With(new Image(), out var face)
        .Holding(content.With(new UiGroup(), out var group))
        .With(control)
        .With(new ButtonLook(control, face, group, Palette.Of(tone)));

    extension(UiObject self)
    {
        /// <summary>Makes a card or a picture a button that swells under the pointer and clicks.</summary>
        public UiObject Pressable(out Button button) => self.With(new Button(), out button).With(new PressFeedback());

        /// <summary>Lets the tutorial point at the element: the arrow's tip rests on the middle of that side.</summary>
        public UiObject TutorialTarget(Align side = Align.Top)
        {
            var outwards = side.Point - Align.Center.Point;
            var anchor = new UiObject("TutorialAnchor").Pinned(side).Floating()
                .Turned(0, 0, MathF.Atan2(-outwards.X, outwards.Y) * Maths.RadToDeg);
            return self.Holding(anchor).With(new TutorialComponent { Arrow = anchor });
        }
    }
}
