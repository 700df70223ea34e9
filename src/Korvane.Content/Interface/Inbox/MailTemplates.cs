/*
 * Builds the mail window and the row for one message, and registers them together with the letter
 * windows. Window joins a toolbar to a scrolling list, whose content the game fills with rows made
 * by Message. A row holds four finished looks, for read or unread and with or without a gift, and
 * its layout exposes them all, so that changing state means switching looks rather than restyling
 * one. Tick makes the toggle for both the toolbar and the rows.
 */
using Korvane.Meta.Windows.Inbox;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The list of messages and its rows.</summary>
public static class MailTemplates
{
    private const float ToggleSize = 56;
    private const float RowPadding = 24;
    private const float ListPadding = 16;

    private static readonly Color Unread = Color.Hex(0x27486B);
    private static readonly TextStyle Faint = TextStyle.Body.Left.In(Palette.Muted);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiMailsWindow, Window);
        library.AddTemplate(ResourcesList.UiMailItem, Message);
        // Letters are registered here too, so a single call covers the whole inbox.
        LetterTemplates.Register(library);
    }

    private static UiObject Window()
    {
        var selectAll = Row(24, Align.Left, Tick(out var toggle), Caption("mail_select_all", Faint));
        // The inset of 16 + 24 = 40 sets the upper toggle over those of the rows, which start at
        // 42 because the list is inset by 2 more.
        var toolbar = Group(selectAll.Stretched(new(ListPadding + RowPadding, 0)), ActionBar(out var actions)).Sized(0, 72);

        var list = VerticalList(out var scroll, gap: 12, padding: new(ListPadding, ListPadding, 4, ListPadding));
        var nothing = Column(8, Align.Center,
                Icon(Icons.Mail, 160).With(new UiGroup { Alpha = 0.35f }),
                Caption("mail_empty", TextStyle.Number.In(Palette.Muted)))
            .Stretched();
        // The notice comes before the list and so lies beneath it. EmptyNotice gets the list's
        // content to watch, not the scroll view, because the rows are added to the content.
        var box = Well(nothing, list.Stretched(new(2, 2, 24, 2))).Flexible().With(new EmptyNotice(scroll.Content, nothing));

        return Dialog("ui_text_mail", new(1360, 936), out var parts, toolbar, box).With(new MailsLayout
        {
            CloseButton = parts.Close,
            MailLayoutGroup = scroll.Content.Get<ColumnLayout>(),
            SelectToggle = toggle,
            ActionPanel = actions,
        });
    }

    private static UiObject ActionBar(out MailsActionsLayout layout)
    {
        var bar = Row(16, Align.Right,
                Caption("mail_selected", Faint),
                Text(TextStyle.Number, out var counter),
                Group().Sized(8, 0),
                Action(Icons.Check, "mail_mark_read", Tone.Select, 320, out var markRead),
                Group(Action(Icons.Trash, "mail_delete", Tone.Danger, 232, out var delete)).Sized(232, 72))
            .Stretched().With(new UiGroup(), out var group);

        // Show slides the bar in from 32 to the right while it fades in, and Hide plays the same
        // backwards. Hide turns the bar off at 0.15, once the fade is over; any earlier and the
        // fade would be cut short.
        var animator = new Animator(
            new Clip("Hidden").Active(bar, (0, false)),
            new Clip("Show").Alpha(group, (0, 0), (0.15f, 1)).MoveX(bar, (0, 32), (0.15f, 0)),
            new Clip("Open").Alpha(group, (0, 1)),
            new Clip("Hide").Alpha(group, (0, 1), (0.15f, 0)).MoveX(bar, (0, 0), (0.15f, 32))
                .Active(bar, (0, true), (0.15f, false)));
        layout = new() { Counter = counter, DeleteButton = delete, MarkAsReadButton = markRead, Animator = animator };
        // The animator sits on a layer around the bar, because its clips switch the bar itself
        // off.
        return Layer(bar).With(animator).With(layout);

        static UiObject Action(Sprite icon, string key, Tone tone, float width, out Button button) =>
            Button(button = new(), tone, Icon(icon, 36), Caption(key, TextStyle.Button.At(26))).Sized(width, 72);
    }

    /// <summary>
    /// Each look has its own button, toggle, title and time, so values must be written to the look
    /// that is shown.
    /// </summary>
    private static UiObject Message() => Group(
            Look(read: false, gift: false, out var normal),
            Look(read: true, gift: false, out var opened),
            Look(read: false, gift: true, out var giftNormal),
            Look(read: true, gift: true, out var giftOpened))
        .Sized(0, 96)
        .With(new MailItemLayout
        {
            NormalLayout = normal,
            OpenedLayout = opened,
            GiftNormalLayout = giftNormal,
            GiftOpenedLayout = giftOpened,
        });

    private static UiObject Look(bool read, bool gift, out MailItemStateLayout layout)
    {
        // The gift mark and the toggle never show together, so they share a place.
        var mark = gift ? Icon(Icons.Gift, ToggleSize + 8) : null;
        // Floating keeps the frame out of the row's layout, so it can cover the whole row instead
        // of taking a place beside the time.
        var hover = Shape(Skins.Frame(16, 3), Palette.Select).Stretched().Floating();
        var face = Surface(read ? Skins.Card : Skins.CardIn(Unread),
                Group(Tick(out var toggle)).Holding(mark is null ? [] : [mark]).Sized(ToggleSize, ToggleSize),
                Icon(read ? Icons.Named("mail_open") : Icons.Mail, 56).With(new UiGroup { Alpha = read ? 0.6f : 1 }),
                Text(read ? Faint : TextStyle.Number.Left, out var title).Flexible())
            .Holding(read ? [] : [NewTag()])
            .Holding(Text(TextStyle.Note.Right, out var time).Sized(104, 0), hover)
            .AsRow(24, padding: new(RowPadding, 0, 32, 0)).Stretched().With(new Button(), out var button);
        title.RichText = false;
        // Pressed counts as well, or the frame would vanish while the button is held down.
        button.StateChanged += state => hover.Active = state is ControlState.Hovered or ControlState.Pressed;
        // Takes the click alone instead of calling Pressable, which would also make the wide row
        // swell under the pointer.
        button.Operated += PressFeedback.Click;

        layout = new() { Button = button, Time = time, Title = title, SelectToggle = toggle, Icon = mark };
        return face.With(layout);
    }

    private static UiObject NewTag() => Shape(Skins.Pill, Palette.Attack).AsRow(padding: new(16, 0)).Sized(0, 36)
        .Holding(Caption("mail_new", TextStyle.Tag.In(Palette.Ink)));

    /// <summary>
    /// On and Off are two separate buttons in the same place, and HierarchyToggle holds both.
    /// Either box can thus be pressed, and the tick belongs to the first.
    /// </summary>
    private static UiObject Tick(out HierarchyToggle toggle) => Group(
            Box(Palette.Select, out var on).Holding(Icon(Icons.Check, 44)),
            Box(Palette.Line.Lighter(0.15f), out var off))
        .Sized(ToggleSize, ToggleSize).With(new HierarchyToggle { On = on, Off = off }, out toggle);

    private static UiObject Box(Color edge, out Button button) =>
        Well(Shape(Skins.Frame(thickness: 3), edge).Stretched()).Stretched().Pressable(out button);
}
