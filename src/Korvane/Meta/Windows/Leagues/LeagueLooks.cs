namespace Korvane.Meta.Windows.Leagues;

/// <summary>How the windows present a league and its stars.</summary>
public static class LeagueLooks
{
    extension(LeagueParameters league)
    {
        /// <summary>Null while the asset is not loaded.</summary>
        public LeagueVisualSettings? Visual => ResourceManager.FindSettings<LeagueVisualSettings>(league.VisualKey);

        public string? Title => league.Visual?.TitleKey is { Length: > 0 } key ? LocalizationService.StringWithKey(key) : null;
    }

    public static void ShowFirst(this IReadOnlyList<SceneObject> stars, int count)
    {
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < count;
    }
}
