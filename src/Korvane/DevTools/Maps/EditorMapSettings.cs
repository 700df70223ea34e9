namespace Korvane.DevTools;

/// <summary>How large the level editor draws its markers and lines.</summary>
public static class EditorMapSettings
{
    static EditorMapSettings() => Runtime.OnReset(() => Initialize = false);

    /// <summary>False until a <see cref="SettingsLayout"/> has loaded the settings.</summary>
    public static bool Initialize { get; set; }

    public static float SphereNormalSize { get; set; }
    public static float SphereSelectedSize { get; set; }
    public static float StartPointNormalSize { get; set; }
    public static float StartPointSelectedSize { get; set; }
    public static float LineThickness { get; set; }
    public static float CameraTargetNormalSize { get; set; }
    public static float CameraTargetSelectedSize { get; set; }
}
