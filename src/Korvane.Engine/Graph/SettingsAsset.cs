namespace Korvane.Engine;

/// <summary>An authored bundle of settings; the content makes one instance for each resource path.</summary>
public abstract class SettingsAsset
{
    /// <summary>The last segment of its resource path, unless the content names it otherwise.</summary>
    public string Name { get; set; } = "";
}
