/*
 * Lays out the perk tree on fixed coordinates and gathers its parts into a PerkTreeLayout. Build
 * makes the level bars, then three branches, then the mastery plate, and stacks them in that
 * order, so the lines rising from the bars pass behind the rows. ColumnX is the shared measure:
 * slots, connectors and level bars take their horizontal places from it, which keeps a level's
 * disc under its column of slots. Positions count from the panel's left and top edges, with y
 * negative downwards, and children of a branch subtract Margin because their row starts there. The
 * mastery plate alone is pinned to the bottom.
 */
using Korvane.Meta.Windows.Hangar;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>
/// The perk tree as a table: a row for each branch, and a column of slots over each level at which slots open. It is placed
/// by hand, from the panel's top left corner, because the game sets the chests on the bars before any layout has run.
/// </summary>
internal static class PerkTreeTemplate
{
    public const float Width = 856;

    private const int BranchCount = 3;
    private const int SlotCount = 4;
    private const float Margin = 24;
    /// <summary>
    /// The emblem must be centred here: its row starts at 24, it is inset by 12 and is 128 wide, so
    /// its middle is 24 + 12 + 64 = 100.
    /// </summary>
    private const float EmblemX = 100;
    private const float SlotPitch = 160;
    private const float BranchTop = 104;
    private const float BranchHeight = 176;
    /// <summary>
    /// With rows 176 high this leaves gaps of 8. The rows start at 104, 288 and 472, and the last
    /// ends at 648, above the bars.
    /// </summary>
    private const float BranchPitch = 184;
    private const float BarsY = 708;

    /// <summary>How far a branch's line runs above the middle of its row, which leaves room for the prices.</summary>
    private const float LineRise = 18;

    /// <param name="level">The label for the helicopter's level, wherever the window has it.</param>
    /// <param name="layout">The layout on the built object.</param>
    public static UiObject Build(Label level, out PerkTreeLayout layout)
    {
        var bars = LevelBars(level);
        PerkBranchLayout[] branches = [.. Enumerable.Range(0, BranchCount).Select(Branch)];
        var mastery = Mastery();
        layout = new() { Branches = branches, ExperienceBarsLayout = bars, extraBonusLayout = mastery };
        return Layer([bars.Owner, .. branches.Select(branch => branch.Owner), mastery.Owner]).Named("PerkTree").With(layout);
    }

    /// <summary>The middle of a column; column -1 holds the emblems.</summary>
    private static float ColumnX(int column) => EmblemX + (column + 1) * SlotPitch;

    private static PerkBranchLayout Branch(int row)
    {
        // Connectors and slots are arrays because each is read twice, for the children and for the
        // layout. Lazy sequences would build a second set that the layout does not know.
        BetweenerLayout[] connectors = [.. Enumerable.Range(0, SlotCount).Select(Connector)];
        PerkSlotLayout[] slots = [.. Enumerable.Range(0, SlotCount).Select(Slot)];
        var emblem = Surface(Skins.Rounded(16)).Sized(128, BranchHeight - 24).Pinned(Align.Left, 12)
            .Holding(
                Shape(Skins.Glow, Palette.Select.WithAlpha(0.5f)).Sized(150, 150),
                Icon(null, 96, out var icon))
            .Pressable(out var info);
        emblem.Get<Image>().Color = Palette.Ink;
        // Connectors come first among the children, so the emblem and the slots cover their ends.
        return Shape(Skins.Rounded(20), Palette.Line.WithAlpha(0.26f))
            .Sized(Width - 2 * Margin, BranchHeight).Pinned(Align.TopLeft, Margin, -BranchTop - row * BranchPitch)
            .Holding([.. connectors.Select(connector => connector.Owner), emblem, .. slots.Select(slot => slot.Owner)])
            .Add(new PerkBranchLayout { Slots = slots, Betweeners = connectors, BranchIcon = icon, BranchInfoButton = info });
    }

    private static PerkSlotLayout Slot(int column)
    {
        const float size = PerkItemTemplates.Size;
        // Turns the column's middle into a left edge within the row: for column 0, 260 - 24 - 56 =
        // 180.
        return Group(Shape(Skins.Ring, Palette.Line).Stretched().As(out var fake))
            .Sized(size, size).Pinned(Align.Left, ColumnX(column) - Margin - size / 2, LineRise)
            .TutorialTarget()
            .Add(new PerkSlotLayout { Fake = fake });
    }

