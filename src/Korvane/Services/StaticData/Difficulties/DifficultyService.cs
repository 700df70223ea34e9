/*
 * Keeps the difficulties by number and replaces them whenever the section arrives.
 */
namespace Korvane.Services.StaticData;

public sealed class DifficultyService : CatalogueService<DifficultyService>
{
    public Dictionary<int, DifficultyParameters> Difficulty { get; } = [];

    /// <summary>
    /// Evaluated from the current records at each use, so preloading and unloading name the same
    /// assets only while the catalogue stays unchanged between them.
    /// </summary>
    private IEnumerable<string?> VisualKeys => Difficulty.Values.Select(difficulty => difficulty.VisualKey);

    /// <summary>
    /// Gives null for a number that is not in the catalogue.
    /// </summary>
    public DifficultyParameters? GetParameters(int difficulty) => Difficulty.GetValueOrDefault(difficulty);

    public void PreloadVisualSettings() => VisualAssets.Preload(VisualKeys);

    public void UnloadVisualSettings() => VisualAssets.Unload(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.Difficulties, OnDifficultyData);

    protected override void CleanupImpl() => CleanupDifficultyData();

    private void OnDifficultyData(Notification<ConfigEvents> notification)
    {
        CleanupDifficultyData();
        Difficulty.AddAll(notification.Records(DifficultyParameters.Parse), difficulty => difficulty.Difficulty);
    }

    /// <summary>
    /// Shared by shutdown and reload; the callback also empties each record's reward list.
    /// </summary>
    private void CleanupDifficultyData() => Difficulty.Clear(difficulty => difficulty.Clear());
}
