/*
 * Registers one icon setting per kind of task, where the kind names both ends: "flight" is found
 * at ScriptableObjects/Tasks/flight and shows the icon tasks/flight.
 */
using Korvane.Content.Interface;

namespace Korvane.Content.SettingsAssets;

/// <summary>A picture for each kind of task.</summary>
internal static class TaskAssets
{
    private static readonly string[] Kinds =
        ["victory", "raid", "demolition", "ability", "flight", "building", "research", "league"];

    public static void Register(AssetLibrary library)
    {
        foreach (var kind in Kinds)
            library.Add($"ScriptableObjects/Tasks/{kind}", () => new TaskVisualSettings { Icon = Icons.Named($"tasks/{kind}") });
    }
}
