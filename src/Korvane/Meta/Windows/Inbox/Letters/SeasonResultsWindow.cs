/*
 * Reports a finished season: outcome, place, stars, tickets, next league and reward cards. The
 * base calls OnMailUpdated on showing and on later changes of the message, and OnShow adds the
 * tooltips after that. League titles and the order of the leagues come from LeaguesService.
 */
using Korvane.Meta.Windows.Leagues;

namespace Korvane.Meta.Windows.Inbox;

public sealed class SeasonResultsLayout : LetterLayout
{
    public required Label ResultText { get; init; }
    public required Label LeagueNameText { get; init; }
    public required Label Place { get; init; }
    public required Label Stars { get; init; }
    public required Label Tickets { get; init; }
    public required SceneObject Reward { get; init; }

    /// <summary>Holds the item cards.</summary>
    public required UiObject RewardItems { get; init; }

    public Button? StarsButton { get; init; }
    public Button? TicketsButton { get; init; }
}

/// <summary>The letter about a finished season; the popup is <see cref="LeagueSeasonResultsWindow"/>.</summary>
public sealed class SeasonResultsWindow : LetterWindow<SeasonResultsLayout>
{
    private readonly List<ItemView> _reward = [];

    protected override string GetPrefabPath() => ResourcesList.UiMailSeasonResultsWindow;

    protected override void OnShow()
    {
        base.OnShow();
        var ticket = UserItemsService.Instance.ItemForType(LeaguesService.Instance.LeagueConfigParameters.TicketItem);
        TooltipsService.Instance.SubscribeItemTooltip(Layout.TicketsButton, ticket);
        TooltipsService.Instance.SubscribeTextTooltip(Layout.StarsButton, "league_stars_id_name", "league_stars_id_description");
    }

    protected override void OnCleanup()
    {
        // Current is read with a null check, so cleanup goes through when there is no tooltip
        // service.
        TooltipsService.Current?.UnsubscribeTooltips(Layout.TicketsButton, Layout.StarsButton);
        _reward.ClearRewardCards();
    }

    protected override void OnMailUpdated()
    {
        if (Mail.Payload is not SeasonResultsPayload season)
            return;

        ShowTime();
        Layout.ResultText.Text = LocalizationService.StringWithKey(OutcomeKey(season));
        Layout.Place.Text = season.Place.ToString();
        Layout.Stars.Text = season.StarsEarned.ToString();
        Layout.Tickets.Text = season.TicketUsed.ToString();
        // An unknown league, or one without a title, leaves the label as it was.
        if (LeaguesService.Instance.GetParameters(season.NextLeagueId)?.Title is { } title)
            Layout.LeagueNameText.Text = title;

        // Without this, the cards of the previous update would stay beside the new ones.
        _reward.ClearRewardCards();
        Layout.Reward.Active = season.Reward.Count > 0;
        foreach (var (itemId, count) in season.Reward)
            _reward.AddRewardCard(itemId, count, Layout.RewardItems);
    }

    /// <summary>
    /// Compares the player's next league with the neighbours of the league just played. If B lies
    /// between A and C, a next league of C means moved up, A moved down and B stayed. First place
    /// makes a champion only where no league lies above. The length checks keep an empty neighbour
    /// from matching an empty next league, and an unknown league falls to the last case.
    /// </summary>
    private static string OutcomeKey(SeasonResultsPayload season) => LeaguesService.Instance.GetParameters(season.LeagueId) switch
    {
        { NextLeagueId: { Length: > 0 } above } when above == season.NextLeagueId => "ui_text_moved_to_the_next_league",
        { PrevLeagueId: { Length: > 0 } below } when below == season.NextLeagueId => "ui_text_moved_to_the_previous_league",
        { NextLeagueId: null or "" } when season.Place == 1 => "ui_text_champion_of_the_league",
        _ => "ui_text_stayed_at_the_same_league",
    };
}
