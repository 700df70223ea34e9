/*
 * Fills three badges and the name from one league id, looking up the neighbours through the
 * league's own links. The view has no state of its own and changes just when Init is called with
 * an id.
 */
namespace Korvane.Meta.Windows.Leagues;

public sealed class LeaguesInfoLayout : Behaviour
{
    public required Image PrevLeagueIcon { get; init; }
    public required Image CurrentLeagueIcon { get; init; }
    public required Image NextLeagueIcon { get; init; }
    public required IReadOnlyList<Label> LeagueNameText { get; init; }
}

/// <summary>A league's badge and name between the badges of its neighbours.</summary>
public sealed class LeaguesInfoView(LeaguesInfoLayout layout) : IView<LeaguesInfoLayout>
{
    public LeaguesInfoLayout Layout => layout;

    public void Init() { }

    public void Init(string? currentLeagueId)
    {
        // For an id without a league, whatever was shown before stays.
        if (LeaguesService.Instance.GetParameters(currentLeagueId) is not { } league)
            return;

        ShowIcon(layout.PrevLeagueIcon, league.PrevLeagueId);
        ShowIcon(layout.CurrentLeagueIcon, league.Id);
        ShowIcon(layout.NextLeagueIcon, league.NextLeagueId);
        if (league.Title is { } title)
            layout.LeagueNameText.SetText(title);
    }

    public void Update(float dt) { }

    public void Cleanup() { }

    private static void ShowIcon(Image image, string? leagueId)
    {
        var league = LeaguesService.Instance.GetParameters(leagueId);
        // At either end of the chain one neighbour is missing, and its image is hidden.
        image.Owner.Active = league is not null;
        // While the visual is not loaded the image keeps its present sprite instead of going
        // blank.
        image.Sprite = league?.Visual?.Icon ?? image.Sprite;
    }
}
