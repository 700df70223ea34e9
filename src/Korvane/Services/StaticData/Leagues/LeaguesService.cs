/*
 * Holds the current league settings and looks up a league by id. Each posted section builds a new
 * settings object, which replaces the former one. Visual settings are loaded and unloaded only on
 * request.
 */
namespace Korvane.Services.StaticData;

public sealed class LeaguesService : CatalogueService<LeaguesService>
{
    /// <summary>Without leagues, and at its defaults, until the section has arrived.</summary>
    public LeagueConfigParameters LeagueConfigParameters { get; private set; } = LeagueConfigParameters.Parse(null);

    /// <summary>
    /// Enumerated lazily over the current settings object, so a new section changes the paths it
    /// yields.
    /// </summary>
    private IEnumerable<string?> VisualKeys => LeagueConfigParameters.Leagues.Values.Select(league => league.VisualKey);

    public LeagueParameters? GetParameters(string? leagueId) => LeagueConfigParameters.Leagues.Find(leagueId);

    public void PreloadVisualSettings() => VisualAssets.Preload(VisualKeys);

    public void UnloadVisualSettings() => VisualAssets.Unload(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.Leagues, OnLeaguesData);

    protected override void CleanupImpl() => LeagueConfigParameters.Clear();

    /// <summary>
    /// Data that is not an object becomes null and gives settings without leagues. If parsing
    /// throws, the former settings stay.
    /// </summary>
    private void OnLeaguesData(Notification<ConfigEvents> notification) =>
        LeagueConfigParameters = LeagueConfigParameters.Parse(notification.Data as JsonObject);
}
