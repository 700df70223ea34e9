/*
 * Builds three full-screen windows for starting a battle: a raid paid with fuel, a league raid
 * paid with tickets, and the choice of another helicopter during a run of attempts. Each makes its
 * own Showroom for the left side and a briefing with action buttons for the right, then copies the
 * parts of both into its layout. The two raids go through RaidWindow, which adds what they share;
 * Switch calls FullScreen directly. The small helpers below set the sizes, so the windows line up
 * with one another.
 */
using Korvane.Meta.Windows.PreBattle;
using Korvane.Play.Windows;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The windows that send a helicopter off: a <see cref="Showroom"/>, a briefing and the attack button.</summary>
public static class PreBattleTemplates
{
    /// <summary>
    /// The side, the briefing, the actions and the large buttons all take this width, so they share
    /// their edges.
    /// </summary>
    private const float SideWidth = 544;
    /// <summary>
    /// Actions gets the rest of the stage's height, so raising this takes room from the buttons.
    /// </summary>
    private const float BriefingHeight = 680;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiPrebattleWindow, Raid);
        library.AddTemplate(ResourcesList.UiPrebattleLeagueWindow, LeagueRaid);
        library.AddTemplate(ResourcesList.UiSwitchHelicopterWindow, Switch);
        // The two helpers are registered from here, so a caller needs just this one call for the
        // windows and those that go with them.
        HelicopterInfoTemplates.Register(library);
        ConsumablesTemplates.Register(library);
    }

    private static UiObject Raid()
    {
        // A showroom's objects go into one window's tree, so each build makes a new one.
        var showroom = new Showroom();
        // The arrows float over the ends of the carousel instead of taking places in the row, so
        // the carousel keeps the full width.
        var difficulty = Row(
            Carousel(out var carousel, 140),
            IconButton(Icons.Left, Tone.Quiet, out var previous, 64).Pinned(Align.Left, 0, 28).Floating(),
            IconButton(Icons.Right, Tone.Quiet, out var next, 64).Pinned(Align.Right, 0, 28).Floating());
        // The out variables within the nested arguments are set while those arguments are
        // evaluated, before RaidWindow runs, so all are ready for the layout below.
        var window = RaidWindow("prebattle_title", showroom, out var parts, out var levelUp,
            Briefing(Section("prebattle_difficulty", difficulty), Supplies(out var slots), Rewards(out var rewards)),
            Actions(BuyFuelButton(out var buy), AttackButton(Icons.Fuel, out var attack)));
        // The plate is added afterwards because the header is known only once the window has been
        // built.
        parts.Header.Holding(CurrencyPlate(out var plate));

        // HelicopterImage is fetched from the model's object, which therefore has to carry a
        // TargetImage.
        return window.With(new PreBattleLayout
        {
            HelicopterScroll = showroom.Cards,
            HelicopterInfoPlateLayout = showroom.Plate,
            InfoButton = showroom.Info,
            ActiveTasksButton = showroom.Tasks,
            ActiveTasksCount = showroom.TaskCount,
            ActiveTasksNotif = showroom.TaskBadge,
            HelicopterImage = showroom.Model.Get<TargetImage>(),
            RotateArea = showroom.Floor,
            BackButton = parts.Close,
            LevelUpButton = levelUp,
            AttackButton = attack,
            BuyButton = buy,
            ConsumablesSlotsContainer = slots,
            RewardsLayout = rewards,
            ItemsPlateLayout = plate,
            DifficultySelectorLayout = carousel,
            PrevDifficultButton = previous,
            NextDifficultButton = next,
        });
    }

    private static UiObject LeagueRaid()
    {
        var showroom = new Showroom();
        var league = Column(0, Align.Center,
            Icon(Icons.League, 140, out var crest),
            Text(TextStyle.Heading, out var leagueName).Sized(0, 48));
        // The same frame as the raid, with the league's crest in place of the difficulty and
        // tickets in place of fuel. BuyButton here belongs to the button about missing tickets.
        var window = RaidWindow("prebattle_league_title", showroom, out var parts, out var levelUp,
            Briefing(Section("prebattle_league", league), Supplies(out var slots), Rewards(out var rewards)),
            Actions(
                SideButton("prebattle_no_tickets", Icons.Ticket, Tone.Select, out var buy),
                AttackButton(Icons.Ticket, out var attack)));
        parts.Header.Holding(LeaguePlate(out var plate));

        return window.With(new PreBattleLeagueLayout
        {
            HelicopterScroll = showroom.Cards,
            HelicopterInfoPlateLayout = showroom.Plate,
            InfoButton = showroom.Info,
            ActiveTasksButton = showroom.Tasks,
            ActiveTasksCount = showroom.TaskCount,
            ActiveTasksNotif = showroom.TaskBadge,
            HelicopterImage = showroom.Model.Get<TargetImage>(),
            RotateArea = showroom.Floor,
            BackButton = parts.Close,
            LevelUpButton = levelUp,
            AttackButton = attack,
            BuyButton = buy,
            ConsumablesSlotsContainer = slots,
            RewardsLayout = rewards,
            LeagueItemsPlateLayout = plate,
            LeagueIcon = crest,
            LeagueName = leagueName,
        });
    }

    private static UiObject Switch()
    {
        var showroom = new Showroom();
        // The go button comes in two forms, one that shows a price in fuel and this one without.
        // Both are built active and the layout exposes both, so the window's code picks the one
        // that applies.
        var free = new HierarchyButton();
        // This window has no level-up button and its layout takes no model image or rotate area,
        // which is why it does without RaidWindow.
        var window = FullScreen("switch_title", out var parts,
            showroom.Root,
            Side(
                Briefing(
                    Section("switch_attempts", Row(24, Align.Center,
                        Icon(Icons.Helicopter, 152),
                        Text(TextStyle.Display.At(144).Outlined, out var attempts)).Sized(0, 188)),
                    Caption("switch_hint", TextStyle.Body.Wrapped.In(Palette.Muted)),
                    Button("switch_leave", Tone.Danger, out var leave).Sized(0, 80)),
                Actions(
                    BuyFuelButton(out var buy),
                    AttackButton(Icons.Fuel, out var attack),
                    Button(free, Tone.Attack, Caption("ui_text_attack", TextStyle.Title.Outlined)).Sized(SideWidth, 112))));
        parts.Header.Holding(CurrencyPlate(out var plate));

        // There is no going back from here, only on or out. The cross keeps its room, or the plate would stand beside that of
        // a dialog.
        parts.Close.Enabled = false;
        // Disabling the button stops presses but would leave it in sight; the group makes it
        // transparent as well.
        parts.Close.Owner.With(new UiGroup { Alpha = 0 });

        return window.With(new SwitchHelicopterLayout
        {
            HelicopterScroll = showroom.Cards,
            HelicopterInfoPlateLayout = showroom.Plate,
            InfoButton = showroom.Info,
            ActiveTasksButton = showroom.Tasks,
            ActiveTasksCount = showroom.TaskCount,
            ActiveTasksNotif = showroom.TaskBadge,
            ItemsPlateLayout = plate,
            AttemptsValue = attempts,
            LeaveButton = leave,
            BuyButton = buy,
            GoButton = attack,
            GoButtonNoPrice = free,
        });
    }

    /// <summary>
    /// Adds the level-up button to the showroom and frames the whole. Briefing and actions arrive
    /// finished, since they are what differs between the two raids.
    /// </summary>
    private static UiObject RaidWindow(
        string titleKey, Showroom showroom, out WindowParts parts, out Button levelUp, UiObject briefing, UiObject actions)
    {
        // Sized replaces the 544 by 80 that SideButton gives. The button hangs from the floor's
        // top left, 152 down, to stand below the name plate that is pinned to the same corner.
        showroom.Floor.Holding(SideButton("prebattle_level_up", Icons.Upgrade, Tone.Select, out levelUp)
            .Sized(256, 72).Pinned(Align.TopLeft, 16, -152));
        var window = FullScreen(titleKey, out parts, showroom.Root, Side(briefing, actions));

        // Only a drag that meets no interface turns the model.
        parts.Backdrop.Owner.With(new UiGroup { BlocksPointer = false });
        return window;
    }

    /// <summary>
    /// Briefing pins itself to the top of this group and Actions to the bottom. Their heights add
    /// up to Stage.Y, so they meet without overlapping.
    /// </summary>
    private static UiObject Side(UiObject briefing, UiObject actions) =>
        Group(briefing, actions).Sized(SideWidth, Stage.Y).Pinned(Align.Right);

    /// <summary>
    /// The four spacers share the height that the three parts leave, which keeps each divider
    /// midway between its neighbours however tall they are.
    /// </summary>
    private static UiObject Briefing(UiObject first, UiObject second, UiObject third) =>
        Panel(first, Spacer(), Divider(), Spacer(), second, Spacer(), Divider(), Spacer(), third)
            .AsColumn(0, padding: new(24, 24, 24, 28)).Sized(SideWidth, BriefingHeight).Pinned(Align.TopRight);

    private static UiObject Section(string key, UiObject content) => Column(12, Align.Top, Caption(key, TextStyle.Tag), content);

    /// <summary>
    /// The row is empty until cells are added, and its fixed height keeps the briefing from
    /// shifting when they are.
    /// </summary>
    private static UiObject Supplies(out UiObject slots) =>
        Section("prebattle_consumables", Row(24, Align.Center).Sized(0, ConsumablesTemplates.CellSize).As(out slots));

    /// <summary>
    /// Buttons stack up from the bottom edge. The fullest case is Switch, with 80 + 112 + 112 and
    /// two gaps of 12, 328 in all, which has to fit into Stage.Y - 680.
    /// </summary>
    private static UiObject Actions(params IEnumerable<SceneObject> buttons) =>
        Column(12, Align.Bottom, buttons).Sized(SideWidth, Stage.Y - BriefingHeight).Pinned(Align.BottomRight);

    private static UiObject AttackButton(Sprite costIcon, out GoToBattleButtonLayout layout) =>
        GoToBattleButton("ui_text_attack", out layout, costIcon).Sized(SideWidth, 112).TutorialTarget();

    private static UiObject BuyFuelButton(out Button button) =>
        SideButton("prebattle_buy_fuel", Icons.Fuel, Tone.Premium, out button);

    /// <summary>
    /// The new button goes both to the caller and into the object, so they are the same instance.
    /// The width suits the side column; a caller can size the result again.
    /// </summary>
    private static UiObject SideButton(string key, Sprite icon, Tone tone, out Button button) =>
        Button(button = new(), tone, Icon(icon, 44), Caption(key, TextStyle.Button.At(30))).Sized(SideWidth, 80);

    /// <summary>
    /// Makes one card each for coins, experience and further rewards, and attaches the layout to
    /// the section that it returns, so the caller has it both ways.
    /// </summary>
    private static UiObject Rewards(out RewardsLayout layout)
    {
        // This image is both the component on the coin object and the layout's SoftImage, so a
        // change of colour through the layout shows on the coin.
        var coin = Tintable(Palette.Danger);
        coin.Sprite = Icons.Coin;
        // The card has a normal count and one in the lacking colour, next to each other and both
        // active as built. The border floats, so it frames the card instead of taking a place in
        // its row.
        var soft = Reward(
            out var softButton,
            new UiObject("Coin").Sized(48, 48).With(coin),
            Text(TextStyle.Number, out var softCount),
            Text(TextStyle.Number.In(Palette.Lacking), out var reducedCount),
            Shape(Skins.Frame(16, 3), Palette.Danger).Stretched().Floating().As(out var border));
        var experience = Reward(
            out var experienceButton, Icon(Icons.Experience, 48), Text(TextStyle.Number, out var experienceCount));
        var more = Reward(out var moreButton, Icon(Icons.Gift, 48), Text(TextStyle.Number, out var moreCount));
        var row = Row(12, Align.Center, soft, experience, more);

        layout = new()
        {
            HorizontalGroup = row,
            Soft = soft,
            SoftImage = coin,
            SoftCount = softCount,
            SoftUnabailableCount = reducedCount,
            SoftBorder = border,
            SoftButton = softButton,
            Experience = experience,
            ExperienceCount = experienceCount,
            ExperienceButton = experienceButton,
            MoreButton = moreButton,
            MoreCount = moreCount,
        };
        return Section("prebattle_rewards", row).With(layout);
    }

    /// <summary>
    /// The cards are flexible, so those in the row share its width between them. The whole card is
    /// the button, not just its icon.
    /// </summary>
    private static UiObject Reward(out Button button, params IEnumerable<SceneObject> content) =>
        Card(content).AsRow(8, padding: new(12, 0, 16, 0)).Sized(0, 72).Flexible().Pressable(out button);
}
