/*
 * Works out a helicopter's combat figures and flight cost from its catalogue record and its
 * passive abilities. The constructor puts a base value for each figure into a ParameterModifier;
 * RefreshModifiers clears what was added and applies the current passive effects again, and the
 * getters compute and limit the result on every read. Experience and power come from the server
 * through UpdateData and stay outside the modifiers. Clear must be called at the end of use, since
 * the catalogue's event otherwise goes on holding the object.
 */
using FloatModifier = Korvane.Services.UserData.ParameterModifier<float, float, float>;
using IntModifier = Korvane.Services.UserData.ParameterModifier<int, int, float>;

namespace Korvane.Services.UserData;

/// <summary>What a helicopter flies with: its level's values, changed by the passive abilities that it has.</summary>
public sealed class HelicopterParameters
{
    private readonly IntModifier _maxStructure;
    private readonly IntModifier _damage;
    private readonly FloatModifier _critChance;
    private readonly FloatModifier _critMult;
    private readonly FloatModifier _rateOfFire;
    private readonly FloatModifier _bulletSpeed;
    private readonly IntModifier _startEnergy;
    private readonly IntModifier _fuel;
    /// <summary>
    /// Holds just the kinds of damage that the record lists. A missing key means no resistance, and
    /// abilities cannot create one.
    /// </summary>
    private readonly Dictionary<ResistType, FloatModifier> _resists = [];

    public HelicopterParameters(JsonObject dataObject, string helicopterId)
    {
        HelicopterId = helicopterId;
        // Throws for an id that the catalogue lacks, so callers check first, as
        // UserHelicoptersService does before it creates a helicopter.
        StaticData = Catalogue.Helicopters[helicopterId];
        Catalogue.EventStaticDataUpdated += RefreshStaticData;
        UpdateData(dataObject);

        // A record without shot parameters gives base values of 0, which the getters then lift to
        // their lower limits, such as 1 for damage and 0.1 for rate of fire.
        var shot = StaticData.ShotParameters;
        _maxStructure = new(StaticData.HealthParameters?.Structure ?? 0);
        _damage = new(shot?.Damage ?? 0);
        _critChance = new(shot?.CritChance ?? 0);
        _critMult = new(shot?.CritMult ?? 0);
        _rateOfFire = new(shot?.RateOfFire ?? 0);
        _bulletSpeed = new(shot?.BulletSpeed ?? 0);
        _startEnergy = new(Tuning.HelicopterEnergyParameters.EnergyStart);
        _fuel = new(StaticData.FuelPerBattle);
        InitResists();
    }

    public string HelicopterId { get; }

    public HelicopterStaticParameters StaticData { get; private set; }

    public int Experience { get; private set; }

    public int Power { get; private set; }

    /// <summary>
    /// Additions come before the multiplier: a base of 1000 with 200 added and a Mult of 0.1 gives
    /// 1200 * 1.1 = 1320.
    /// </summary>
    public int MaxStructure => Math.Max(0, Maths.RoundToInt(_maxStructure.Effective));

    /// <summary>
    /// Never below 1, even when negative additions outweigh the base value.
    /// </summary>
    public int Damage => Math.Max(1, Maths.RoundToInt(_damage.Effective));

    public float CritChance => Maths.Clamp01(_critChance.Effective);

    /// <summary>
    /// A floor of 1 keeps a critical hit from doing less than a normal one, so the crit term in Dps
    /// cannot lower the result.
    /// </summary>
    public float CritMult => Math.Max(1, _critMult.Effective);

    public float RateOfFire => Math.Max(0.1f, _rateOfFire.Effective);

    public float BulletSpeed => Maths.Clamp(_bulletSpeed.Effective, 1, 10000);

    public int StartEnergy => Maths.RoundToInt(Math.Max(0, _startEnergy.Effective));

    /// <summary>What one flight costs.</summary>
    public int Fuel => Math.Max(0, _fuel.Value + _fuel.Add);

    /// <summary>Makes the damage per second of the three kinds of weapon comparable.</summary>
    public float ShootBehaviorMult => StaticData.ShotParameters?.ShotBehavior switch
    {
        ShotBehavior.nontarget => Tuning.NonTargetDpsMult,
        ShotBehavior.target => Tuning.TargetDpsMult,
        ShotBehavior.machinegun => Tuning.MachineGunDpsMult,
        _ => 0,
    };

    /// <summary>
    /// Averages critical hits over many shots. With a behaviour multiplier of 1, 2 shots per
    /// second, 100 damage, a crit chance of 0.25 and a crit multiplier of 3, it is 2 * 100 * (1 +
    /// 0.25 * 2) = 300. Without shot parameters the behaviour multiplier is 0, and so is the
    /// result.
    /// </summary>
    public int Dps => Maths.RoundToInt(ShootBehaviorMult * RateOfFire * Damage * (1 + CritChance * (CritMult - 1)));

    private static HelicoptersService Catalogue => StaticDataService.Instance.HelicoptersService;

    private static StaticParametersService Tuning => StaticDataService.Instance.StaticParametersService;

