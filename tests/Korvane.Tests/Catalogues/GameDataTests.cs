/*
 * Holds the packaged data against rules that span several sections. The constructor loads the
 * whole document, so a test can read it in two ways: as raw text by key path through
 * DataReferences, or as parsed records through the services of Data. The tests of weapons, effects
 * and texts compare the two views. The tests of player levels instead work out the worst case that
 * a player can bring about, from the private helpers at the end: TowersFor and PadsAt give what is
 * open at a level, LimitOf and ExperienceOf what a tower allows and yields.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Korvane.Tests.Content;

namespace Korvane.Tests.Catalogues;

/// <summary>The packaged parameters, held against what the game assumes of them.</summary>
public sealed class GameDataTests : CatalogueTest
{
    /// <summary>
    /// The base constructor has already set up the library and Data by now, which the loading
    /// needs. The test framework makes a new instance for each test, so no test sees the changes of
    /// another.
    /// </summary>
    public GameDataTests() => LoadPackagedData();

    /// <summary>
    /// Both sides are sorted, so the order is free, but a missing file, a surplus file and a key
    /// claimed by two sections all show up as a difference. A section without values adds nothing.
    /// </summary>
    [Fact]
    public void There_is_a_file_for_each_section() => Assert.Equal(
        Enum.GetValues<ConfigEvents>().SelectMany(section => section.GetAllValues() ?? []).Order(),
        DataReferences.Document.Select(section => section.Key).Order());

    /// <summary>
    /// The smallest value found under a key must be above zero, so one bad record is enough to
    /// fail. A key that occurs nowhere in the data fails too, because there is no smallest value; a
    /// renamed key must be renamed here. The key is the failure message.
    /// </summary>
    [Theory]
    [InlineData("rate_of_fire", "bullet_speed", "signature_radius", "structure", "tick_time", "attack_duration")]
    [InlineData("period", "quantity", "amount", "frequency_of_impressions", "base_target_helicopter_power", "goal/count")]
    [InlineData("helicopter_accelerate_distance", "helicopter_break_distance", "helicopter_rotate_interpolation_distance")]
    [InlineData("accelerate_animation_time", "break_animation_time", "none_animation_time", "turn_time", "time_to_assist")]
    [InlineData("helicopter_attack_speed", "energy_slot", "recovery_time_by_one_energy", "chest_cost", "max_tickets_amount")]
    public void No_divisor_is_zero(params string[] keys) => Assert.All(keys, key =>
        Assert.True(DataReferences.At(key).Min(value => JsonValue.Create(value).To<float>()) > 0, key));

    [Fact]
    public void Every_kind_of_weapon_effect_and_trigger_is_used_by_something_that_a_player_can_meet()
    {
        // What a player can meet is taken from the raw document: the abilities named by any
        // ability_id and those listed by towers. Present fails the test if the catalogue gives
        // null for one of these ids.
        var abilities = DataReferences.At("ability_id").Concat(DataReferences.At("towers/abilities"))
            .Select(id => Present(Data.AbilitiesService.AbilityForId(id)));
        // The query above is lazy and runs here, so an unknown ability id surfaces at this line.
        var effects = abilities.SelectMany(ability => ability.EffectIdList).ToHashSet();

        // What remains after Except are effects that no reachable ability lists, so dead records
        // fail.
        Assert.Empty(Data.EffectServices.Effects.Keys.Except(effects));
        // The expected names are exact: once the data uses Negotiation, this line fails as well
        // and the name has to be taken out.
        Assert.Equal(["None", "Negotiation"], Unused<StatusEffectTypes>("state_effect"));
        Assert.Equal(["None"], Unused<AbilityBehaviourTypes>("effects/target"));
        Assert.Empty(Unused<ShotBehavior>("shoot_behavior"));
        Assert.Empty(Unused<EffectRequirementsType>("requirements/type"));
        Assert.Empty(Unused<EffectRequirementsBehaviour>("requirements/behaviour"));

        // Names are compared as text with regard to case, so a value that the data writes as a
        // number or in other capitals counts as unused.
        static IEnumerable<string> Unused<T>(string place)
            where T : struct, Enum => Enum.GetNames<T>().Except(DataReferences.At(place));
    }

    [Fact]
    public void Shields_heals_and_damage_are_not_applied_anew_in_every_frame() =>
        Assert.All(Data.EffectServices.Effects.Values, effect =>
        {
            var once = effect.Behaviour == EffectBehaviourTypes.Once;
            // A shield must be applied once and last for some time. Changes to structure or energy
            // and direct damage must be applied once or last at least one tick: a duration of 3
            // with a tick of 1 passes, 0.5 with a tick of 1 does not. A comparison with null is
            // false, so a repeating effect without a tick time fails. The damage kinds are matched
            // as a range, which makes the order of the enum members matter.
            var sound = effect.StatusEffect switch
            {
                StatusEffectTypes.Shield => once && effect.Duration > 0,
                StatusEffectTypes.AddStructureCurr or StatusEffectTypes.MultStructureCurr or StatusEffectTypes.AddEnergyCurr
                    or (>= StatusEffectTypes.ApplyFlatDamageDirect and <= StatusEffectTypes.ApplyRelativeDamageThermal) =>
                    once || effect.Duration >= effect.TickTime,
                _ => true,
            };
            Assert.True(sound, effect.Id);
        });

    [Fact]
    public void The_numbers_in_a_description_are_those_of_its_ability_task_or_purchase()
    {
        // Pairs the key of each description with the figures it may mention: the goal count of a
        // task, the amounts of the items in a purchase, and for an ability whatever its effects
        // yield.
        List<(string Key, IEnumerable<float> Figures)> texts =
        [
            .. DataReferences.Document["tasks"]!["tasks"].Objects().Select(task =>
                ($"{task["visual"]!["description"]}", (IEnumerable<float>)[(float)task["goal"]!["count"]!])),
            .. DataReferences.Document["purchases"].Objects().Select(purchase => (
                $"{purchase["visual"]!["description"]}",
                purchase["rewards"]!["items"].Objects().Select(item => (float)item["cost"]!))),
        ];
        // The figures stay lazy and are worked out when the query below looks for a number, so a
        // description without numbers never asks for them.
        Data.AbilitiesService.Foreach(ability => texts.Add((
            $"{ability.Id}_description", ability.EffectIdList.SelectMany(id => FiguresOf(Data.EffectServices.Effects[id])))));

        // Commas are removed first, so that 1,500 is read as one number. The pattern takes no
        // sign, hence the figures are compared by magnitude: a value of -0.25 also counts as -25
        // and so allows a text to say 25%. The check goes one way, as a figure that the text
        // leaves out is no error.
        Assert.Empty(
            from text in texts
            let told = Regex.Matches($"{DataReferences.Texts[text.Key]}".Replace(",", ""), @"\d+(\.\d+)?")
            from number in told.Select(match => float.Parse(match.Value, CultureInfo.InvariantCulture))
            where !text.Figures.Any(figure => Math.Abs(Math.Abs(figure) - number) < 0.001f)
            select $"{text.Key}: {number}");
    }

    [Fact]
    public void Every_helicopter_has_all_resists_and_a_perk_tree_that_fits_the_hangar_and_the_three_keys() =>
        Assert.All(Data.HelicoptersService.Helicopters.Values, helicopter =>
        {
            var health = Present(helicopter.HealthParameters);
            var tree = Present(Data.PerksTreeService.GetPerkTreeForHelicopterType(helicopter.Type));
            // The last slot of the longest branch stands for the end of the tree, and its level
            // bounds the checks below. This relies on the slots being listed from the first row to
            // the last.
            var lastRow = Present(tree.GetBranchWithMaxSlots()).Slots.Last().Requirement.HelicopterLevel;

            Assert.All([ResistType.kinetic, ResistType.thermal, ResistType.explosive], kind =>
                Assert.True(health.ResistForType(kind).Found));
            Assert.InRange(tree.GetAllAbilities(AbilityActivationTypes.Active).Count, 1, 3);
            // A last row above the helicopter's highest level could not be unlocked.
            Assert.InRange(lastRow, 1, Data.HelicoptersService.MaxLevelHelicopters[helicopter.Type]);
            Assert.All(tree.Chests.Values, chest => Assert.InRange(chest.Requirements.HelicopterLevel, 1, lastRow));
        });

    [Fact]
    public void Difficulties_are_numbered_from_zero_and_no_requirement_asks_for_a_better_building()
    {
        // The sequences are compared in order, so a gap fails: two difficulties with the keys 0
        // and 2 do not match 0 and 1.
        Assert.Equal(Enumerable.Range(0, Data.DifficultyService.Difficulty.Count), Data.DifficultyService.Difficulty.Keys);
        Assert.Empty(DataReferences.At("requirements/buildings/level").Except(["1"]));
    }

    /// <summary>
    /// The upper bound is open, so this says that the longest upgrade is at least as long as the
    /// greatest booster value. Max throws on an empty sequence, so both paths must exist in the
    /// data.
    /// </summary>
    [Fact]
    public void The_longest_work_on_a_tower_lasts_as_long_as_the_greatest_booster_takes_off() =>
        Assert.InRange(
            DataReferences.At("towers/upgrading/time").Max(int.Parse),
            DataReferences.At("boosters/value").Max(int.Parse),
            int.MaxValue);

    // Experience comes from towers alone, so a level that they cannot pay for would end the game.
    [Fact]
    public void Each_player_level_can_be_reached_with_the_towers_and_slots_of_the_one_before()
    {
        // The loop ends at the last level, which has no next one to reach.
        for (var level = 1; Data.PlayerLevelingService.GetDataForLevel(level + 1) is { } next; level++)
        {
            // The worst choice a player can make: every tower appears as often as it may be built,
            // and the least rewarding ones fill the pads. With gains of 10 (limit 2) and 50 (limit
            // 3) on three pads, that is 10 + 10 + 50 = 70.
            var poorestChoice = TowersFor(SlotTypes.normal, level)
                .SelectMany(tower => Enumerable.Repeat(ExperienceOf(tower, level), LimitOf(tower)))
                .Order()
                .Take(PadsAt(level).Count);

            Assert.True(poorestChoice.Sum() >= next.Experience, $"Level {next.Level} is out of reach.");
        }
    }

    // A pad stays empty if all towers that fit it stand elsewhere, so they must outnumber the other pads that take them.
    [Fact]
    public void At_each_player_level_every_pad_can_be_filled_whatever_was_built_before()
    {
        // Unlike the loop above, this one includes the last level, since pads have to be filled
        // there too.
        for (var level = 1; Data.PlayerLevelingService.GetDataForLevel(level) is not null; level++)
        {
            var pads = PadsAt(level);
            Assert.All(pads.Distinct(), kind =>
            {
                var fitting = TowersFor(kind, level).ToList();
                // Counts the pads of any kind that could use up one of the fitting towers. If two
                // normal pads and one extra pad all take the same tower, there are three places,
                // and a limit of 2 could leave one of them empty.
                var places = pads.Count(pad => fitting.Exists(tower => Present(tower.RequirementParameters).HasType(pad)));
                Assert.True(fitting.Sum(LimitOf) >= places, $"A pad of the {kind} kind can stay empty at level {level}.");
            });
        }
    }

    /// <summary>What a text may tell of an effect: its times, and its value as a number, a share or a sum of ticks.</summary>
    private static IEnumerable<float> FiguresOf(EffectParameters effect)
    {
        var value = effect.StatusEffectValue.Value;
        // Whole ticks within the duration: 5 with a tick of 2 gives 2 ticks, so a value of 0.1 may
        // be told as 0.1, 10, 0.2 or 20. An absent tick time counts as 1 and an absent duration as
        // 0.
        var ticks = MathF.Floor((effect.Duration ?? 0) / (effect.TickTime ?? 1));
        var conditions = effect.Triggers?.TriggersParameters
            .SelectMany(trigger => trigger.RequirementsParameters?.EffectRequirementsParameterList ?? [])
            .Select(condition => 100 * condition.Value);
        return [effect.Duration ?? 0, value, 100 * value, ticks * value, 100 * ticks * value, .. conditions ?? []];
    }

    private static int LimitOf(TowerParameters tower) => Present(tower.ConstructionParameters).BuildLimit;

    /// <summary>
    /// A tower without requirements is not open, because null &lt;= level is false. TowersFor
    /// relies on this: its Present call runs after this check has passed.
    /// </summary>
    private static bool IsOpen(TowerParameters tower, int level) => tower.RequirementParameters?.PlayerLevel <= level;

    private IEnumerable<TowerParameters> TowersFor(SlotTypes pad, int level) => Data.TowersService.ConstructionSequence
        .Where(tower => IsOpen(tower, level) && Present(tower.RequirementParameters).HasType(pad));

    /// <summary>The kinds of the pads at home that a player of this level may have for towers.</summary>
    private List<SlotTypes> PadsAt(int level)
    {
        const int homeMap = 1;
        // The slots with the four lowest ids are left out as those of buildings. They are skipped
        // after the filter by level, so the count is right as long as these four are open from the
        // first level on.
        const int buildings = 4;
        return
        [
            .. Present(Data.MapsService.AllSlotsForMapId(homeMap))
                .Where(slot => slot.SlotRequirement?.PlayerLevel <= level)
                .OrderBy(slot => slot.Id)
                .Skip(buildings)
                .Select(slot => slot.SlotType),
        ];
    }

    /// <summary>What building the tower and upgrading it as far as the player's level allows gives.</summary>
    private int ExperienceOf(TowerParameters tower, int level)
    {
        var experience = tower.ConstructionParameters?.Experience ?? 0;
        // Follows the chain of upgrades until a tower has none or the next one is not open yet.
        // With 20 for building and 5 for a step to a last tower that gives nothing itself, the sum
        // is 25, or 20 while that tower is closed. The chain must not lead back to itself, or the
        // recursion would not end.
        return tower.UpgradingParameters is { } step && Data.TowersService.Towers[step.To] is var next && IsOpen(next, level)
            ? experience + step.Experience + ExperienceOf(next, level)
            : experience;
    }
}
