/*
 * Shows place, stars and tickets from the previous season's result beside the player's present
 * league. The result names the league that was played in, while GetLeagueStaticParameter supplies
 * the one for the badges, and comparing the two tells a relegation. All is filled in OnShow, so
 * the window needs no further call from its opener.
 */
namespace Korvane.Meta.Windows.Leagues;

public sealed class LeagueSeasonResultsLayout : Behaviour
{
    public required Button CloseBack { get; init; }
    public required LeaguesInfoLayout LeaguesInfoLayout { get; init; }

    /// <summary>Behind the league's emblem, but not after a relegation.</summary>
    public required SceneObject Rays { get; init; }

    public required Label PlaceText { get; init; }
    public required Label StarsText { get; init; }
    public required Label TicketsText { get; init; }
}

/// <summary>Announces how the last season ended, and the league that the player is in now.</summary>
public sealed class LeagueSeasonResultsWindow : BoundWindow<LeagueSeasonResultsLayout>
{
    protected override (Button, Action)[] Bindings => [(Layout.CloseBack, OnCancel)];

    protected override bool HidesHud => false;

    private LeaguesInfoView LeaguesInfo => field ??= new(Layout.LeaguesInfoLayout);

    protected override string GetPrefabPath() => ResourcesList.UiLeagueSeasonResultsWindow;

    protected override void OnInit(SceneObject template, object?[] args) => LeaguesInfo.Init();

    protected override void OnShow()
    {
        base.OnShow();
        // Without a result the texts stay untouched and no event is sent, though the window still
        // opens.
        if (UserLeagueService.Instance.PrevLeagueInfoParameters is not { } result)
            return;

        var league = UserLeagueService.Instance.GetLeagueStaticParameter();
        LeaguesInfo.Init(league?.Id);
        // A relegated player now sits just below the league played in: after a fall from B to A,
        // A's NextLeagueId is B and the rays go off. Staying or rising leaves them on.
        Layout.Rays.Active = league?.NextLeagueId != result.LeagueConfigId;
        Layout.PlaceText.Text = result.Place.ToString();
        Layout.StarsText.Text = result.Stars.ToString();
        Layout.TicketsText.Text = result.TicketUsed.ToString();
        StatisticEvents.LeaguesResultOpened(result.Stars, result.Place, result.TicketUsed);
    }

    private void OnCancel() => Close();
}
