namespace Korvane.Content.Interface;

/// <summary>
/// The parts that every window has. <see cref="Backdrop"/> lies behind it all, and <see cref="Header"/> is the row left of
/// the close button, for currency plates and the like.
/// </summary>
public sealed record WindowParts(Label Title, Button Close, Button Backdrop, UiObject Header, UiObject Body);

public static partial class Kit
{
    /// <summary>The body of a full-screen window: what fits under its header at every shape of screen.</summary>
    public static readonly Vector2 Stage = new(1840, 904);

    private const float HeaderHeight = 112;
    private const float Margin = 40;

    /// <summary>A panel over a dimmed screen, its body a column. With a height of 0 it is as high as the body needs.</summary>
    public static UiObject Dialog(string? titleKey, Vector2 size, out WindowParts parts, params IEnumerable<SceneObject> body)
    {
        var panel = Panel(
                TitleBar(titleKey, out var title, out var close, out var header, new(Margin, 0, 20, 0)),
                Divider(),
                Group(body).AsColumn(24, padding: new(Margin, 32, Margin, 32)).Flexible().As(out var content))
            .AsColumn(gap: 0).Sized(size.X, size.Y).Fitted().With(new PopIn());
        var root = Layer(Dim(out var backdrop), Readable(panel));
        parts = new(title, close, backdrop, header, content);
        return root;
    }

    /// <summary>
    /// A window that covers the screen. Its body is placed by anchors on a centred <see cref="Stage"/>, which a tall window
    /// folds if the body is two halves.
    /// </summary>
    public static UiObject FullScreen(string? titleKey, out WindowParts parts, params UiObject[] body)
    {
        var bar = TitleBar(titleKey, out var title, out var close, out var header, new(Margin, 0))
            .With(new Image { Color = Palette.Ink.WithAlpha(0.7f) })
            .Spanning(Vector2.UnitY, Vector2.One, new(0, 0, 0, -HeaderHeight))
            .Holding(Shape(null, Palette.Line).Spanning(Vector2.Zero, Vector2.UnitX, new(0, -2, 0, 0)).Floating());
        var root = Layer(
            Surface(Skins.Backdrop).Stretched().With(new Button(), out var backdrop),
            Group(body).Pinned(Align.Center, 0, -HeaderHeight / 2).Sized(Stage.X, Stage.Y).As(out var stage),
            bar);
        if (body is [var left, var right])
            stage.With(new FoldingStage(left, right, HeaderHeight + 2 * Margin));
        parts = new(title, close, backdrop, header, stage);
        return root;
    }

    /// <summary>A layer that shows a panel larger in a tall window.</summary>
    public static UiObject Readable(UiObject panel) =>
        Layer(panel).With(new KeptReadable(panel.SizeDelta.X + 2 * Margin));

    /// <summary>A layer for small things that stand apart, all of them larger in a tall window.</summary>
    public static UiObject ReadableLayer() => Layer().With(new KeptReadable(width: 0));

    /// <summary>Darkens and blocks everything behind it.</summary>
    public static UiObject Dim(out Button button, float opacity = 0.68f) =>
        new UiObject("Dim").Stretched().With(new Image { Color = Palette.Ink.WithAlpha(opacity) })
            .With(new Button(), out button);

    /// <summary>The last row of a dialog: its actions, with the main one at the right.</summary>
    public static UiObject Footer(params IEnumerable<SceneObject> actions) => Row(24, Align.BottomRight, actions);

    private static UiObject TitleBar(
        string? key, out Label title, out Button close, out UiObject header, Insets padding) => Group(
            Shape(Skins.Pill, Palette.Attack).Sized(8, 44),
            Caption(key, TextStyle.Title.Left, out title).Flexible(),
            Row(32, Align.Right).As(out header),
            IconButton(Icons.Close, Tone.Danger, out close, 72))
        .AsRow(20, padding: padding).Sized(0, HeaderHeight);
}
