/*
 * Builds the table of a league's players and registers the rows that go in it: player rows, blanks
 * and the two borders between zones. Headings and player rows are both RowWidth wide and take
 * their columns from Cells, so a change there moves them together. No row is placed here: Table
 * hands out a LeaguePlayersLayout that holds the container for them, and each player row carries a
 * LeaguePlayerInfoLayout with its own labels and backs.
 */
using Korvane.Meta.Windows.Leagues;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The league table and its rows. Rows bring their own gaps, so that a mark of no height takes no room.</summary>
public static class LeagueTableTemplates
{
    public const float Width = 1136;

    /// <summary>
    /// The list has 1136 - 2 * 24 = 1088 between its side insets, so a row of 1072 fits with 16 to
    /// spare.
    /// </summary>
    private const float RowWidth = Width - 64;
    private const float RowHeight = 72;
    private const float HeadingHeight = 56;

    /// <summary>
    /// A row of 72 shows a plate of 64, and two rows in the list, which has no spacing, stand 8
    /// apart.
    /// </summary>
    private static readonly Insets RowMargin = new(0, 4);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiLeaguePlayerMe, () => Player(own: true));
        library.AddTemplate(ResourcesList.UiLeaguePlayerNotMe, () => Player(own: false));
        library.AddTemplate(ResourcesList.UiLeaguePlayerBlankFake,
            () => Group(Shape(Skins.Frame(16, 2), Palette.Line).Stretched(RowMargin)).Sized(RowWidth, RowHeight));
        library.AddTemplate(ResourcesList.UiLeaguePlayerBlankZeroFake, () => Group().Sized(RowWidth, 0));
        library.AddTemplate(ResourcesList.UiLeagueDividerGreen, () => Border("leagues_promotion", Palette.Go, arrowAngle: 180));
        library.AddTemplate(ResourcesList.UiLeagueDividerRed, () => Border("leagues_relegation", Palette.Danger, arrowAngle: 0));
    }

    public static UiObject Table(out LeaguePlayersLayout layout)
    {
        // The game scrolls to a row's share of the whole height; the padding keeps the first and the last in view.
        var list = VerticalList(out var scroll, gap: 0, padding: new(0, 30)).Stretched(new(24, HeadingHeight, 24, 4));
        var headings = Cells(
            Caption("leagues_place", TextStyle.Tag),
            Caption("leagues_commander", TextStyle.Tag.Left),
            Caption("leagues_defence", TextStyle.Tag.Left),
            Caption("leagues_stars", TextStyle.Tag.Left));

        // It is added after the list and beside it, so what is put in it lies over the rows and
        // does not scroll with them.
        var flying = Layer();
        layout = new()
        {
            PlayersContainer = scroll.Content,
            FlyPlayerContainer = flying,
            VerticalLayoutGroup = scroll.Content.Get<ColumnLayout>(),
            ScrollRect = scroll,
        };
        return Well(
                headings.Pinned(Align.Top).Sized(RowWidth, HeadingHeight),
                Divider().Pinned(Align.Top, 0, -HeadingHeight + 2).Sized(RowWidth, 2),
                list,
                flying)
            .With(layout);
    }

    private static UiObject Player(bool own)
    {
        var (nameStyle, strength) = own ? (TextStyle.Number, 0.55f) : (TextStyle.Body, 0.2f);
        var cells = Cells(
            Shape(Skins.Rounded(12), Palette.Ink.WithAlpha(0.55f)).Sized(0, 48)
                .Holding(Text(TextStyle.Strong, out var place).Stretched()),
            Text(nameStyle.Left, out var name),
            Figure(Icons.Defence, TextStyle.Strong.In(own ? Palette.Text : Palette.Muted), out var defence),
            Figure(Icons.Star, TextStyle.Number, out var stars));
        // A name is shown letter for letter; markup typed in it would otherwise change how the row
        // looks.
        name.RichText = false;

        // The three backs fill the same place and nothing here turns one off; red, the last, lies
        // on top. The layout gets each of them both as an object and as an image.
        return Group(Back(Palette.Go, out var green), Back(Palette.Coins, out var yellow), Back(Palette.Danger, out var red))
            .Holding(own ? [Shape(Skins.Frame(16, 4), Palette.Text).Stretched(RowMargin)] : [])
            .Holding(cells.Stretched())
            .Sized(RowWidth, RowHeight)
            .With(new LeaguePlayerInfoLayout
            {
                Place = place,
                Name = name,
                leagueDefencePower = defence,
                Stars = stars,
                GreenBack = green.Owner,
                YellowBack = yellow.Owner,
                RedBack = red.Owner,
                GreenBackImage = green,
                YellowBackImage = yellow,
                RedBackImage = red,
            });

        UiObject Back(Color zone, out Image image) =>
            Shape(Skins.CardIn(Color.Lerp(Palette.Panel, zone, strength)), Color.White, out image).Stretched(RowMargin)
                .Holding(Shape(Skins.Pill, zone).Sized(6, 36).Pinned(Align.Left, 12));
    }

    /// <summary>
    /// Of a row's 1072, padding takes 46, gaps 72 and the fixed columns 80 + 208 + 128 = 416, which
    /// leaves 538 for the name. The name has to come with a width of 0, or Flexible gives it no
    /// share. The place keeps its height, which is 48 for the plate in a player's row.
    /// </summary>
    private static UiObject Cells(UiObject place, UiObject name, UiObject defence, UiObject stars) =>
        Group(place.Sized(80, place.SizeDelta.Y), name.Flexible(), defence.Sized(208, 0), stars.Sized(128, 0))
            .AsRow(24, padding: new(30, 0, 16, 0));

    private static UiObject Figure(Sprite icon, TextStyle style, out Label value) =>
        Row(10, Align.Left, Icon(icon, 40), Text(style.Left, out value));

    private static UiObject Border(string key, Color color, float arrowAngle)
    {
        var light = color.Lighter(0.25f);
        return Row(12, Align.Center, Rule(), Arrow(), Caption(key, TextStyle.Tag.In(light)), Arrow(), Rule()).Sized(RowWidth, 48);

        // Sized has to come before Flexible, which reads the size: the width of 0 gets a share of
        // the room, and the height stays 4.
        UiObject Rule() => Shape(Skins.Pill, color).Sized(0, 4).Flexible();

        UiObject Arrow() => Shape(Icons.Down, light).Sized(24, 24).Turned(0, 0, arrowAngle);
    }
}