    /// <summary>The share of that kind of damage that is turned away; 0 for a kind that the record does not list.</summary>
    public float ResistForType(ResistType type) => Maths.Clamp(_resists.GetValueOrDefault(type)?.Effective ?? 0, 0, 0.99f);

    /// <returns>Whether anything changed.</returns>
    public bool UpdateData(JsonObject entry)
    {
        var before = (Experience, Power);
        // A key that is absent from the entry leaves the old value in place, so partial updates
        // work.
        Experience = entry.Optional<int>("experience") ?? Experience;
        Power = entry.Optional<int>("power") ?? Power;
        return (Experience, Power) != before;
    }

    /// <summary>Applies the passive effects that always hold. Those with triggers are left to the battle.</summary>
    public void RefreshModifiers(UserHelicopterPerkTree perkTree)
    {
        // Starting from zero lets this run after every update without the same effects piling up.
        ClearMaxParameters();
        var effects = StaticDataService.Instance.EffectServices.Effects;
        var passives = perkTree.GetAbilityParameters(AbilityActivationTypes.Passive);
        // The list may name an ability more than once, for instance when two mastered trees grant
        // the same bonus, and its effects then apply once per mention.
        foreach (var effectId in passives.SelectMany(ability => ability.EffectIdList))
        {
            if (effects.Find(effectId) is { Triggers: null } effect)
                Apply(effect.StatusEffect, effect.StatusEffectValue.Value);
        }
    }

    /// <summary>
    /// Goes through Current with a null check, so that clearing does nothing when the service is no
    /// longer there.
    /// </summary>
    public void Clear() => StaticDataService.Current?.HelicoptersService.EventStaticDataUpdated -= RefreshStaticData;

    /// <summary>
    /// Keeps the last known record if the new catalogue has dropped this id, so StaticData is never
    /// null.
    /// </summary>
    private void RefreshStaticData() => StaticData = Catalogue.Helicopters.Find(HelicopterId) ?? StaticData;

    private void InitResists()
    {
        foreach (var type in Enum.GetValues<ResistType>())
        {
            if (StaticData.HealthParameters?.ResistForType(type) is (true, var value))
                _resists.Add(type, new(value));
        }
    }

    /// <summary>
    /// Does nothing for a kind that has no entry in _resists.
    /// </summary>
    private void AddResistModifierAdd(ResistType type, float value) => _resists.GetValueOrDefault(type)?.Add += value;

    /// <summary>
    /// Every modifier that Apply changes has to be listed here; one left out would grow with each
    /// refresh.
    /// </summary>
    private void ClearMaxParameters()
    {
        foreach (var modifier in (IntModifier[])[_maxStructure, _damage, _startEnergy, _fuel])
            modifier.ClearModifier();
        foreach (var modifier in (FloatModifier[])[_critChance, _critMult, _rateOfFire, _bulletSpeed, .. _resists.Values])
            modifier.ClearModifier();
    }

    /// <summary>
    /// Effects without a case are ignored. Whole-number stats cut off the fraction of the value, so
    /// 2.9 adds 2. Multipliers are summed and not compounded: two effects of 0.1 raise a stat by 20
    /// percent, not 21.
    /// </summary>
    private void Apply(StatusEffectTypes effect, float value)
    {
        switch (effect)
        {
            case StatusEffectTypes.AddStructureMax:
                _maxStructure.Add += (int)value;
                break;
            case StatusEffectTypes.MultStructureMax:
                _maxStructure.Mult += value;
                break;
            case StatusEffectTypes.AddExplosiveResist:
                AddResistModifierAdd(ResistType.explosive, value);
                break;
            case StatusEffectTypes.AddKineticResist:
                AddResistModifierAdd(ResistType.kinetic, value);
                break;
            case StatusEffectTypes.AddThermalResist:
                AddResistModifierAdd(ResistType.thermal, value);
                break;
            case StatusEffectTypes.AddAllResists:
                AddResistModifierAdd(ResistType.kinetic, value);
                AddResistModifierAdd(ResistType.thermal, value);
                AddResistModifierAdd(ResistType.explosive, value);
                break;
            case StatusEffectTypes.AddEnergyStart:
                _startEnergy.Add += (int)value;
                break;
            // A negative value makes flights cheaper, down to the limit of 0 in Fuel.
            case StatusEffectTypes.AddFuelCost:
                _fuel.Add += (int)value;
                break;
            case StatusEffectTypes.AddDamage:
                _damage.Add += (int)value;
                break;
            case StatusEffectTypes.MultDamage:
                _damage.Mult += value;
                break;
            case StatusEffectTypes.AddCritChance:
                _critChance.Add += value;
                break;
            case StatusEffectTypes.AddCritMult:
                _critMult.Add += value;
                break;
            case StatusEffectTypes.MultRateOfFire:
                _rateOfFire.Mult += value;
                break;
            case StatusEffectTypes.AddBulletSpeed:
                _bulletSpeed.Add += value;
                break;
        }
    }
}
