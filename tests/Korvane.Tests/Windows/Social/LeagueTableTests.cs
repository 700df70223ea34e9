/*
 * Tests the league table on its own: the view is built straight into the window container and fed
 * with made-up players through Show. Picture turns the list into a string, so zones, dividers and
 * the gap can be compared at a glance. The view remembers the last league and place in the
 * preferences, and a changed place makes the player's row fly from the old position to the new
 * one. Tests therefore call Show twice, or write the preferences first, to set up a move.
 */
using Korvane.Content.Interface;
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Tests.Windows;

public sealed class LeagueTableTests : SocialTest
{
    private readonly LeaguePlayersLayout _layout;
    private readonly LeaguePlayersView _table;

    public LeagueTableTests()
    {
        UserLeagueService.Instance.LeagueConfigId = "silver";
        Game.Ui.WindowsContainer.Holding(LeagueTableTemplates.Table(out _layout).Sized(LeagueTableTemplates.Width, Kit.Stage.Y));
        _table = new(_layout);
    }

    /// <summary>The list from the top: each row's zone as a letter (a capital for the player), dividers and the gap.</summary>
    private string Picture => string.Concat(_layout.PlayersContainer.Children.Where(child => child.Active).Select(Symbol));

    /// <summary>
    /// Null whenever no move is in progress, which the tests use to tell when the row has landed.
    /// </summary>
    private LeaguePlayerInfoLayout? FlyingRow => _layout.FlyPlayerContainer.FindInChildren<LeaguePlayerInfoLayout>();

    /// <summary>
    /// With 10 players, 3 promoted and 2 relegated, rows 0 to 2 are green, 3 to 7 yellow and 8 to 9
    /// red. When the zones overlap, as with 3 and 3 of 4, promotion decides the colour, while the
    /// red divider still stands before row 1.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 10, 4, "ggg^yYyyyvrr")]
    [InlineData(0, 0, 3, 0, "Yyy")]
    [InlineData(2, 2, 4, 3, "gg^rR")]
    [InlineData(3, 3, 4, -1, "gvgg^r")]
    [InlineData(3, 2, 0, -1, "")]
    public void Zones_and_dividers_follow_the_leagues_counts(int promoted, int relegated, int count, int own, string picture)
    {
        Show(own, count, promoted, relegated);

        Assert.Equal(picture, Picture);
        Assert.Null(FlyingRow);
        // A player missing from the table (own is -1) is stored as place 0. The default of -1
        // would reveal that nothing was stored.
        Assert.Equal(Math.Max(own, 0), Preferences.GetInt(LeaguePlayersView.LastPlayerPlaceKey, -1));
    }

    [Theory]
    [InlineData(19, 0, "gg^yyyyyyyyyyyyyyyvrr_", "Ggg^yyyyyyyyyyyyyyyvrr")]
    [InlineData(0, 19, "_ggg^yyyyyyyyyyyyyyyvr", "ggg^yyyyyyyyyyyyyyyvrR")]
    public void The_players_row_flies_from_its_old_place_and_takes_the_new_zones_colour(
        int from, int to, string during, string after)
    {
        Show(from);
        AssertOwnRowInView();
        // Taken before the second Show, since the flying row must set out in the colour of the
        // zone it leaves.
        var oldZone = Picture.Single(char.IsUpper);
        Show(to);

        // During the flight the other rows already have their new zones and a gap marks the old
        // place. The flying row shows the new place number from the start.
        var flying = Assert.IsType<LeaguePlayerInfoLayout>(FlyingRow);
        var gap = _layout.PlayersContainer.Children.Single(child => Symbol(child) == "_");
        Assert.Equal((during, $"{oldZone}", $"{to + 1}"), (Picture, Symbol(flying.Owner), flying.Place.Text));
        Assert.Equal(gap.Position.Y, flying.Owner.Position.Y, 0.5f);
        Assert.False(_layout.ScrollRect.Enabled);

        var (landing, faded) = (0f, 0f);
        // Steps frame by frame and keeps the last position and colour strength seen before the row
        // disappears, as they cannot be read afterwards.
        for (; FlyingRow is not null; Game.Step())
            (landing, faded) = (flying.Owner.Position.Y, (to == 0 ? flying.GreenBackImage : flying.RedBackImage).Color.A);

        Game.Step(2);
        Assert.Equal(after, Picture);
        Assert.InRange(faded, 0.7f, 1);
        var row = AssertOwnRowInView();
        Assert.Equal(row.Center.Y, landing, row.Height * 0.6f);
        Assert.True(_layout.ScrollRect.Enabled);
    }

