/*
 * Copies the editor's sizes between the static settings and the preferences by way of one table.
 * The first update loads them and sets Initialize; that flag is static, so later updates of any
 * instance skip the load until it is cleared. Edits reach the preferences only through Save or
 * Default.
 */
using static Korvane.DevTools.EditorMapSettings;

namespace Korvane.DevTools;

/// <summary>Keeps <see cref="EditorMapSettings"/> in the preferences.</summary>
public sealed class SettingsLayout : Behaviour
{
    /// <summary>
    /// Load, Save and Default all walk this table, so a new size needs just a row here. Stored
    /// values are found by the key, which for LineThickness is "LineThicknessSize"; a renamed key
    /// would load the default.
    /// </summary>
    private static readonly Setting[] Settings =
    [
        new("SphereNormalSize", 8, () => SphereNormalSize, value => SphereNormalSize = value),
        new("SphereSelectedSize", 10, () => SphereSelectedSize, value => SphereSelectedSize = value),
        new("StartPointNormalSize", 3, () => StartPointNormalSize, value => StartPointNormalSize = value),
        new("StartPointSelectedSize", 5, () => StartPointSelectedSize, value => StartPointSelectedSize = value),
        new("LineThicknessSize", 3, () => LineThickness, value => LineThickness = value),
        new("CameraTargetNormalSize", 2, () => CameraTargetNormalSize, value => CameraTargetNormalSize = value),
        new("CameraTargetSelectedSize", 3, () => CameraTargetSelectedSize, value => CameraTargetSelectedSize = value),
    ];

    public void Load()
    {
        foreach (var setting in Settings)
            setting.Set(Preferences.GetFloat(setting.Key, setting.Default));
    }

    public void Save()
    {
        foreach (var setting in Settings)
            Preferences.SetFloat(setting.Key, setting.Get());
        Preferences.Save();
    }

    public void Default()
    {
        foreach (var setting in Settings)
            setting.Set(setting.Default);
        Save();
    }

    protected override void OnUpdate(float dt)
    {
        if (Initialize)
            return;

        Load();
        Initialize = true;
    }

    private sealed record Setting(string Key, float Default, Func<float> Get, Action<float> Set);
}
