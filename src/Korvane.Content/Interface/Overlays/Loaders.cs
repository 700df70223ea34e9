using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Overlays;

/// <summary>What the player sees while waiting.</summary>
public static class Loaders
{
    // A narrow window crops the title picture at the sides, but not its leading helicopter.
    private static readonly Vector2 TitleFocus = new(0.13f, 0.5f);

    private static Sprite Title => Sprite.Svg("art/title");

    private static Sprite Logo => Sprite.Svg("art/logo");

    /// <summary>Parses what the game's very first frame shows, on any thread.</summary>
    public static void Prepare()
    {
        Title.Prepare();
        Logo.Prepare();
    }

    /// <summary>The full-screen loader.</summary>
    public static UiObject TitleScreen()
    {
        Title.KeepsRaster = Logo.KeepsRaster = true;
        var footnote = TextStyle.Tag.In(Palette.Text.WithAlpha(0.7f));
        var picture = Surface(Title).Sized(Title.Size.X, Title.Size.Y).With(new UiFullScreenResize());
        picture.AnchorMin = picture.AnchorMax = picture.Pivot = TitleFocus;
        return Layer(
                picture,
                Shape(Skins.Fade, Palette.Ink.WithAlpha(0.92f)).Spanning(Vector2.Zero, Vector2.UnitX, new(0, -280, 0, 0)),
                Icon(Logo, 0).Sized(1120, 308).Pinned(Align.Top, 0, -40),
                Text(TextStyle.Strong.At(30).Wrapped.Outlined, out var hint).Sized(1200, 88).Pinned(Align.Bottom, 0, 28),
                Row(8, Align.Left, Caption("overlay_version", footnote), Text(footnote, out var version))
                    .Sized(280, 56).Pinned(Align.BottomLeft, 48, 44),
                Row(16, Align.Right, Caption("overlay_loading", TextStyle.Heading.At(26)), Kit.Spinner(56))
                    .Sized(280, 56).Pinned(Align.BottomRight, -48, 44),
                Curtain().As(out var curtain))
            .Named("TitleScreen")
            .With(new LoaderSceneContentLayout { LoaderText = hint, VersionText = version, Curtain = curtain });
    }

    // Most scenes are there before it goes up, and so bright a picture would only flash between two of them.
    private static UiObject Curtain() => Surface(Skins.Backdrop).Stretched().With(new UiGroup(), out var look)
        .With(new ClipPlayer(new Clip().Alpha(look, (0, 1), (1, 1), (1.3f, 0))))
        .Inactive();

    public static UiObject Blocker() => new UiObject("Blocker").Stretched().With(new Image { Color = Color.Clear });

    /// <summary>Blocks at once, but shows only if the answer is slow: most come before a spinner could be seen to turn.</summary>
    public static UiObject Request() => Blocker()
        .Named("RequestLoader")
        .Holding(Layer(Dim(out _, 0.35f), Glass(Kit.Spinner(88)).Sized(144, 144)).With(new UiGroup(), out var look))
        .With(new ClipPlayer(new Clip().Alpha(look, (0, 0), (0.3f, 0), (0.5f, 1))));

    public static UiObject Reconnecting() => Layer(
            Dim(out _, 0.5f),
            Panel(
                    Kit.Spinner(88),
                    Column(4, Align.Left,
                        Caption("overlay_reconnecting_title", TextStyle.Heading.Left),
                        Caption("overlay_reconnecting_text", TextStyle.Body.Left.In(Palette.Muted))))
                .AsRow(32, padding: new(48, 40)).Fitted().With(new PopIn()))
        .With(new ConnectionErrorLoaderLayout { reconnectionDelaySec = 5 });
}
