/*
 * Builds the windows in which a single letter is read: a text letter with rewards, a report of an
 * attack and the results of a season. Each template first builds its body and collects the labels
 * and buttons through out parameters, then passes the body to Letter for the common frame, and
 * last attaches the layout by which the game fills it all in. MailTemplates calls Register along
 * with its own templates.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Meta.Windows.Inbox;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The three kinds of letter.</summary>
public static class LetterTemplates
{
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiMailSystemMessageWindow, TextLetter);
        library.AddTemplate(ResourcesList.UiMailEnemyAttackWindow, AttackReport);
        library.AddTemplate(ResourcesList.UiMailSeasonResultsWindow, SeasonReport);
    }

    private static UiObject Letter(
        string? titleKey, float width, out WindowParts parts, out Label time, params IEnumerable<SceneObject> body)
    {
        // Dialog has to run first, because it supplies the header and the title that the next
        // lines change.
        var letter = Dialog(titleKey, new(width, 0), out parts, body);
        parts.Header.Holding(Text(TextStyle.Note.Right, out time).Sized(200, 0));
        // A subject is shown as it is written, so markup in it does not take effect.
        parts.Title.RichText = false;
        return letter;
    }

    private static UiObject TextLetter()
    {
        var page = VerticalList(out var scroll, padding: new(32, 28, 16, 28));
        scroll.Content.Holding(Text(TextStyle.Body.At(30).TopLeft.Wrapped, out var text));

        // The list's scroll track lies outside its view, from 6 to 14 past the right edge. The
        // inset of 24 on that side keeps it inside the well, with 10 to spare.
        var sheet = Well(page.Stretched(new(2, 2, 24, 2))).Sized(0, 320);
        // The receiver is evaluated before the argument of With, so parts, time and rewards are
        // already set when the layout reads them. The null key leaves the title to ThemeText.
        return Letter(null, 1280, out var parts, out var time, sheet, Enclosure(out var rewards)).With(new MailDetailsLayout
        {
            CloseButton = parts.Close,
            BodyVerticalLayout = scroll.Content.Get<ColumnLayout>(),
            ThemeText = parts.Title,
            TimeText = time,
            MailText = text,
            RewardLayout = rewards,
        });
    }

    private static UiObject Enclosure(out MailRewardLayout layout)
    {
        // Stands in the same place as the collect button, and the layout gets both, to show one or
        // the other. CollectUnavailableButton is therefore a plain row with a tick and a caption,
        // not a button.
        var taken = Row(12, Align.Center, Icon(Icons.Check, 48), Caption("mail_collected", TextStyle.Heading.In(Palette.Muted)));
        var enclosure = Column(4, Align.Top,
            Caption("mail_enclosed", TextStyle.Tag.Left),
            Footer(
                HorizontalList(out var cards, padding: new(4, 0)).Sized(0, 200).Flexible(),
                Group(Button("mail_collect", Tone.Go, out var collect), taken.Stretched()).Sized(320, ButtonHeight + 24)));
        // Reward cards go into the content of the horizontal list, so a long row of them scrolls
        // instead of widening the letter.
        layout = new() { RewardLayout = cards.Content, CollectButton = collect, CollectUnavailableButton = taken };
        return enclosure.With(layout);
    }

    private static UiObject AttackReport()
    {
        var attacker = Surface(Skins.CardIn(Color.Lerp(Palette.Card, Palette.Danger, 0.14f)),
                Portrait(AvatarAssets.Face(AvatarService.BotKey), 208, out var avatar),
                Column(4, Align.Center,
                    Caption("mail_attacker", TextStyle.Tag.Left.In(Palette.Lacking)),
                    Text(TextStyle.Number.At(44).Left, out var name),
                    Stat(Icons.Level, "profile_level", out var level),
                    Stat(Icons.Power, "mail_attack_power", out var attack)).Flexible())
            .AsRow(32, padding: new(24, 24, 40, 24));
        // Keeps markup in a player's name from changing how the name looks.
        name.RichText = false;

        var outcome = Well(StarRow(104, out var stars), Text(TextStyle.Number.Wrapped, out var result)).AsColumn(padding: 32);
        // Mind the names: DefenceText receives the label that stands under the caption
        // "mail_attack_power".
        return Letter(null, 1120, out var parts, out var time, attacker, outcome).With(new EnemyAttackLayout
        {
            CloseButton = parts.Close,
            ThemeText = parts.Title,
            TimeText = time,
            ResultText = result,
            Avatar = avatar,
            NameText = name,
            DefenceText = attack,
            LevelText = level,
            Stars = stars,
        });
    }

    private static UiObject SeasonReport()
    {
        var outcome = Surface(Skins.Showcase,
                Group(Shape(Skins.Glow, Palette.Coins.WithAlpha(0.4f)).Sized(280, 232), Icon(Icons.League, 152)).Sized(0, 168),
                Text(TextStyle.Body.At(32).In(Palette.Muted), out var result),
                Text(TextStyle.Title.At(52).In(Palette.Coins), out var league))
            .AsColumn(8, padding: 32);
        var scores = Row(24, Align.Center,
            ScoreCard(Icons.League, "leagues_final_place", out var place),
            ScoreCard(Icons.Star, "leagues_stars_earned", out var stars).Pressable(out var starsButton),
            ScoreCard(Icons.Ticket, "leagues_tickets_used", out var tickets).Pressable(out var ticketsButton));
        // The layout gets the whole column as Reward and the inner row as RewardItems. Items
        // belong in the row, while hiding the column takes the caption away with it.
        var reward = Column(4, Align.Top,
            Caption("mail_season_reward", TextStyle.Tag), Row(16, Align.Center).As(out var items).Sized(0, 200));

        // This title is a fixed caption, so the layout has no field for it, unlike the other two
        // letters.
        var letter = Letter("ui_text_season_results", 968, out var parts, out var time, outcome, scores, reward);
        return letter.With(new SeasonResultsLayout
        {
            CloseButton = parts.Close,
            TimeText = time,
            ResultText = result,
            LeagueNameText = league,
            Place = place,
            Stars = stars,
            Tickets = tickets,
            Reward = reward,
            RewardItems = items,
            StarsButton = starsButton,
            TicketsButton = ticketsButton,
        });
    }
}
