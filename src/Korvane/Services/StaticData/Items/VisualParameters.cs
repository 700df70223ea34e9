/*
 * Reads how an item is shown and ties its icon settings to the record's life: Parse loads them and
 * Cleanup unloads them.
 */
namespace Korvane.Services.StaticData.Items;

public sealed class VisualParameters : DescribedVisualParameters
{
    private readonly string? _visualSettingsPath;

    /// <summary>
    /// Private, so that other classes obtain a record only through Parse, which also does the
    /// loading.
    /// </summary>
    private VisualParameters(JsonObject json)
        : base(json)
    {
        _visualSettingsPath = json.GetValue<string>("visual_settings");
        UiOrder = json.GetValue<int>("ui_order");
    }

    public int UiOrder { get; }
    /// <summary>
    /// Looked up by path on each read, so callers must allow for null.
    /// </summary>
    public ItemVisualSettings? VisualSettings => ResourceManager.FindSettings<ItemVisualSettings>(_visualSettingsPath);

    /// <summary>Also loads the item's icons: they are wanted in every scene.</summary>
    public static VisualParameters Parse(JsonObject json)
    {
        var visual = new VisualParameters(json);
        ResourceManager.Load(visual._visualSettingsPath);
        return visual;
    }

    public void Cleanup() => VisualAssets.Unload([_visualSettingsPath]);
}