    /// <summary>
    /// The three cases are the same place, another league, and a stored place of 20 where 20 rows
    /// end at index 19.
    /// </summary>
    [Theory]
    [InlineData("silver", 15)]
    [InlineData("bronze", 2)]
    [InlineData("silver", 20)]
    public void The_same_place_another_league_or_a_place_that_the_table_lacks_shows_the_row_at_once(string league, int stored)
    {
        Preferences.SetString(LeaguePlayersView.LastLeagueIdKey, league);
        Preferences.SetInt(LeaguePlayersView.LastPlayerPlaceKey, stored);

        Show(own: 15);

        Assert.Null(FlyingRow);
        AssertOwnRowInView();
        Assert.Equal(
            ("silver", 15),
            (Preferences.GetString(LeaguePlayersView.LastLeagueIdKey), Preferences.GetInt(LeaguePlayersView.LastPlayerPlaceKey)));
    }

    /// <summary>
    /// The seconds fall within the move, so the repeated answer has to cut it off.
    /// </summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(1.9f)]
    public void An_answer_during_the_move_ends_it(float seconds)
    {
        Show(own: 12);
        Show(own: 1);
        Game.Wait(seconds);

        Show(own: 1);
        Assert.Null(FlyingRow);
        var rest = AssertOwnRowInView();
        // Gives anything left over from the cancelled move time to disturb the row, which must
        // stay exactly where it was.
        Game.Wait(3);

        Assert.Equal("gGg^yyyyyyyyyyyyyyyvrr", Picture);
        Assert.Equal(rest, AssertOwnRowInView());
        Assert.True(_layout.ScrollRect.Enabled && _layout.VerticalLayoutGroup.Enabled);
    }

    private static string Symbol(SceneObject child)
    {
        if (child.Find<LeaguePlayerInfoLayout>() is { } row)
        {
            var zone = row.GreenBack.Active ? "g" : row.RedBack.Active ? "r" : "y";
            return row.Name.Text == "me" ? zone.ToUpperInvariant() : zone;
        }

        // Children with other keys add nothing to the picture.
        return child.Get<Resource>().Key switch
        {
            ResourcesList.UiLeagueDividerGreen => "^",
            ResourcesList.UiLeagueDividerRed => "v",
            ResourcesList.UiLeaguePlayerBlankFake => "_",
            _ => "",
        };
    }

    private void Show(int own, int count = 20, int promoted = 3, int relegated = 2)
    {
        // Each player carries the same place of 77, so the number on a row can only come from its
        // position in the list.
        var players = Enumerable.Range(0, count).Select(index => index == own
            ? new LeaguePlayerParameters(PlayerStateService.Instance.PlayerId, "me", 100, Place: 77, 5, 0)
            : new LeaguePlayerParameters($"rival-{index}", "rival", 100, Place: 77, 5, 0));
        var league = new JsonObject
        {
            ["id"] = "silver",
            ["upgrade_players_count"] = promoted,
            ["downgrade_players_count"] = relegated,
        };
        _table.SetData(new("silver", 1, [.. players]), LeagueParameters.Parse(league));
    }

    private Rect AssertOwnRowInView()
    {
        var row = ((UiObject)Game.All<LeaguePlayerInfoLayout>().Single(row => row.Name.Text == "me").Owner).ScreenRect;
        // At least 90 percent of the row's height must be inside the viewport. The upper bound
        // allows for rounding.
        Assert.InRange(row.Intersect(_layout.ScrollRect.Viewport.ScreenRect).Height / row.Height, 0.9f, 1.01f);
        return row;
    }
}
