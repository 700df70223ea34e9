/*
 * Holds the game's tuning numbers in plain properties and refreshes them in place from the static
 * parameters section of the config. InitImpl subscribes OnStaticParametersData, which passes the
 * posted object to ReadFlight, ReadBattle, ReadBase and ReadEstimates; these write to separate
 * properties, so their order does not matter. There is no CleanupImpl here, so the values stay
 * until a later post replaces them. Before the first post the numbers are zero and the references
 * null, so consumers must wait for the section to arrive. Keys read through GetValue have no
 * fallback here, while those read through Optional, Record or Member do.
 */
namespace Korvane.Services.StaticData;

/// <summary>The global tuning values. They outlive a restart, and are set before any other observer hears of them.</summary>
public sealed class StaticParametersService : CatalogueService
{
    // The helicopter's flight. Distances are along its way.
    public float HelicopterCruisingSpeed { get; private set; }
    public float HelicopterAttackSpeed { get; private set; }
    public float HelicopterAccelerateDistance { get; private set; }
    public float HelicopterBreakDistance { get; private set; }
    public float HelicopterAttackDistance { get; private set; }
    public float HelicopterRotateInterpolationDistance { get; private set; }

    // The helicopter's animation: seconds that each blend takes, and the values it blends to.
    public float AccelerateAnimationTime { get; private set; }
    public float BreakAnimationTime { get; private set; }
    public float NoneAnimationTime { get; private set; }
    public float TurnTime { get; private set; }
    public float AccelerateLimit { get; private set; }
    public float BreakLimit { get; private set; }
    public float NormalValue { get; private set; }

    // The rules of a battle. Times are in seconds.
    public int HelicopterArmorRegenerationDelay { get; private set; }
    public float EnemyAimRotateSpeed { get; private set; }
    public float ControlFactor { get; private set; }
    public float TimeToAssist { get; private set; }
    public int AttemptsCount { get; private set; }
    public int BattleTtlSec { get; private set; }
    public float TowerVisualDamagePercent { get; private set; }
    public float EnemyHealthBarTopOffset { get; private set; }
    public float DwellingHealthFactor { get; private set; }
    public float DwellingDamageFactor { get; private set; }
    public int EnergyCoefficientOfBlocks { get; private set; }
    public int MaximumAmountOfEnergyForKillingTheTower { get; private set; }
    public int EnergyForTowerDestroy { get; private set; }

    // The base. A timer with fewer seconds left than the border is finished for nothing.
    public int FinishNowFreeBorder { get; private set; }
    public int MaxConcurrentBuildings { get; private set; }
    public int BaseStorageCapacity { get; private set; }
    public float BaseStorageSecuredShare { get; private set; }
    /// <summary>
    /// Read from the key chest_cost. TasksService copies it into its own ChestCost when the tasks
    /// section arrives, so a change here reaches that copy with the next tasks post.
    /// </summary>
    public int TaskChestCost { get; private set; }

    // The estimates shown before a battle.
    public int LowDefenceRate { get; private set; }
    public int HighDefenceRate { get; private set; }
    public int BaseSoftCurrencyRewardForWin { get; private set; }
    public float SoftCurrencyLevelMultiplier { get; private set; }
    public int BaseHelicopterExperienceRewardForWin { get; private set; }
    public float HelicopterExperienceLevelMultiplier { get; private set; }
    public float BaseTargetHelicopterPower { get; private set; }
    public float TargetHelicopterPowerPerLevelMult { get; private set; }
    public float MachineGunDpsMult { get; private set; }
    public float NonTargetDpsMult { get; private set; }
    public float TargetDpsMult { get; private set; }

    // The loader's hints: the pattern makes a text key from a number below the count.
    public int HintsCount { get; private set; }
    public string? HintPattern { get; private set; }

    // Seconds between two sendings of analytics, and between two polls for mail.
    public int StatisticTimePeriod { get; private set; }
    /// <summary>
    /// Like StatisticTimePeriod, this comes from the network settings when the post names no
    /// period, so a gap in the section does not leave a period of zero behind by itself.
    /// </summary>
    public int MailTimePeriod { get; private set; }

