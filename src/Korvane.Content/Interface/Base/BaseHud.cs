/*
 * Builds the base's HUD as one tree and hands its parts to the layouts that the game's views work
 * with. Register files the tree as a template and lets TowerPanel and HudNotices add their own.
 * Hud makes the buttons first, places them in layers, and then fills a MetaHudLayout from the out
 * variables gathered on the way. PlayerPlate, Builders and Alarm each return a finished piece with
 * its own layout or animator, and HudButton ties a button to its count.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Meta.Windows.Hud;

namespace Korvane.Content.Interface;

/// <summary>The base's HUD. It keeps to the corners, and leaves the middle of the screen to the island.</summary>
public static class BaseHud
{
    private const float Edge = 40;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(MetaHudView.PrefabPath, Hud);
        TowerPanel.Register(library);
        HudNotices.Register(library);
    }

    /// <summary>
    /// The health bars and bubbles come before the panels in the final layer and outside them, so
    /// hiding the panels leaves them in place.
    /// </summary>
    private static UiObject Hud()
    {
        var tasks = SideButton(Icons.Tasks, "ui_text_tasks");
        var shop = SideButton(Icons.Shop, "ui_text_shop");
        var mail = SideButton(Icons.Mail, "ui_text_mail");
        var league = SideButton(Icons.League, "ui_text_leagues");
        // The timer hangs on the league button and moves with it, but is also handed over as
        // LeagueTimeObject, so it can be hidden by itself.
        var leagueTimer = Kit.TimeTag(out var leagueTime).Pinned(Align.Top, 0, 46);
        league.Root.Holding(leagueTimer);

        // The tile's own out button is discarded because HudButton finds it on the root. The
        // attack tile has no count, so it does without HudButton and has to call TutorialTarget
        // itself.
        var hangar = new HudButton(Kit.Tile(Icons.Helicopter, "ui_text_hangar", Tone.Select, out _, 160));
        var attackTile = Kit.Tile(Icons.Attack, "ui_text_attack", Tone.Attack, out var attack, 208).TutorialTarget();

        // The bottom right offsets add up from the edge. The attack tile is 208 wide, and a gap of
        // 20 puts the hangar at 228; its 160 and another 20 put the league at 408. Changing a
        // tile's size means changing the offsets to its left.
        var main = FadingIn(Kit.Layer(
            Kit.Column(24, Align.TopLeft).Pinned(Align.TopLeft, Edge, -184).Fitted().As(out var offers),
            Kit.Row(20, Align.BottomLeft, tasks.Root, shop.Root, mail.Root).Pinned(Align.BottomLeft, Edge, Edge).Fitted(),
            league.Root.Pinned(Align.BottomRight, -Edge - 408, Edge),
            hangar.Root.Pinned(Align.BottomRight, -Edge - 228, Edge),
            attackTile.Pinned(Align.BottomRight, -Edge, Edge))
            .With(new KeptReadable(1200)));

        // The plate and the currencies share a layer so that the layout can treat them as one
        // thing, its UpObject.
        var top = Kit.Layer(PlayerPlate(out var player).Pinned(Align.TopLeft, Edge, -24), Kit.CornerCurrencyPlate(out var plate));

        // Some offsets depend on neighbours: the ticket card starts at 448, which is the player
        // plate's 432 and a gap of 16, and the notices keep 160 from the right to clear the
        // builders' 88 beside the edge of 40. The main and tower panels each fade in, since they
        // take each other's place.
        var panels = Kit.Layer(
            Alarm(out var vignette, out var vignetteAnimator),
            top,
            Builders(out var builders).Pinned(Align.TopRight, -Edge, -136),
            Kit.IconButton(Icons.Settings, Tone.Quiet, out var settings, 72).Pinned(Align.TopRight, -Edge, -20),
            main,
            Kit.Readable(FadingIn(TowerPanel.Build(out var towerPanel))),
            Kit.Column(12, Align.TopRight).Pinned(Align.TopRight, -160, -136).Fitted().As(out var notices),
            HudNotices.ExtraTickets(out var extraTickets).Pinned(Align.TopLeft, Edge + 448, -24),
            Kit.Text(TextStyle.Note.Outlined, out var version).Pinned(Align.Bottom, 0, 8).Sized(320, 32),
            Kit.Group().Pinned(Align.Top).Sized(96, 96).With(new Button(), out var cheat));
        // Both layers start empty and go to the layout as containers, to be filled while the game
        // runs. NameLayer takes the panels, so they must be built before it.
        var healthBars = Kit.Layer().Named("HealthBars");
        var bubbles = Kit.ReadableLayer().Named("Bubbles").With(new UiGroup(), out var look).With(new NameLayer(panels, look));

        // A window hides the panels. What floats over the base stays, or all of it would spring up again afterwards.
        return Kit.Layer(healthBars, bubbles, panels.With(new MetaHudLayout
        {
            UpObject = top,
            LeftObject = offers,
            AttackButton = attack,
            HangarButton = hangar.Button,
            HangarNotificationObject = hangar.Badge,
            HangarNotificationText = hangar.Count,
            TasksButton = tasks.Button,
            TasksNotificationObject = tasks.Badge,
            TasksNotificationText = tasks.Count,
            SpecialOffers = offers,
            UserInfoLayout = player,
            ItemsPlateLayout = plate,
            NotificationExtraTicketsLayout = extraTickets,
            BuilderUiLayout = builders,
            SettingsButton = settings,
            ShopButton = shop.Button,
            ShopCounterObject = shop.Badge,
            ShopCounterValueText = shop.Count,
            MailButton = mail.Button,
            MainCounterObject = mail.Badge,
            MailCounterValueText = mail.Count,
            LeagueButton = league.Button,
            LeagueCounterObject = league.Badge,
            LeagueCounterValueText = league.Count,
            LeagueTimeObject = leagueTimer,
            LeagueTime = leagueTime,
            NotificationLayout = notices.Get<ColumnLayout>(),
            VersionText = version,
            TowerPanel = towerPanel,
            MainPanel = main,
            TimingContainer = bubbles,
            HealthBarsContainer = healthBars,
            VignetteBlood = vignette,
            VignetteBloodAnimator = vignetteAnimator,
            CheatButton = cheat,
        }));
    }

    // For panels that take turns: the old one fades away by itself, over a new one that would else be there in one frame.
    private static UiObject FadingIn(UiObject panel) => panel.With(new UiGroup(), out var look)
        .With(new ClipPlayer(new Clip().Alpha(look, (0, 0), (0.1f, 1))));

    /// <summary>A lesser button: a picture that stands out of a small glass plate.</summary>
    private static HudButton SideButton(Sprite icon, string key) => new(Kit.Group(
            Kit.Glass().Stretched(new(0, 24, 0, 0)),
            Kit.Icon(icon, 92).Pinned(Align.Top),
            Kit.Caption(key, TextStyle.Button.At(22)).Pinned(Align.Bottom, 0, 8).Sized(124, 32))
        .Sized(132, 136).Pressable(out _));

    /// <summary>
    /// The glass starts at 72, under the 112 wide portrait. The name is inset by 60 more and so
    /// begins at 132, 20 clear of the picture. The gauge begins at 144, just where the level badge,
    /// 60 wide from 84, ends.
    /// </summary>
    private static UiObject PlayerPlate(out UserInfoLayout layout)
    {
        var plate = Kit.Group(
                Kit.Glass(
                        Kit.Text(TextStyle.Strong.Left, out var name).Spanning(Vector2.UnitY, Vector2.One, new(60, 8, 16, -44)),
                        Kit.Gauge(Palette.Select, out var progress, 20)
                            .Spanning(Vector2.Zero, Vector2.UnitX, new(72, -34, 20, 14)))
                    .Stretched(new(72, 4, 0, 20)),
                Kit.Portrait(AvatarAssets.Default, 112, out var avatar).Pinned(Align.Left),
                Kit.PlayerLevel(60, out var level).Pinned(Align.BottomLeft, 84, 4))
            .Sized(432, 112).With(new Button(), out var profile);
        // A name is shown as it is written, so markup in it does not change the look of the label.
        name.RichText = false;
        name.MinFontSize = 14; // for a name of nothing but wide letters
        layout = new()
        {
            ProfileButton = profile,
            AvatarImage = avatar,
            NameText = name,
            LevelValueText = level,
            LevelProgress = progress,
        };
        return plate.With(layout);
    }

    /// <summary>
    /// The two buttons fill the same 88 square, one for a free builder and one for finished work,
    /// and the layout gets both to switch between. The tick is held by the second, so it comes and
    /// goes with it. The count sits on a badge above either.
    /// </summary>
    private static UiObject Builders(out BuilderUiLayout layout)
    {
        var tick = Kit.Icon(Icons.Check, 40).Pinned(Align.BottomLeft, -10, -6);
        var indicator = Kit.Group(
            Kit.Glass(Kit.Icon(Icons.Builder, 64)).Stretched().Pressable(out var free),
            Kit.IconButton(Icons.Builder, Tone.Go, out var done, 88).Holding(tick),
            Kit.Badge(out var count).As(out var badge));
        layout = new() { BuilderAvailable = free, BuilderComplete = done, NotificationObject = badge, NotificationText = count };
        return indicator.Sized(88, 88).With(layout);
    }

    /// <summary>The red pulse at the edges of the screen while the base is being put up.</summary>
    private static UiObject Alarm(out UiObject vignette, out Animator animator)
    {
        // It starts inactive, and only the clips switch it on. Until then it costs no drawing and
        // covers nothing.
        vignette = Kit.Shape(Skins.Vignette, Palette.Danger, out var image).Stretched().Inactive();
        // Show begins and ends at an alpha of 0.3, so its loop of 1.2 seconds has no jump. Hide
        // starts at 0.4, within the range of the pulse, and switches the vignette off at 0.5
        // seconds, just as it has faded to nothing.
        animator = new(
            new Clip("Off"),
            new Clip("Show") { Loops = true }.Active(vignette, (0, true)).Alpha(image, (0, 0.3f), (0.6f, 0.55f), (1.2f, 0.3f)),
            new Clip("Hide").Active(vignette, (0, true), (0.5f, false)).Alpha(image, (0, 0.4f), (0.5f, 0)));
        return Kit.Layer(vignette).With(animator);
    }

    /// <summary>A button with a count on its corner, which the tutorial can point at.</summary>
    private sealed class HudButton
    {
        /// <summary>
        /// The root must already carry a Button, as Kit.Tile and Pressable give it, because the
        /// Button property looks it up there. The badge starts inactive, so no empty count is seen
        /// before the first value arrives.
        /// </summary>
        public HudButton(UiObject root)
        {
            Badge = Kit.Badge(out var count).Inactive();
            Root = root.Holding(Badge).TutorialTarget();
            Count = count;
        }

        public UiObject Root { get; }

        public Button Button => Root.Get<Button>();

        public UiObject Badge { get; }

        public Label Count { get; }
    }
}
