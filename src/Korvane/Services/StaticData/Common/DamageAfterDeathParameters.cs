/*
 * Holds the radius, damage and delay of a structure's blast, read once from JSON. The derived
 * classes add no data; they give towers, buildings and dwellings each a type of their own.
 */
namespace Korvane.Services.StaticData;

/// <summary>The blast of a destroyed structure, which hurts the structures around it.</summary>
public class DamageAfterDeathParameters(JsonObject json)
{
    /// <summary>
    /// Squared once here, so it must be compared with a squared distance: a radius of 3 is stored
    /// as 9.
    /// </summary>
    public float RadiusSqr { get; } = MathF.Pow(json.GetValue<float>("radius"), 2);
    public int Damage { get; } = json.GetValue<int>("damage");

    /// <summary>Seconds between the destruction and the blast.</summary>
    public float Delay { get; } = json.GetValue<float>("delay");

    public static DamageAfterDeathParameters Parse(JsonObject json) => new(json);
}

public sealed class TowerDamageAfterDeathParameters(JsonObject json) : DamageAfterDeathParameters(json)
{
    /// <summary>
    /// Hides the base Parse, so a caller that names this class gets the tower type back.
    /// </summary>
    public static new TowerDamageAfterDeathParameters Parse(JsonObject json) => new(json);
}

public sealed class BuildingDamageAfterDeathParameters(JsonObject json) : DamageAfterDeathParameters(json)
{
    public static new BuildingDamageAfterDeathParameters Parse(JsonObject json) => new(json);
}

public sealed class DwellingDamageAfterDeathParameters(JsonObject json) : DamageAfterDeathParameters(json)
{
    public static new DwellingDamageAfterDeathParameters Parse(JsonObject json) => new(json);
}
