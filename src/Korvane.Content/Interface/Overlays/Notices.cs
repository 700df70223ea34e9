/*
 * Builds modal dialogs that share one frame: an icon in a well beside a text, usually with a
 * footer button below. Error goes to Dialog directly, because it keeps the close button and
 * receives its title later; the others go through Unclosable, which hides that button. Each dialog
 * ends by attaching a layout object that carries the labels and buttons to be filled or listened
 * to.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Overlays;

/// <summary>The dialogs that stop the game.</summary>
public static class Notices
{
    private static readonly Vector2 Size = new(960, 0);

    /// <summary>
    /// The title key is null because the title, like the message, is filled in through the layout.
    /// </summary>
    public static UiObject Error()
    {
        // A message can quote the server, so it obeys no markup and cannot grow past the screen.
        var message = Paragraph(out var text).With(new LayoutItem { MaxHeight = 560, FlexibleWidth = 1 });
        var root = Dialog(null, Size, out var parts,
            Illustrated(Icons.Warning, message),
            Footer(Button("overlay_restart", Tone.Select, out var restart)));
        text.RichText = parts.Title.RichText = false;
        return root.With(new ErrorContentLayout
        {
            TitleText = parts.Title,
            ErrorText = text,
            RestartButton = restart,
            CloseButton = parts.Close,
        });
    }

    public static UiObject ConnectionLost() => Unclosable("overlay_connection_lost_title", Size,
            Illustrated(Icons.Named("signal_lost"), Column(8, Align.Left,
                Text(TextStyle.Tag.Left, out var reason),
                Caption("overlay_connection_lost_text", TextStyle.Body.Wrapped.Left)).Flexible()),
            Footer(Button("overlay_retry", Tone.Go, out var retry)))
        .With(new ConnectionLostErrorContentLayout { ErrorText = reason, RestartButton = retry });

    public static UiObject NewVersion() => Unclosable("overlay_new_version_title", Size,
            Illustrated(Icons.Upgrade, Message("overlay_new_version_text")),
            Footer(Button("overlay_new_version_button", Tone.Go, out var update)))
        .With(new NewVersionContentLayout { InMarketButton = update });

    public static UiObject NeedReload() => Unclosable("overlay_reload_title", Size,
            Illustrated(Icons.Named("reload"), Message("overlay_reload_text")),
            Footer(Button("overlay_reload_button", Tone.Go, out var reload)))
        .With(new NeedReloadContentLayout { ReloadButton = reload });

    /// <summary>
    /// Has no footer, as its layout is given no button.
    /// </summary>
    public static UiObject TooManyDevices() =>
        Unclosable("overlay_devices_title", Size, Illustrated(Icons.Named("devices"), Message("overlay_devices_text")))
            .With(new MaxAttachDevicesLayout());

    /// <summary>
    /// Dialog creates a close button in any case, so it is deactivated after the build. The parts
    /// stay in here, so a caller that needs the title or the close button must use Dialog itself.
    /// </summary>
    internal static UiObject Unclosable(string titleKey, Vector2 size, params IEnumerable<SceneObject> body)
    {
        var root = Dialog(titleKey, size, out var parts, body);
        parts.Close.Owner.Active = false;
        return root;
    }

    /// <summary>
    /// The text should be flexible, as Message makes it, to take the width left beside the 160-unit
    /// well.
    /// </summary>
    internal static UiObject Illustrated(Sprite icon, UiObject text) =>
        Row(32, Align.Left, Well(Icon(icon, 112)).Sized(160, 160), text);

    internal static UiObject Message(string key) => Caption(key, TextStyle.Body.Wrapped.Left).Flexible();
}