    // Seconds before a tower's first ability, and the range of the pauses between later ones.
    public float TowerAbilityCooldownInit { get; private set; }
    public float TowerAbilityCooldownMin { get; private set; }
    /// <summary>
    /// Returns to 10 when the cooldown object gives no maximum, as the minimum returns to 1, so an
    /// earlier post's range is not carried over. The two are not compared here: the section has to
    /// supply them in order.
    /// </summary>
    public float TowerAbilityCooldownMax { get; private set; }

    /// <summary>
    /// Null until a post brings an efficiency section, so readers need a null check. After that it
    /// stays set, because ReadBattle falls back to the object already held.
    /// </summary>
    public EfficiencyParameters? EfficiencyParameters { get; private set; }
    /// <summary>
    /// A struct, so it is never null: before a post brings the helicopter_energy object its four
    /// numbers are zero. Code that divides by the slot size or the recovery time must allow for
    /// that.
    /// </summary>
    public HelicopterEnergyParameters HelicopterEnergyParameters { get; private set; }

    /// <summary>
    /// Looked up at each use through the running application instead of being stored. ReadBase
    /// reaches it behind ??, so the application instance is touched just when a period is absent
    /// from the post.
    /// </summary>
    private static NetworkSettings Defaults => GameApplication.Instance.GameSettings.NetworkSettings;

    /// <summary>
    /// Subscribes and nothing more: no value is read here, and the result of Observe is passed on
    /// as the result of the initialisation.
    /// </summary>
    protected override bool InitImpl() => Observe(ConfigEvents.StaticParameters, OnStaticParametersData);

    /// <summary>
    /// Data that is not a JSON object is ignored, which leaves the last values standing. An
    /// accepted post overwrites the properties directly and raises no event of its own, so code
    /// that copied a value earlier must read the property again to see the change.
    /// </summary>
    private void OnStaticParametersData(Notification<ConfigEvents> notification)
    {
        if (notification.Data is JsonObject json)
        {
            ReadFlight(json);
            ReadBattle(json);
            ReadBase(json);
            ReadEstimates(json);
        }
    }

    /// <summary>
    /// Fills the flight and animation groups. A new property in either group needs its line here,
    /// or it stays at zero whatever the section says.
    /// </summary>
    private void ReadFlight(JsonObject json)
    {
        HelicopterCruisingSpeed = json.GetValue<float>("helicopter_cruising_speed");
        HelicopterAttackSpeed = json.GetValue<float>("helicopter_attack_speed");
        HelicopterAccelerateDistance = json.GetValue<float>("helicopter_accelerate_distance");
        HelicopterBreakDistance = json.GetValue<float>("helicopter_break_distance");
        HelicopterAttackDistance = json.GetValue<float>("helicopter_attack_distance");
        HelicopterRotateInterpolationDistance = json.GetValue<float>("helicopter_rotate_interpolation_distance");
        AccelerateAnimationTime = json.GetValue<float>("accelerate_animation_time");
        BreakAnimationTime = json.GetValue<float>("break_animation_time");
        NoneAnimationTime = json.GetValue<float>("none_animation_time");
        TurnTime = json.GetValue<float>("turn_time");
        AccelerateLimit = json.GetValue<float>("accelerate_limit");
        BreakLimit = json.GetValue<float>("break_limit");
        NormalValue = json.GetValue<float>("normal_value");
    }

