/*
 * Checks how status effects change one helicopter over simulated frames: how they add up, when
 * they apply, whether they stack, and how healing, energy and triggers follow from them. The
 * constructor builds the helicopter and registers the systems, and each test or theory row gets a
 * new instance of both. A test adds effects through Put, Cast or a perk, then reads the outcome
 * with Observe, or after Run. Expected numbers rest on the helper's base values and on its frame
 * of 0.25 s, so changing either one shifts them.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public class EffectTests : SimulationTest
{
    private readonly GameEntity _helicopter;

    public EffectTests()
    {
        // The two rates given here are the rest values 4 and 10 that the reload and cooling rows
        // expect; the remaining rest values come from the helper.
        _helicopter = Helicopter(""" "shoot_behavior": "nontarget", "ammo_reload_rate": 4, "overheat_downrate": 10 """);
        // Systems run in the order listed. The two resets therefore precede the effect and stat
        // systems, and the trigger system comes last, so an effect that it casts is first updated
        // in the next frame.
        Use(new AmmoReloadRateCurrentResetSystem(), new OverheatDownRateCurrentResetSystem(), new EffectUpdateSystem(),
            new StructureStateEffectUpdateSystem(), new ResistCurrentStateEffectUpdateSystems(),
            new DamageCurrentStateEffectUpdateSystem(), new RateOfFireCurrentStateEffectUpdateSystem(),
            new AmmoReloadRateCurrentStateEffectUpdateSystem(), new OverheatDownRateCurrentStateEffectUpdateSystem(),
            new BulletSpeedCurrentStateEffectUpdateSystem(), new CritChanceStateEffectUpdateSystem(),
            new CritMultStateEffectUpdateSystem(), new HelicopterEnergyRecoverySystem(), new UpdateTriggerSystem(Game));
    }

    /// <summary>
    /// Columns are the value of each effect, the stat at rest, and the stat under both. Multipliers
    /// are summed before use: 20 * (1 + 0.5 + 0.5) = 40, not 45. Other rows hit a limit: 20 - 100
    /// stops at 1, a resist of 1.2 at 0.99, and a bullet speed of 10,100 at 10,000.
    /// </summary>
    [Theory]
    [InlineData(StatusEffectTypes.MultDamage, 0.5f, 20, 40)]
    [InlineData(StatusEffectTypes.AddDamage, -50, 20, 1)]
    [InlineData(StatusEffectTypes.MultRateOfFire, -0.495f, 0.5f, 10)]
    [InlineData(StatusEffectTypes.AddKineticResist, 0.6f, 0, 0.99f)]
    [InlineData(StatusEffectTypes.AddThermalResist, 0.25f, 0, 0.5f)]
    [InlineData(StatusEffectTypes.AddExplosiveResist, 0.25f, 0, 0.5f)]
    [InlineData(StatusEffectTypes.AddAllResists, 0.25f, 0, 1.5f)]
    [InlineData(StatusEffectTypes.AddBulletSpeed, 5000, 100, 10_000)]
    [InlineData(StatusEffectTypes.AddCritChance, 0.6f, 0, 1)]
    [InlineData(StatusEffectTypes.AddCritMult, 0.5f, 2, 3)]
    [InlineData(StatusEffectTypes.AmmoReloadRateCurrent, 0.25f, 4, 6)]
    [InlineData(StatusEffectTypes.OverheatDownRateCurrent, 0.5f, 10, 20)]
    [InlineData(StatusEffectTypes.AddStructureMax, 50, 200, 300)]
    [InlineData(StatusEffectTypes.MultStructureMax, 0.25f, 200, 300)]
    [InlineData(StatusEffectTypes.AddEnergyMax, 2, 10, 14)]
    [InlineData(StatusEffectTypes.MultEnergyRecoveryTime, -0.25f, 2, 1)]
    public void Two_effects_add_up_within_their_limit_and_leave_no_trace(
        StatusEffectTypes status, float each, float rest, float under)
    {
        // Half a second covers exactly two frames of 0.25 s, so the third frame has to show the
        // rest value again.
        var effect = Effect(status, each, """ "duration": 0.5 """);
        // Put creates the effect entity directly, so the same effect can be on the helicopter
        // twice; Cast would need stacks_up for that.
        Put(effect, _helicopter);
        Put(effect, _helicopter);

        Assert.Equal([under, under, rest], Observe(3, () => ValueOf(status)));
        // Observe has cleaned up after its last frame, so a status entity found here would have
        // outlived its effect.
        Assert.Empty(World.Group(GameMatcher.StatusEffect));
    }

    /// <summary>
    /// Each digit stands for one frame of 0.25 s. A delay of 0.75 first applies in frame 3; a delay
    /// of 0.5 with a duration of 0.75 gives frames 2 to 4; ticks of 0.5 within 1.5 s give frames 2,
    /// 4 and 6. Without any timing the effect applies in every frame and does not end by itself.
    /// </summary>
    [Theory]
    [InlineData(""" "behaviour": "Once", "delay": 0.75 """, "0010000")]
    [InlineData(""" "duration": 0.75, "delay": 0.5 """, "0111000")]
    [InlineData(""" "duration": 1.5, "tick_time": 0.5 """, "0101010")]
    [InlineData("", "1111111")]
    public void An_effect_applies_once_by_ticks_or_in_every_frame(string timing, string applications)
    {
        Put(Effect(StatusEffectTypes.None, more: timing), _helicopter);

        Assert.Equal(applications, string.Concat(Observe(7, () => World.Group(GameMatcher.StatusEffect).Count)));

        // The row without timings still has a live effect at this point. Once the target can no
        // longer be found by its id, one frame has to be enough to remove it.
        _helicopter.RemoveEntityId();
        Run();
        Assert.Empty(World.Group(GameMatcher.Effect));
    }

    /// <summary>
    /// Base damage is 20 and each cast adds 5, so one surviving cast gives 25 and two give 30.
    /// </summary>
    [Theory]
    [InlineData(0, 25)]
    [InlineData(1, 30)]
    public void A_second_cast_replaces_the_first_unless_the_effect_stacks(int stacks, float damage)
    {
        var effect = Effect(StatusEffectTypes.AddDamage, 5, $""" "stacks_up": {stacks} """);
        EffectEntities.Cast(effect, World.NoId, _helicopter.entityId.Id);
        EffectEntities.Cast(effect, World.NoId, _helicopter.entityId.Id);

        Assert.Equal([damage], Observe(1, () => _helicopter.damageCurrent.Value));
    }

    /// <summary>
    /// Each frame heals a tenth of the maximum of 200, not of the current structure: 50 becomes 70
    /// and then 90, while 170 would reach 210 and stops at 200. The second row heals although
    /// isDeath is set, so it is the structure of 0 that blocks healing in the third.
    /// </summary>
    [Theory]
    [InlineData(170, false, 200)]
    [InlineData(50, true, 90)]
    [InlineData(0, true, 0)]
    public void Healing_stops_at_the_maximum_and_does_not_raise_a_downed_helicopter(float structure, bool isLeaving, float healed)
    {
        _helicopter.ReplaceStructureCurrent(structure);
        _helicopter.isDeath = isLeaving;
        Put(Effect(StatusEffectTypes.MultStructureCurr, 0.1f), _helicopter);

        Run(2);

        Assert.Equal(healed, _helicopter.structureCurrent.Value);
    }

    /// <summary>
    /// The grant of 3 and two timed steps of 1 make 5. A point bonus of 1.9 counts as 1 in each
    /// step, giving 3 + 2 * 2 = 7, and a bonus of -1 cancels the steps. A current-energy effect of
    /// 0.6 adds nothing, while -1 in every frame drains to zero, leaving only the step of the last
    /// frame. With no recovery time left, energy fills to its maximum of 10.
    /// </summary>
    [Theory]
    [InlineData(StatusEffectTypes.None, 0, 5)]
    [InlineData(StatusEffectTypes.AddEnergyPoint, 1.9f, 7)]
    [InlineData(StatusEffectTypes.AddEnergyPoint, -1, 3)]
    [InlineData(StatusEffectTypes.AddEnergyCurr, 0.6f, 5)]
    [InlineData(StatusEffectTypes.AddEnergyCurr, -1, 1)]
    [InlineData(StatusEffectTypes.MultEnergyRecoveryTime, -1, 10)]
    public void Energy_comes_from_grants_and_in_steps_over_time(StatusEffectTypes status, float value, int afterFourSeconds)
    {
        Game.CreateEntity().ReplaceHelicopterAddEnergy(3);
        Put(Effect(status, value), _helicopter);

        // Sixteen frames of 0.25 s make the four seconds, which is two recovery periods of 2 s.
        Run(16);

        Assert.Equal(afterFourSeconds, _helicopter.helicopterEnergyCurrent.EnergyCurrent);
    }

    /// <summary>
    /// The probe changes the values after the systems have run, so frame 1 sees 200 structure and
    /// no counts, and frame 3 sees 100, exactly half. A cast uses up a count: two towers are
    /// reached in frame 3 and again in frame 5. DestroyEnemies takes towers and dwellings together,
    /// 3 a frame, so it is met from frame 2 on.
    /// </summary>
    [Theory]
    [InlineData("HealthPercent", "LessOrEqual", 0.5f, "Once", "001000")]
    [InlineData("HealthPercent", "Less", 0.5f, "Always", "000111")]
    [InlineData("HealthPercent", "Equal", 0.5f, "Always", "001000")]
    [InlineData("EnergyCurrent", "Greater", 0, "Always", "000000")]
    [InlineData("DestroyTowers", "GreaterOrEqual", 2, "Always", "001010")]
    [InlineData("DestroyDwellings", "Greater", 3, "Always", "001010")]
    [InlineData("DestroyEnemies", "GreaterOrEqual", 2, "Always", "011111")]
    [InlineData("NumberOfCrit", "GreaterOrEqual", 3, "Once", "010000")]
    public void A_trigger_casts_its_effect_when_its_condition_is_met(
        string type, string test, float value, string repeat, string casts)
    {
        // Invariant formatting keeps 0.5 from being written with a decimal comma under some
        // cultures, which would break the JSON.
        Ability("perk", "Passive", Effect(StatusEffectTypes.AddDamage, 1, FormattableString.Invariant($$"""
            "behaviour": "Once", "triggers": [{ "requirements": [
                { "type": "{{type}}", "behaviour": "{{test}}", "value": {{value}}, "repeat_behaviour": "{{repeat}}" }] }]
            """)));
        HelicopterAbilities.InstallPerks(_helicopter, ["perk"]);

        var seen = Observe(6, () =>
        {
            _helicopter.structureCurrent.Value -= 50;
            World.TriggerCounters.triggerNumberOfDestroyedTowers.Value += 1;
            World.TriggerCounters.triggerNumberOfDestroyedDwellings.Value += 2;
            World.TriggerCounters.triggerNumberOfCrit.Value += 3;
            // The cast effect has the behaviour Once and is gone before the next frame's probe, so
            // the count equals the casts of this frame alone.
            return World.Group(GameMatcher.Effect).Count;
        });

        Assert.Equal(casts, string.Concat(seen));
    }

    /// <summary>
    /// Of the four effects only AddEnergyMax may become an entity, and just two errors are expected
    /// for the three left out.
    /// </summary>
    [Fact]
    public void A_perk_installs_neither_what_the_parameters_hold_already_nor_a_trigger_without_a_condition()
    {
        Ability("perk", "Passive",
            Effect(StatusEffectTypes.MultDamage, 1),
            Effect(StatusEffectTypes.Shield, 1, """ "triggers": [] """),
            Effect(StatusEffectTypes.Immortal, 1, """ "triggers": [{ "requirements": [] }] """),
            Effect(StatusEffectTypes.AddEnergyMax, 1));

        HelicopterAbilities.InstallPerks(_helicopter, ["perk"]);

        Assert.Equal("AddEnergyMax", Assert.Single(World.Group(GameMatcher.Effect)).effectId.Value);
        Assert.Empty(World.Group(GameMatcher.Trigger));
        Assert.Equal(2, TakeErrors().Length);
    }

    /// <summary>
    /// Reads the stat that a status acts on. Rate of fire is read as seconds between shots, and the
    /// three resists are summed, so 0.5 on each gives 1.5. The last arm serves both structure
    /// statuses, and a new status without an arm of its own would silently read the structure
    /// maximum.
    /// </summary>
    private float ValueOf(StatusEffectTypes status) => status switch
    {
        StatusEffectTypes.AddDamage or StatusEffectTypes.MultDamage => _helicopter.damageCurrent.Value,
        StatusEffectTypes.MultRateOfFire => _helicopter.oneShotTime.Value,
        StatusEffectTypes.AddKineticResist => _helicopter.kineticResistCurrent.Value,
        StatusEffectTypes.AddThermalResist => _helicopter.thermalResistCurrent.Value,
        StatusEffectTypes.AddExplosiveResist => _helicopter.explosiveResistCurrent.Value,
        StatusEffectTypes.AddAllResists =>
            _helicopter.kineticResistCurrent.Value + _helicopter.thermalResistCurrent.Value
            + _helicopter.explosiveResistCurrent.Value,
        StatusEffectTypes.AddBulletSpeed => _helicopter.bulletSpeedCurrent.Value,
        StatusEffectTypes.AddCritChance => _helicopter.critChanceCurrent.Value,
        StatusEffectTypes.AddCritMult => _helicopter.critMultCurrent.Value,
        StatusEffectTypes.AmmoReloadRateCurrent => _helicopter.ammoReloadRateCurrent.Value,
        StatusEffectTypes.OverheatDownRateCurrent => _helicopter.overheatDownRateCurrent.Value,
        StatusEffectTypes.AddEnergyMax => _helicopter.helicopterEnergyMaximum.Value.EnergyMaximum,
        StatusEffectTypes.MultEnergyRecoveryTime => _helicopter.helicopterEnergyTimeByOne.Value.Time,
        _ => _helicopter.structureMaximum.Value.Maximum,
    };
}
