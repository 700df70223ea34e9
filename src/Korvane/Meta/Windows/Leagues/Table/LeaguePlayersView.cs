/*
 * Builds the table from a bucket and animates the player's row when its place has changed since
 * the last showing. SetData clears the old table, adds rows, dividers and marks, and then either
 * starts the move or scrolls straight to the player. The move lifts a copy of the row, scrolls the
 * list beneath it, lands it and ends in StopMove, which also serves to break it off. The place
 * last seen is kept in Preferences. Indices count from 0; the places shown count from 1.
 */
namespace Korvane.Meta.Windows.Leagues;

public sealed class LeaguePlayersLayout : Behaviour
{
    public required UiObject PlayersContainer { get; init; }

    /// <summary>Lies over the list and does not scroll with it.</summary>
    public required UiObject FlyPlayerContainer { get; init; }

    public required ColumnLayout VerticalLayoutGroup { get; init; }
    public required ScrollView ScrollRect { get; init; }
}

/// <summary>The table of the player's bucket. The player's row flies from where it was last seen to its place.</summary>
public sealed class LeaguePlayersView(LeaguePlayersLayout layout) : View
{
    public const string LastPlayerPlaceKey = "LastPlayerPlaceKey";
    public const string LastLeagueIdKey = "LastLeagueIdKey";

    /// <summary>
    /// Rows and dividers together, for a common cleanup. The flying copy and the marks are not
    /// among them; StopMove releases those.
    /// </summary>
    private readonly List<View> _rows = [];

    // The gap that the player's row leaves, and a mark of no height where it lands.
    private SceneObject? _oldPlace;
    private SceneObject? _newPlace;

    private LeaguePlayerInfoView? _flyingRow;
    /// <summary>
    /// Hidden during a move, while the copy stands for it.
    /// </summary>
    private LeaguePlayerInfoView? _ownRow;
    private TweenSequence? _sequence;
    private int _promoted;
    private int _relegated;
    private int _playersCount;

    private static MetaVisualSettings Settings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    /// <summary>-1 when the bucket does not list the player.</summary>
    public static int IndexOfPlayer(LeagueDataParameters bucket) =>
        bucket.Players.FindIndex(player => player.Id == PlayerStateService.Instance.PlayerId);

    public override void Init() { }

    public override void Update(float dt) { }

    /// <summary>
    /// The move is stopped first, because StopMove still switches on the player's row, which must
    /// not have been released by then.
    /// </summary>
    public override void Cleanup()
    {
        StopMove();
        _rows.ForEach(row => row.Cleanup());
        _rows.Clear();
        _ownRow = null;
    }

    public void SetData(LeagueDataParameters leagueDataParameters, LeagueParameters currentLeagueParameters)
    {
        Cleanup();
        var players = leagueDataParameters.Players;
        (_promoted, _relegated) = (currentLeagueParameters.UpgradePlayersCount, currentLeagueParameters.DowngradePlayersCount);
        // Must be set before LastPlace, StateAt and DividerAfter run, as they all measure against
        // it.
        _playersCount = players.Count;

        var leagueId = UserLeagueService.Instance.LeagueConfigId ?? "";
        var place = IndexOfPlayer(leagueDataParameters);
        // An unlisted player gives -1 for both, so no row matches and nothing moves. A player
        // without a usable last place gets the present one, which also means no move.
        var lastPlace = place < 0 ? place : LastPlace(leagueId) ?? place;
        for (var index = 0; index < players.Count; index++)
            AddRow(players[index], index, lastPlace, place);
        // Positions are needed next, and the rows just added have none until the layout is
        // rebuilt.
        UiLayouts.RebuildNow();

        // The old place is marked just when it differs from the new one, so having both marks
        // means there is a move to show.
        if (_oldPlace is not null && _newPlace is not null)
            StartMove(players[place], (_oldPlace, lastPlace), (_newPlace, place));
        else if (_ownRow is not null)
            layout.ScrollRect.VerticalPosition = ScrollPositionOf(_ownRow.Layout.Owner);

        // Written after LastPlace has read the earlier values, or each place would be compared
        // with itself.
        Preferences.SetInt(LastPlayerPlaceKey, Math.Max(place, 0));
        Preferences.SetString(LastLeagueIdKey, leagueId);
    }

    /// <summary>Null unless the player was last seen in this league, at a place that this table has.</summary>
    private int? LastPlace(string leagueId)
    {
        var sameLeague = leagueId.Length > 0 && leagueId == Preferences.GetString(LastLeagueIdKey, "no_league");
        // The fallback of -1 fails the range test below, as does a place beyond the end of a table
        // that has become shorter.
        var place = Preferences.GetInt(LastPlayerPlaceKey, fallback: -1);
        return sameLeague && 0 <= place && place < _playersCount ? place : null;
    }

