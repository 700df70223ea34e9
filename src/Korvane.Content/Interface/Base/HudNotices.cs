/*
 * Makes the HUD pieces that appear for a while. The offer button and the notice are templates,
 * made whenever one is needed, while the ticket card is built once by BaseHud and stays in its
 * tree. That card is run by an Animator whose clips bear the names that
 * NotificationExtraTicketsView declares, so clip names and view have to change together.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Hud;

namespace Korvane.Content.Interface;

/// <summary>What comes and goes on the base's HUD: offers, the extra league ticket, and news of attacks.</summary>
internal static class HudNotices
{
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiSpecialOffersMetaButton, OfferButton);
        library.AddTemplate(ResourcesList.UiNotificationItem, Notice);
        library.Add(NotificationsView.AttackedIcon, () => Icons.Named("under_attack"));
    }

    /// <summary>Fits between the player's plate and the currencies, where it covers neither a building nor its bubble.</summary>
    public static UiObject ExtraTickets(out NotificationExtraTicketsLayout layout)
    {
        // This is a second bar for the progress that is expected. The slider sets how much of the
        // image is filled, and the image ignores the pointer so that a press reaches the card.
        var predicted = new VelImage { Sprite = Skins.Gloss, FillMode = FillMode.Horizontal, TakesPointer = false };
        var bar = Kit.Gauge(Palette.Tickets, out var progress, 28).Holding(
            Kit.Layer().Stretched(3).With(predicted).With(new Slider { Fill = predicted.Element }, out var prediction));
        // Moves the predicted bar behind the real one, so only the part that runs ahead of the
        // progress shows. It has to come after Holding, which makes the two siblings.
        predicted.Owner.MakeFirstSibling();

        // The 92 on the left is the stub's offset of 16, its width of 64 and a gap of 12. Both
        // texts use this padding because one replaces the other.
        Insets padding = new(92, 0, 108, 0);
        var gathering = Kit.Column(10, Align.Left, Kit.Caption("hud_extra_ticket", TextStyle.Heading.Left.At(28)), bar)
            .Stretched(padding);
        var earned = Kit.Caption("hud_extra_ticket_earned", TextStyle.Heading.In(Palette.Tickets))
            .Stretched(padding).Inactive();
        var rays = Kit.Rays(Palette.Tickets, 240).Inactive();
        var ticket = Kit.Group(rays, Kit.Icon(Icons.Ticket, 80)).Pinned(Align.Right, -56);
        var card = Kit.Glass(Kit.Icon(ItemAssets.Picture("ticket_stub"), 64).Pinned(Align.Left, 16), gathering, earned, ticket)
            .Sized(544, 104).With(new UiGroup(), out var group).Pressable(out var button);
        // The clips move this holder and switch it on and off. The animator sits on the outer
        // group instead, which stays active and keeps its place in the HUD, so it can still play
        // while the card is hidden.
        var holder = Kit.Layer(card).Inactive();

        // The ticket clip swaps the progress for the earned text and swells the ticket to 1.6
        // before it settles at 1.2. HideEmpty takes up from that 1.2 and shrinks the ticket away
        // while the card leaves; plain Hide leaves ticket and text as they are.
        var animator = new Animator(
            new Clip(NotificationExtraTicketsView.HidedKey),
            new Clip(NotificationExtraTicketsView.ShowKey).Active(holder, (0, true))
                .Alpha(group, (0, 0), (0.25f, 1)).MoveY(holder, (0, 64), (0.3f, 0)),
            new Clip(NotificationExtraTicketsView.GetTicketKey).Active(holder, (0, true))
                .Active(gathering, (0, false)).Active(earned, (0, true)).Active(rays, (0, true))
                .Scale(ticket, (0, 1), (0.2f, 1.6f), (0.45f, 1.2f)).Sound(0, SoundNames.Unlock),
            Leaving(NotificationExtraTicketsView.HideKey),
            Leaving(NotificationExtraTicketsView.HideEmptyKey)
                .Active(gathering, (0, false)).Active(earned, (0, true)).Scale(ticket, (0, 1.2f), (0.2f, 0)));

        layout = new()
        {
            Button = button,
            Animator = animator,
            Progress = progress,
            ProgressPredict = prediction,
            ProgressPredictImage = predicted,
        };
        return Kit.Group(holder).Sized(544, 104).With(animator).With(layout);

        // The reverse of the Show clip: the card fades while it moves by 64, and is switched off
        // at 0.25 seconds, when its alpha has reached 0.
        Clip Leaving(string name) => new Clip(name)
            .Active(holder, (0, true), (0.25f, false)).Alpha(group, (0, 1), (0.25f, 0)).MoveY(holder, (0, 0), (0.25f, 64));
    }

    /// <summary>
    /// The layout takes a list of images, and this button supplies one. Its icon is given no size
    /// of its own, as Stretched fits it to the card. The timer is handed over both as the whole
    /// tag, to hide, and as its text, to fill.
    /// </summary>
    private static UiObject OfferButton() => Kit.Group(
            Kit.Rays(Palette.Coins.WithAlpha(0.9f), 200),
            Kit.Surface(Skins.CardIn(Palette.Gems.Darker(0.4f))).Sized(112, 112).Holding(
                Kit.Shape(Skins.Glow, Palette.Gems.Lighter(0.5f)).Stretched(),
                Kit.Shape(Skins.Frame(16, 3), Palette.Coins).Stretched(),
                Kit.Icon(Icons.Gift, 0, out var picture).Stretched(2)),
            Kit.TimeTag(out var time).Pinned(Align.Bottom, 0, -6).As(out var timer))
        .Sized(112, 136).Pressable(out var button)
        .With(new SpecialOffersMetaButtonLayout
        {
            SpecialOfferButton = button,
            SpecialOfferImages = [picture],
            SpecialOfferTimerObject = timer,
            SpecialOfferTimerText = time,
        });

    /// <summary>
    /// The frame and icon go to the layout along with the text, so that one template can serve
    /// different kinds of news.
    /// </summary>
    private static UiObject Notice()
    {
        var notice = Kit.Glass(
                Kit.Shape(Skins.Frame(16, 3), Palette.Line, out var border).Stretched(),
                Kit.Icon(Icons.Info, 64, out var icon).Pinned(Align.Left, 20),
                Kit.Paragraph(out var message).Stretched(new(104, 8, 20, 8)))
            .Sized(600, 104).Pressable(out var button);
        // Messages are shown letter by letter, without reading markup in them.
        message.RichText = false;
        return notice.With(
            new NotificationLayout { MainButton = button, MessageText = message, MessageIcon = icon, BorderImage = border });
    }
}
