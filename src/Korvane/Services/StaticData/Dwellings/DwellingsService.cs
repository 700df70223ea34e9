/*
 * Keeps the kinds of dwelling by id, and loads and unloads their models.
 */
namespace Korvane.Services.StaticData;

public sealed class DwellingsService : CatalogueService
{
    public Dictionary<string, DwellingStaticParameters> Dwellings { get; } = [];

    /// <summary>
    /// Yields null for a dwelling without a visual part. The keys come from the current records, so
    /// unload before a new section replaces them.
    /// </summary>
    private IEnumerable<string?> VisualKeys => Dwellings.Values.Select(dwelling => dwelling.VisualParameters?.VisualKey);

    public void PreloadVisualSettings() => VisualAssets.PreloadModels<DwellingVisualSettings>(VisualKeys);

    public void UnloadVisualSettings() => VisualAssets.UnloadModels<DwellingVisualSettings>(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.Dwellings, OnDwellingData);

    protected override void CleanupImpl() => Dwellings.Clear(dwelling => dwelling.Clear());

    private void OnDwellingData(Notification<ConfigEvents> notification)
    {
        // Old records have their resists emptied as well, so a dwelling kept from before loses
        // them.
        CleanupImpl();
        Dwellings.AddAll(notification.Records(DwellingStaticParameters.Parse), dwelling => dwelling.Id);
    }
}
