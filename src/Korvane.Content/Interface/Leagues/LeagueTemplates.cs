/*
 * Builds the full-screen window of the leagues, the popup with a season's results and the popup
 * about a raid on the player's base, and registers them together with the rows of the league
 * table. Each builder puts its view together from Kit's pieces, collects the labels, buttons and
 * images through out parameters, and hands them to a layout component on the root, through which
 * the game reaches them. Where a place can show one of several states, all of them are built on
 * top of each other and handed over as separate objects; none is switched off here.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Leagues;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The leagues window and the two popups of the league.</summary>
public static class LeagueTemplates
{
    /// <summary>
    /// With the board's 1136 this takes 1808 of the stage's 1840. The two are pinned to opposite
    /// sides, so they overlap once they grow by more than 32 together.
    /// </summary>
    private const float SideWidth = 672;
    private const float CrestSize = 248;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiLeaguesWindow, Leagues);
        library.AddTemplate(ResourcesList.UiLeagueSeasonResultsWindow, SeasonResults);
        library.AddTemplate(ResourcesList.UiLeaguesBaseDefenseWindow, BaseDefence);
        LeagueTableTemplates.Register(library);
    }

    private static UiObject Leagues()
    {
        var chest = ChestOnOffer(out var chestImage);
        // The table, the three notices and the chest share the middle of the board, and the
        // showcase comes first so that it lies behind them. The layout gets the table and each
        // notice as a container, but of the chest only its image.
        var board = Group(
                Surface(Skins.Showcase).Stretched().As(out var back),
                LeagueTableTemplates.Table(out var table).Stretched().As(out var current),
                Notice(Group(Sunburst(Palette.Coins, 720, 0.75f), Icon(null, 400, out var conquered)), "leagues_complete")
                    .As(out var complete),
                Notice(Sign(Icons.Clock, Palette.Select), "leagues_break").As(out var between),
                Notice(Sign(Icons.Lock, Palette.Line), "leagues_locked").As(out var locked),
                chest)
            .Pinned(Align.Left).Sized(LeagueTableTemplates.Width, Stage.Y);

        var choice = Group(
                Shape(Skins.Glow, Palette.Select.WithAlpha(0.6f)).Pinned(Align.Top, 0, 56).Sized(560, 360),
                Carousel(out var carousel, CrestSize).Pinned(Align.Top),
                Ribbon("leagues_yours", Palette.Gain).As(out var yours),
                Ribbon("leagues_not_yours", Palette.Muted).As(out var notYours))
            .Sized(0, 344);

        // A card does not arrange its children, so these five lie in the same place. The layout's
        // names differ from the ones here: running is the current league, waiting the unavailable
        // one, leftBehind the complete one, ahead the next one, and noPass the one not available
        // to the user.
        var season = Card(
                Countdown("leagues_ends_in", Palette.Attack, out var timeToEnd, out var seasonProgress).As(out var running),
                Countdown("leagues_starts_in", Palette.Select, out var timeToStart, out var breakProgress).As(out var waiting),
                Remark(Icons.Check, "leagues_left_behind").As(out var leftBehind),
                Remark(Icons.Upgrade, "leagues_ahead").As(out var ahead),
                Remark(Icons.Lock, Text(TextStyle.Body.Left.Wrapped, out var passText)).As(out var noPass))
            .Sized(0, 136);

        // The collectable reward has to stay last: it is stretched over the whole card and hides
        // the heading too, which is why it brings a heading of its own.
        var rewards = Card(
                Caption("leagues_daily_reward", TextStyle.Tag.Left).Spanning(Vector2.UnitY, Vector2.One, new(32, 20, 32, -52)),
                DailyReward("leagues_daily_taken", 1, out var ownAmount, out var ownTooltip).As(out var available),
                DailyReward("leagues_daily_elsewhere", 0.5f, out var otherAmount, out var otherTooltip).As(out var unavailable),
                WaitingReward(out var waitingAmount, out var rewardButton, out var collect).As(out var collectable))
            .Sized(0, 216);

        var play = new Button();
        var attack = Button(play, Tone.Attack, Icon(Icons.Attack, 72), Caption("leagues_play", TextStyle.Title.Outlined))
            .Sized(0, 112);

        // The parts are 344 + 136 + 216 + 112 = 808 high and the four gaps add 96, which makes
        // exactly the stage's 904. The spacer is left with nothing, so a part that grows must take
        // its height from another.
        var side = Column(24, Align.Top, choice, Spacer(), season, rewards, attack).Pinned(Align.Right).Sized(SideWidth, Stage.Y);
        // Exactly two bodies, the left one first, make FullScreen add the FoldingStage for tall
        // windows. With a third, the window would still build but no longer fold.
        var root = FullScreen("ui_text_leagues", out var parts, board, side);
        parts.Header.Holding(LeaguePlate(out var plate));
        return root.With(new LeaguesLayout
        {
            BackButton = parts.Close,
            LeagueItemsPlateLayout = plate,
            CarouselLayout = carousel,
            LeagueNameAvailable = yours,
            LeagueNameUnavailable = notYours,
            RewardTexts = [ownAmount, otherAmount, waitingAmount],
            RewardAvailable = available,
            RewardAvailableCollectable = collectable,
            RewardUnavailable = unavailable,
            NextLeagueProgressContainer = ahead,
            CurrentLeagueProgressContainer = running,
            CompleteLeagueProgressContainer = leftBehind,
            NotAvailableLeagueProgressContainer = waiting,
            NotAvailableLeagueToUserContainer = noPass,
            LeaguePassText = passText,
            CurrentLeagueTime = timeToEnd,
            CurrentLeagueProgress = seasonProgress,
            NotAvailableLeagueTime = timeToStart,
            NotAvailableLeagueProgress = breakProgress,
            PlayButton = play,
            CollectButton = collect,
            DailyRewardButton = rewardButton,
            DailyRewardTooltipButtons = [ownTooltip, otherTooltip],
            LeaguePlayersLayout = table,
            LeaguesBack = back,
            CurrentLeagueContainer = current,
            CompleteLeagueContainer = complete,
            CompleteLeagueIcon = conquered,
            NotAvailableLeagueContainer = between,
            LeagueLockedContainer = locked,
            NextLeagueRewardImage = chestImage,
        });
    }

    /// <summary>What stands in place of the table. The key has a "_title" and a "_text".</summary>
    private static UiObject Notice(UiObject picture, string key) =>
        Group(picture, Explanation(key).Pinned(Align.Center, 0, -288)).Pinned(Align.Center, 0, 96);

    /// <summary>
    /// This hides Kit's methods of the same name, so in this class they can be called only as
    /// Kit.Sign.
    /// </summary>
    private static UiObject Sign(Sprite icon, Color glow) =>
        Group(Shape(Skins.Glow, glow.WithAlpha(0.6f)).Sized(640, 640), Icon(icon, 256));

    private static UiObject ChestOnOffer(out TargetImage image)
    {
        // The text is a child of the preview, so the two move together. Its top is at -376 + 88 =
        // -288, just below the picture's edge at -280.
        var preview = ModelPreview().Sized(560, 560).Pinned(Align.Center, 0, 112);
        image = preview.Get<TargetImage>();
        return preview.Holding(Explanation("leagues_chest").Pinned(Align.Center, 0, -376));
    }

    /// <summary>
    /// Notice and the chest place this by its centre and count on the height of 176: under a
    /// notice, -288 + 88 = -200 is the lower edge of a 400 icon.
    /// </summary>
    private static UiObject Explanation(string key) => Column(12, Align.Top,
        Caption($"{key}_title", TextStyle.Title),
        Caption($"{key}_text", TextStyle.Body.Wrapped.In(Palette.Muted))).Sized(800, 176);

    /// <summary>
    /// Fitted reads the anchors and the size, so it comes last: the width of 0 follows the text,
    /// and the height stays 40.
    /// </summary>
    private static UiObject Ribbon(string key, Color color) => Shape(Skins.Pill, Palette.Ink)
        .AsRow(padding: new(24, 0)).Holding(Caption(key, TextStyle.Tag.In(color)))
        .Pinned(Align.Bottom).Sized(0, 40).Fitted();

    /// <summary>
    /// The line of 48, the gap of 12 and the bar of 24 make 84 of the card's 136.
    /// </summary>
    private static UiObject Countdown(string key, Color color, out Label time, out Slider progress) =>
        Column(12, Align.Center, Stat(Icons.Clock, key, out time), Gauge(color, out progress)).Stretched(new(32, 0));

    private static UiObject Remark(Sprite icon, string key) => Remark(icon, Caption(key, TextStyle.Body.Left.Wrapped));

    /// <summary>
    /// The text wraps in what the side column leaves it: 672 - 2 * 32 for the insets, - 64 for the
    /// icon, - 24 for the gap = 520.
    /// </summary>
    private static UiObject Remark(Sprite icon, UiObject text) =>
        Row(24, Align.Left, Icon(icon, 64), text.Flexible()).Stretched(new(32, 0));

    /// <summary>
    /// The alpha is set on the tile alone, so the note beside a dimmed reward stays at full
    /// strength.
    /// </summary>
    private static UiObject DailyReward(string noteKey, float alpha, out Label amount, out Button tooltip) => RewardRow(
        Reputation(Palette.Card.Lighter(0.06f), out amount).Pressable(out tooltip).With(new UiGroup { Alpha = alpha }),
        Caption(noteKey, TextStyle.Note.Left.Wrapped).Flexible());

    // It covers the row of the reward already taken.
    private static UiObject WaitingReward(out Label amount, out Button reward, out Button collect) => Surface(
            Skins.CardIn(Color.Lerp(Palette.Card, Palette.Go, 0.16f)),
            Caption("leagues_daily_ready", TextStyle.Tag.Left.In(Palette.Go.Lighter(0.4f)))
                .Spanning(Vector2.UnitY, Vector2.One, new(32, 20, 32, -52)),
            RewardRow(
                Reputation(Color.Lerp(Palette.Card, Palette.Go, 0.4f), out amount).Pressable(out reward),
                Spacer(),
                Button("leagues_collect", Tone.Go, out collect).Sized(296, ButtonHeight)))
        .Stretched();

    /// <summary>
    /// The top inset clears the heading, which ends at 52, and 216 - 64 - 24 = 128 is left for
    /// tiles of 120. The width is 608, of which the waiting reward uses 256 + 296 + 2 * 24 = 600,
    /// so a wider button hardly fits.
    /// </summary>
    private static UiObject RewardRow(params IEnumerable<SceneObject> cells) =>
        Row(24, Align.Left, cells).Stretched(new(32, 64, 32, 24));

    // The window gives a figure for the first item of the reward only.
    private static UiObject Reputation(Color color, out Label amount) => Surface(
            Skins.CardIn(color),
            Row(8, Align.Center, Icon(Icons.Reputation, 72), Text(TextStyle.Title.Outlined, out amount)).Sized(0, 72),
            Caption("leagues_daily_extras", TextStyle.Note.In(Palette.Text)))
        .AsColumn(0, Align.Center, new(8, 0, 8, 4)).Sized(256, 120);

    private static UiObject SeasonResults()
    {
        var crests = Group(
            Sunburst(Palette.Coins, 720, 0.75f).As(out var rays),
            Neighbour(-400, out var previous),
            Neighbour(400, out var next),
            Icon(null, 400, out var current).With(new PopIn(0.3f)),
            Text(TextStyle.Title.Outlined.At(56), out var name).Pinned(Align.Center, 0, -240).Sized(1000, 72));
        // Add gives back the component where With gives back the object; the results layout below
        // needs the component.
        var info = crests.Add(new LeaguesInfoLayout
        {
            PrevLeagueIcon = previous,
            CurrentLeagueIcon = current,
            NextLeagueIcon = next,
            LeagueNameText = [name],
        });

        var scores = Row(24, Align.Center,
            ScoreCard(Icons.League, "leagues_final_place", out var place),
            ScoreCard(Icons.Star, "leagues_stars_earned", out var stars),
            ScoreCard(Icons.Ticket, "leagues_tickets_used", out var tickets));

        // Measured from the centre, the title spans 368 to 464, the middle crest -72 to 328, the
        // name -148 to -76, the scores -340 to -188 and the closing hint -460 to -420. Check these
        // when one of them moves or grows.
        return Popup(out var close,
                crests.Pinned(Align.Center, 0, 128),
                Caption("ui_text_season_results", TextStyle.Display.Outlined.At(72)).Pinned(Align.Center, 0, 416).Sized(1400, 96),
                scores.Pinned(Align.Center, 0, -264).Sized(1000, 152))
            .With(new SoundSource(SoundNames.Unlock))
            .With(new LeagueSeasonResultsLayout
            {
                CloseBack = close,
                LeaguesInfoLayout = info,
                Rays = rays,
                PlaceText = place,
                StarsText = stars,
                TicketsText = tickets,
            });

        static UiObject Neighbour(float x, out Image image) =>
            Icon(null, 200, out image).Pinned(Align.Center, x).With(new UiGroup { Alpha = 0.45f });
    }

    private static UiObject BaseDefence()
    {
        // The empty groups widen the space round the stars to 8 + 16 + 8 = 32, while the first two
        // lines stay 8 apart. Capitals are off in a copy of the style, so the name keeps its own
        // letters and other titles are unaffected.
        var report = Column(8, Align.Center,
            Text(TextStyle.Display.Outlined with { Capitals = false }, out var name),
            Caption("leagues_raided_you", TextStyle.Body.At(36).In(Palette.Muted), out var firstLine),
            Group().Sized(0, 16),
            StarRow(128, out var stars),
            Group().Sized(0, 16),
            Text(TextStyle.Number.At(36).Wrapped, out var secondLine));
        name.RichText = false;

        var shield = Group(Sunburst(Palette.Select, 600), Icon(Icons.Defence, 256).With(new PopIn(0.3f)));

        return Popup(out var close, shield.Pinned(Align.Center, 0, 240), report.Pinned(Align.Center, 0, -120).Sized(1200, 400))
            .With(new SoundSource(SoundNames.Chime))
            .With(new LeaguesBaseDefenseLayout
            {
                CloseBack = close,
                PlayerNameText = name,
                FirstLineText = firstLine,
                SecondLineText = secondLine,
                Stars = stars,
            });
    }

    /// <summary>A tap anywhere closes it.</summary>
    private static UiObject Popup(out Button close, params IEnumerable<SceneObject> content)
    {
        var hint = Caption("leagues_click_to_close", TextStyle.Body.In(Palette.Muted)).Pinned(Align.Center, 0, -440);
        // The order matters. The dim layer has no opacity, yet its image still takes the pointer,
        // which makes it a button as large as the screen. The content lies over it and must not
        // block the pointer, or a tap on a card or a crest would not reach the button.
        return Layer(
            Surface(Skins.Backdrop).Stretched(),
            Dim(out close, opacity: 0),
            Layer(content).Holding(hint.Sized(800, 40)).With(new UiGroup { BlocksPointer = false }).With(new KeptReadable(1320)));
    }
}