    /// <summary>
    /// Mixes three ways of treating gaps: the plain values are read without a fallback, the
    /// cooldown range returns to constants, and the first cooldown, the efficiency points and the
    /// helicopter energy can keep what an earlier post set. Choose among these deliberately when
    /// adding a key.
    /// </summary>
    private void ReadBattle(JsonObject json)
    {
        HelicopterArmorRegenerationDelay = json.GetValue<int>("helicopter_armor_regeneration_delay");
        EnemyAimRotateSpeed = json.GetValue<float>("enemy_aim_rotate_speed");
        ControlFactor = json.GetValue<float>("control_factor");
        TimeToAssist = json.GetValue<float>("time_to_assist");
        AttemptsCount = json.GetValue<int>("attempts_count");
        BattleTtlSec = json.GetValue<int>("battle_ttl_sec");
        TowerVisualDamagePercent = json.GetValue<float>("tower_visual_damage_percent");
        EnemyHealthBarTopOffset = json.GetValue<float>("enemy_health_bar_top_offset");
        DwellingHealthFactor = json.GetValue<float>("dwelling_health_factor");
        DwellingDamageFactor = json.GetValue<float>("dwelling_damage_factor");
        EnergyCoefficientOfBlocks = json.GetValue<int>("energy_coefficient_of_blocks");
        MaximumAmountOfEnergyForKillingTheTower = json.GetValue<int>("maximum_amount_of_energy_for_killing_the_tower");
        EnergyForTowerDestroy = json.GetValue<int>("energy_for_tower_destroy");

        // The cooldown values treat gaps differently. If the object holds just a cooldown_min of
        // 3, the range becomes 3 to 10 and the first cooldown becomes 1; if the object is absent,
        // a first cooldown of 5 from an earlier post stays 5.
        var cooldown = json.Nested("tower_ability_cooldown");
        TowerAbilityCooldownMin = cooldown.Optional<float>("cooldown_min") ?? 1;
        TowerAbilityCooldownMax = cooldown.Optional<float>("cooldown_max") ?? 10;

        // These keep their values when the section leaves them out.
        TowerAbilityCooldownInit = cooldown is null ? TowerAbilityCooldownInit : cooldown.Optional<float>("cooldown_init") ?? 1;
        // A section that is present replaces the record whole, so points from two posts are not
        // mixed. In this line EfficiencyParameters.Parse names the type, while the last operand
        // names the property and its current value.
        EfficiencyParameters = json.Record("efficiency", EfficiencyParameters.Parse) ?? EfficiencyParameters;
        if (json.Member("helicopter_energy") is JsonObject energy)
            HelicopterEnergyParameters = HelicopterEnergyParameters.CreateFromJson(energy);
    }

    /// <summary>
    /// Also reads the loader's hints and the two polling periods, which the properties above group
    /// apart from the base.
    /// </summary>
    private void ReadBase(JsonObject json)
    {
        FinishNowFreeBorder = json.GetValue<int>("finish_now_free_border");
        MaxConcurrentBuildings = json.GetValue<int>("max_concurrent_buildings");
        BaseStorageCapacity = json.GetValue<int>("base_storage_capacity");
        BaseStorageSecuredShare = json.GetValue<float>("base_storage_secured_share");
        TaskChestCost = json.GetValue<int>("chest_cost");
        HintsCount = json.GetValue<int>("hints_count");
        HintPattern = json.GetValue<string>("hint_pattern");
        // The fallback is taken on null and not on zero, so an explicit 0 returned by Optional is
        // kept as the period.
        StatisticTimePeriod = json.Optional<int>("statistic_time_period") ?? Defaults.StatisticDefaultPeriod;
        MailTimePeriod = json.Optional<int>("mail_time_period") ?? Defaults.MailDefaultPeriod;
    }

    /// <summary>
    /// Stores the rates and multipliers as they come. Nothing is combined or range-checked here, so
    /// keeping the low defence rate below the high one is up to the section.
    /// </summary>
    private void ReadEstimates(JsonObject json)
    {
        LowDefenceRate = json.GetValue<int>("low_defence_rate");
        HighDefenceRate = json.GetValue<int>("high_defence_rate");
        BaseSoftCurrencyRewardForWin = json.GetValue<int>("base_soft_currency_reward_for_win");
        SoftCurrencyLevelMultiplier = json.GetValue<float>("soft_currency_level_multiplier");
        BaseHelicopterExperienceRewardForWin = json.GetValue<int>("base_helicopter_experience_reward_for_win");
        HelicopterExperienceLevelMultiplier = json.GetValue<float>("helicopter_experience_level_multiplier");
        BaseTargetHelicopterPower = json.GetValue<int>("base_target_helicopter_power");
        TargetHelicopterPowerPerLevelMult = json.GetValue<float>("target_helicopter_power_per_level_mult");
        MachineGunDpsMult = json.GetValue<float>("machinegun_dps_mult");
        NonTargetDpsMult = json.GetValue<float>("nontarget_dps_mult");
        TargetDpsMult = json.GetValue<float>("target_dps_mult");
    }
}
