namespace Korvane.Services.StaticData;

/// <summary>How the battle camera follows the helicopter over a map.</summary>
public sealed class CameraParameters(JsonObject json)
{
    public float Distance { get; } = json.GetValue<float>("distance");
    public float Height { get; } = json.GetValue<float>("height");
    public float HeightDamping { get; } = json.GetValue<float>("height_damping");
    public float RotationDamping { get; } = json.GetValue<float>("rotation_damping");

    /// <summary>Local to the helicopter's flying parent.</summary>
    public Vector3 TargetPosition { get; } = json.GetVector3("target_position");

    public static CameraParameters Parse(JsonObject json) => new(json);
}

/// <summary>A fixed point that a battle camera can follow or aim at.</summary>
public sealed record CameraTargetParameters(int Id, Vector3 Position)
{
    public static CameraTargetParameters Parse(JsonObject json) => new(json.GetValue<int>("id"), json.GetVector3("position"));
}
