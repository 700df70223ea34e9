namespace Korvane.Meta.Windows.Leagues;

/// <summary>How the windows present a league.</summary>
public static class LeagueLooks
{
    extension(LeagueParameters league)
    {
        /// <summary>Null while the asset is not loaded.</summary>
        public LeagueVisualSettings? Visual => ResourceManager.FindSettings<LeagueVisualSettings>(league.VisualKey);

        public string? Title => league.Visual?.TitleKey is { Length: > 0 } key ? LocalizationService.StringWithKey(key) : null;
    }
}
