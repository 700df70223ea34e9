/*
 * Reads a tower's weapon values once from JSON and derives squared radii from them on demand.
 * TowerParameters.GetDps combines the rate, the damage and the burst times.
 */
namespace Korvane.Services.StaticData.Towers;

/// <summary>The weapon of a tower, which fires in bursts.</summary>
public sealed class ShotParameters(JsonObject json)
{
    /// <summary>Seconds between two bursts.</summary>
    public float AttackDelay { get; } = json.GetValue<float>("attack_delay");

    /// <summary>Seconds that a burst lasts.</summary>
    public float AttackDuration { get; } = json.GetValue<float>("attack_duration");

    public float BulletSpeed { get; } = json.GetValue<float>("bullet_speed");
    public ResistType DamageType { get; } = json.GetEnum<ResistType>("damage_type");
    /// <summary>
    /// Counted during a burst, not over the pause: 10 shots of 5 damage, with a burst of 2 and a
    /// delay of 3, give 2 * (10 * 5 / 5) = 20 in GetDps.
    /// </summary>
    public float RateOfFire { get; } = json.GetValue<float>("rate_of_fire");
    public float CritChance { get; } = json.GetValue<float>("crit_chance");
    public float CritMult { get; } = json.Optional<float>("crit_mult") ?? 1;
    public int Damage { get; } = json.GetValue<int>("damage");
    public int AttackRadius { get; } = json.GetValue<int>("attack_radius");
    /// <summary>
    /// For comparison with a squared distance, which spares a square root.
    /// </summary>
    public int AttackRadiusSqr => AttackRadius * AttackRadius;
    public float DamageArea { get; } = json.GetValue<float>("damage_area");
    public float DamageAreaSqr => DamageArea * DamageArea;

    public static ShotParameters Parse(JsonObject json) => new(json);
}
