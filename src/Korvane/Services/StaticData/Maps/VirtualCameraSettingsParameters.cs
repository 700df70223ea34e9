/*
 * Reads a camera rig from JSON into the path of its prefab and a dictionary of cameras by name,
 * logging the cameras that it has to leave out.
 */
namespace Korvane.Services.StaticData;

/// <summary>The battle's camera rig on a map.</summary>
public sealed class VirtualCameraSettingsParameters
{
    private VirtualCameraSettingsParameters(JsonObject json)
    {
        PrefabPath = json.GetValue<string>("virtual_cameras_prefab");
        foreach (var camera in json.Records("virtual_cameras", VirtualCameraParameters.Parse))
        {
            // TryAdd runs only for a non-empty name and keeps the first camera of a repeated one,
            // so the later camera is dropped and the rest still load.
            if (!camera.IsValid || !VirtualCameraParametersesByName.TryAdd(camera.Name, camera))
                Log.Error($"MapsService: the rig {PrefabPath} has a camera with the empty or repeated name \"{camera.Name}\"");
        }

        // Set even when cameras were rejected or none were listed.
        IsValid = true;
    }

    public string? PrefabPath { get; }
    public Dictionary<string, VirtualCameraParameters> VirtualCameraParametersesByName { get; } = [];
    public bool IsValid { get; }

    public static VirtualCameraSettingsParameters Parse(JsonObject json) => new(json);

    public void Clear() => VirtualCameraParametersesByName.Clear();
}

public sealed record VirtualCameraParameters(string Name)
{
    public bool IsValid => Name.Length > 0;

    public static VirtualCameraParameters Parse(JsonObject json) => new(json.Reference("name"));
}