    private void AddRow(LeaguePlayerParameters player, int index, int lastPlace, int place)
    {
        // The gap must stand where the row used to be, with the player's new row hidden. Falling
        // from index 2 to 5, it goes before row 2, after rows 0 and 1. Rising from 5 to 2, it goes
        // after row 5, since rows 0, 1, 3, 4 and 5 make five visible ones before it.
        if (index == lastPlace && lastPlace < place)
            _oldPlace = AddPlaceholder(ResourcesList.UiLeaguePlayerBlankFake);

        var row = new LeaguePlayerInfoView(player, layout.PlayersContainer, index + 1, isCurrentPlayer: index == place);
        row.SetState(StateAt(index));
        _rows.Add(row);

        if (index == lastPlace && lastPlace > place)
            _oldPlace = AddPlaceholder(ResourcesList.UiLeaguePlayerBlankFake);

        if (row.IsCurrentPlayer)
        {
            _ownRow = row;
            // Stays hidden if the place changed, until StopMove shows it.
            row.Layout.Owner.Active = lastPlace == place;
            _newPlace = AddPlaceholder(ResourcesList.UiLeaguePlayerBlankZeroFake);
        }

        if (DividerAfter(index) is { } divider)
            _rows.Add(new LeaguePlayerSeparatorView(divider, layout.PlayersContainer));
    }

    private SceneObject AddPlaceholder(string path) => ResourceManager.PoolOf(path).Take(layout.PlayersContainer);

    /// <summary>
    /// With 10 players, 3 promoted and 2 relegated, indices 0 to 2 are Increase, 8 and 9 are
    /// Decrease and the rest Normal. Where the zones overlap in a short table, promotion wins.
    /// </summary>
    private LeaguePlayerState StateAt(int index) =>
        index < _promoted ? LeaguePlayerState.Increase
        : _playersCount - index <= _relegated ? LeaguePlayerState.Decrease
        : LeaguePlayerState.Normal;

    /// <summary>
    /// In the same table the green line follows index 2 and the red one index 7. Without the test
    /// for 0, a league that relegates nobody would get a red line after its last row. When both
    /// lines fall on one spot, green is drawn.
    /// </summary>
    private string? DividerAfter(int index) =>
        index + 1 == _promoted ? ResourcesList.UiLeagueDividerGreen
        : _relegated > 0 && index + 1 == _playersCount - _relegated ? ResourcesList.UiLeagueDividerRed
        : null;

    /// <summary>
    /// Turns a local Y that falls from 0 into a scroll position that falls from 1: at -250 in a
    /// list 1000 high it gives 0.75. A list without height gives 0.
    /// </summary>
    private float ScrollPositionOf(SceneObject element) =>
        layout.ScrollRect.Content.Size.Y is > 0 and var height ? element.LocalPosition.Y / height + 1 : 0;

    /// <summary>Lifts a copy of the player's row out of its old place and scrolls the list along under it.</summary>
    private void StartMove(LeaguePlayerParameters player, (SceneObject Mark, int Index) from, (SceneObject Mark, int Index) to)
    {
        var scroll = layout.ScrollRect;
        scroll.VerticalPosition = ScrollPositionOf(from.Mark);
        // Dragging would work against the tween that scrolls the list; StopMove turns it on again.
        scroll.Enabled = false;

        // The copy already carries its new place number, but starts in the colour of the old zone.
        // Its container does not scroll, so it stays put while the list moves beneath.
        var row = _flyingRow = new(player, layout.FlyPlayerContainer, to.Index + 1, isCurrentPlayer: true);
        row.Layout.Owner.Position = from.Mark.Position;
        row.SetState(StateAt(from.Index));

        var lift = row.Layout.Owner
            .TweenScale(Settings.LeagueChangePositionScaleValue, Settings.LeagueChangePositionScaleInDelay);
        var travel = Tween.To(
            () => scroll.VerticalPosition,
            position => scroll.VerticalPosition = position,
            ScrollPositionOf(to.Mark),
            Settings.LeagueChangePositionScrollDelay);
        // After a pause the row grows, and then the list scrolls until the landing mark is in
        // view. Landing is a second sequence, since the mark's position on screen is not final
        // before the scrolling ends.
        _sequence = new TweenSequence()
            .AppendInterval(Settings.LeagueChangePositionStartDelay)
            .Append(lift.Eased(Ease.OutBack))
            .Append(travel)
            .OnComplete(() => Land(row, to.Mark, StateAt(to.Index)));
    }

    private void Land(LeaguePlayerInfoView row, SceneObject mark, LeaguePlayerState state)
    {
        layout.VerticalLayoutGroup.Enabled = false;
        // Kept in the same field, so that StopMove can also break off the landing.
        _sequence = new TweenSequence()
            .Append(row.Layout.Owner.TweenPosition(mark.Position, Settings.LeagueChangePositionFlyDelay).Eased(Ease.Linear))
            .Append(row.Layout.Owner.TweenScale(1, Settings.LeagueChangePositionScaleOutDelay))
            .OnComplete(StopMove);
        // The delay equals the flight, so the colour changes while the row shrinks back. A move
        // within one zone changes nothing.
        row.ChangeColor(state, Settings.LeagueChangePositionFlyDelay);
    }

    /// <summary>Leaves the table at rest, wherever the move had got to.</summary>
    private void StopMove()
    {
        _sequence?.Kill();
        _flyingRow?.Cleanup();
        ResourceManager.Release(_oldPlace);
        ResourceManager.Release(_newPlace);
        // SetData takes marks that are still set for a move to show, so they must not outlast this
        // one.
        _sequence = null;
        _flyingRow = null;
        _oldPlace = null;
        _newPlace = null;

        // The real row takes over from the copy. There is none when the table is empty or does not
        // list the player.
        _ownRow?.Layout.Owner.Active = true;
        layout.VerticalLayoutGroup.Enabled = true;
        layout.ScrollRect.Enabled = true;

        // The list has had no height while its layout was off, and the scroll view would jump to its top.
        UiLayouts.RebuildNow();
    }
}
