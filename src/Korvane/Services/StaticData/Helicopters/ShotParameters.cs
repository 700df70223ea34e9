/*
 * Holds the figures of a helicopter's weapon, read from its JSON record when the object is built
 * and fixed from then on. The ammunition and the overheating figures are both read whatever the
 * weapon is, and ShotBehavior tells which of them matter. The critical multiplier alone is given a
 * fallback here.
 */
namespace Korvane.Services.StaticData.Helicopters;

/// <summary>The weapon of a helicopter.</summary>
public sealed class ShotParameters(JsonObject json)
{
    public float BulletSpeed { get; } = json.GetValue<float>("bullet_speed");
    public string? WeaponType { get; } = json.GetValue<string>("weapon_type");
    public ResistType DamageType { get; } = json.GetEnum<ResistType>("damage_type");
    public ShotBehavior ShotBehavior { get; } = json.GetEnum<ShotBehavior>("shoot_behavior");
    public int TargetCount { get; } = json.GetValue<int>("target_count");
    public int AmmoPool { get; } = json.GetValue<int>("ammo_pool");
    public float AmmoReloadRate { get; } = json.GetValue<float>("ammo_reload_rate");

    /// <summary>An emptied launcher fires again only when it has this much ammunition back.</summary>
    public int AmmoPoolBorder { get; } = json.GetValue<int>("ammo_pool_border");

    public int OverheatPool { get; } = json.GetValue<int>("overheat_pool");
    public float OverheatRate { get; } = json.GetValue<float>("overheat_rate");
    public float OverheatDownRate { get; } = json.GetValue<float>("overheat_downrate");
    public int OverheatBorder { get; } = json.GetValue<int>("overheat_border");
    public float RateOfFire { get; } = json.GetValue<float>("rate_of_fire");
    public float CritChance { get; } = json.GetValue<float>("crit_chance");
    /// <summary>
    /// Without the key the multiplier is 1, which leaves a product unchanged; a 0 written in the
    /// record stays 0.
    /// </summary>
    public float CritMult { get; } = json.Optional<float>("crit_mult") ?? 1;
    public int Damage { get; } = json.GetValue<int>("damage");
    public float DamageArea { get; } = json.GetValue<float>("damage_area");
    /// <summary>
    /// Worked out from DamageArea on each read, and fit to compare with a squared distance: 3 gives
    /// 9.
    /// </summary>
    public float DamageAreaSqr => DamageArea * DamageArea;

    public static ShotParameters Parse(JsonObject json) => new(json);
}