    /// <summary>
    /// Runs from the middle of the previous column to the middle of this one, so connector 0 starts
    /// at the emblem. The unlocked line is 8 thick and the locked one 4, so the first hides the
    /// second when both are on.
    /// </summary>
    private static BetweenerLayout Connector(int column) => Shape(null, Palette.Ink)
        .Sized(SlotPitch, 16).Pinned(Align.Left, ColumnX(column - 1) - Margin, LineRise)
        .Holding(
            Shape(null, Palette.Line).Stretched(new(0, 6)).As(out var locked),
            Shape(null, Palette.Select.Lighter(0.25f)).Stretched(new(0, 4)).As(out var unlocked))
        .Add(new BetweenerLayout { Locked = locked, Unlocked = unlocked });

    private static ExperienceBarsLayout LevelBars(Label level)
    {
        const float start = 128;
        const float end = Width - Margin - 8;
        float[] ends = [.. Enumerable.Range(0, SlotCount).Select(ColumnX), end];
        // Pairs each end with the one before it: 128 to 260, 260 to 420, 420 to 580, 580 to 740
        // and 740 to 824. Prepending leaves one start too many, and Zip drops it.
        ExperienceBarLayout[] bars = [.. ends.Prepend(start).Zip(ends, LevelBar)];

        // From the right, so that each level's disc lies over the start of the next bar.
        return Layer(
            [
                Caption("hangar_level", TextStyle.Tag.Left).Sized(88, 32).Pinned(Align.TopLeft, Margin + 12, 16 - BarsY),
                Shape(Skins.Pill, Palette.Ink).Sized(end - start + 8, 24).Pinned(Align.TopLeft, start - 4, 12 - BarsY),
                .. bars.Reverse().Select(bar => bar.Owner),
                Layer().Named("Chests").As(out var chests),
            ])
            .Add(new ExperienceBarsLayout { ExperienceBarLayout = bars, LevelValueHelicopter = level, Chests = chests });
    }

    private static ExperienceBarLayout LevelBar(float from, float to)
    {
        // Starts at the lower edge of the bar, at 716, and is 708 - 104 - 88 = 516 high. It thus
        // ends at 200, behind the slot of the first row, which spans from 118 to 230.
        var line = Shape(null, Palette.Line.WithAlpha(0.6f)).Sized(2, BarsY - BranchTop - BranchHeight / 2);
        var fill = Shape(Skins.Gloss, Palette.Coins, out var image).Stretched();
        image.FillMode = FillMode.Horizontal;
        var mark = Group(
                LevelDisc(Palette.Coins, Palette.Ink, out var onReached).As(out var reached),
                LevelDisc(Palette.Line, Palette.Text, out var onAhead).As(out var ahead))
            .Pinned(Align.Right)
            .Add(new LevelRequiredLayout { Level = [onReached, onAhead], LevelReceived = reached, LevelNotReceived = ahead });
        var begun = Shape(Skins.Gloss, Palette.Coins).Sized(16, 16).Pinned(Align.Left);

        return Group(line.Pinned(Align.BottomRight, 1), begun, fill, mark.Owner)
            .Sized(to - from, 16).Pinned(Align.TopLeft, from, 8 - BarsY)
            .With(new Slider { Fill = fill }, out var slider)
            .Add(new ExperienceBarLayout { Slider = slider, Line = line, LevelRequiredLayout = mark, ServiceObject = begun });
    }

    private static UiObject LevelDisc(Color face, Color digits, out Label level) => Shape(Skins.Disc, Palette.Ink).Sized(52, 52)
        .Holding(Shape(Skins.Gloss, face).Stretched(4), Text(TextStyle.Heading.At(28).In(digits), out level).Stretched());

    private static ExtraBonusLayout Mastery() =>
        Group(MasteryLook(activated: false, out var inactive), MasteryLook(activated: true, out var activated))
            .Sized(Width - 2 * Margin, 112).Pinned(Align.Bottom, 0, Margin)
            .Pressable(out var button)
            .Add(new ExtraBonusLayout { Inactive = inactive, Activated = activated, Button = button });

    private static UiObject MasteryLook(bool activated, out MasteryStateLayout layout)
    {
        var accent = activated ? Palette.Coins : Palette.Text;
        var note = TextStyle.Note.Left.In(activated ? Palette.Text : Palette.Muted);
        return Surface(activated ? Skins.CardIn(Color.Hex(0x6B5218)) : Skins.Card,
                Icon(null, 88, out var icon),
                Column(0, Align.Left,
                        Caption("hangar_mastery", TextStyle.Heading.Left.In(accent)),
                        Caption(activated ? "hangar_mastery_earned" : "hangar_mastery_hint", note))
                    .Flexible(),
                Text(TextStyle.Number.At(40).In(accent), out var value))
            .AsRow(24, Align.Left, new(32, 0, 32, 0)).Stretched()
            .With(new MasteryStateLayout { Value = value, Icon = icon }, out layout);
    }
}
