namespace Korvane.Services.StaticData;

/// <summary>How the helicopter sits under its flying parent over a map, and how far it may pitch.</summary>
public sealed class PlayerParameters(JsonObject json)
{
    public Vector3 Position { get; } = json.GetVector3("position");
    public Vector3 Rotation { get; } = json.GetVector3("rotation");
    public float MinHelicopterAngleX { get; } = json.GetValue<float>("min_angle_x");
    public float MaxHelicopterAngleX { get; } = json.GetValue<float>("max_angle_x");

    public static PlayerParameters Parse(JsonObject json) => new(json);
}
