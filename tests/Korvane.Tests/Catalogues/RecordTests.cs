/*
 * Pins how single records are read from JSON: which defaults stand in for absent keys, which list
 * entries are dropped, and what the small calculations on the records return. Each test parses a
 * fragment with the record's own Parse method, so no section is posted and no catalogue is filled.
 * The defaults matter most to a maintainer, since several of them are not the zero value of their
 * type.
 */
namespace Korvane.Tests.Catalogues;

public sealed class RecordTests : CatalogueTest
{
    [Fact]
    public void Absent_keys_take_the_defaults_that_are_not_zero()
    {
        // The sections are present but empty, so their records exist and show their own defaults.
        var helicopter = HelicopterStaticParameters.Parse(JsonOf("{'id': 'h', 'visual': {}, 'shoot': {}, 'construction': {}}"));
        var tower = TowerParameters.Parse(JsonOf("{'id': 't', 'shoot': {}, 'construction': {}, 'upgrading': {}}"));
        var point = WayPointParameters.Parse([]);

        Assert.Equal((true, 1f), (helicopter.VisualParameters?.ShowInHangar, helicopter.ShotParameters?.CritMult));
        Assert.Equal((99, 1f), (tower.ConstructionParameters?.BuildLimit, tower.ShotParameters?.CritMult));
        // Null if neither of the two has a price. An upgrade differs: without a cost it has a
        // price with no items.
        Assert.Null(helicopter.CostParameters ?? tower.ConstructionParameters?.CostParameters);
        Assert.Empty(Present(tower.UpgradingParameters).CostParameters.Items);
        // The smallest positive float, so an ability without a cast time still has one above zero.
        Assert.Equal(float.Epsilon, AbilityParameters.Parse(JsonOf("{'id': 'a'}")).CastTime);
        Assert.Equal((-1, -1), (BlockRequirement.Parse([]).UnlockBlockId, SlotRequirement.Parse([]).UnlockSlotId));
        Assert.Equal((-1, -1), (point.BlockId, point.NextPointId));
    }

    [Fact]
    public void Lists_keep_the_elements_that_they_can_read()
    {
        var cost = CostParameters.Parse(JsonOf("{'items': [{'id': 'fuel', 'cost': 5}, 7, {'id': 'coin'}]}"));
        var ability = AbilityParameters.Parse(JsonOf("{'id': 'a', 'effects': ['e1', 7, {}]}"));
        var slots = TowerRequirementParameters.Parse(JsonOf("{'slot': {'types': ['extra', 'Normal', 'normal']}}"));
        var health = HealthParameters.Parse(JsonOf("{'resists': {'kinetic': 25, 'all': 5, 'Thermal': 50}}"));

        // The bare 7 is no object and is dropped, while the coin without a cost stays with 0.
        Assert.Equal([new("fuel", 5), new("coin", 0)], cost.Items);
        // Here the 7 is kept, read as text, and the empty object is dropped.
        Assert.Equal(["e1", "7"], ability.EffectIdList);
        Assert.Equal([SlotTypes.extra, SlotTypes.normal], slots.Types);
        // The file gives percent and the record a share: 25 becomes 0.25. The key Thermal in the
        // line above is not matched to thermal, so that kind is reported as not found, with 0.
        Assert.Equal((true, 0.25f), health.ResistForType(ResistType.kinetic));
        Assert.Equal((false, 0), health.ResistForType(ResistType.thermal));
    }

    /// <summary>
    /// Presence decides, not the value: is_currency counts as set although it is false, and
    /// cannot_exceed_limit takes effect although it is null.
    /// </summary>
    [Theory]
    [InlineData("{'id': 'i'}", false, true)]
    [InlineData("{'id': 'i', 'is_currency': false, 'cannot_exceed_limit': null}", true, false)]
    public void The_flags_of_an_item_count_by_being_there(string json, bool isCurrency, bool exceedLimit)
    {
        var item = ItemParameters.Parse(JsonOf(json));

        Assert.Equal((isCurrency, exceedLimit), (item.IsCurrency, item.ExceedLimit));
    }

    /// <summary>
    /// Both ends of a range belong to it, so 5 still gets 100. Levels 6 and 0 lie in no range and
    /// get the one for the levels 8 to 9, which is listed first here; the choice goes by level and
    /// not by position.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(5, 100)]
    [InlineData(6, 200)]
    [InlineData(0, 200)]
    public void A_level_outside_every_range_gets_the_highest_range(int level, int amount)
    {
        const string values = """
            [{'max_count': 200, 'pool': 400, 'border': 0.5, 'requirements': {'min_level_of_player': 8, 'max_level_of_player': 9}},
             {'max_count': 100, 'border': 0.2, 'pool': 500, 'requirements': {'min_level_of_player': 1, 'max_level_of_player': 5}}]
            """;
        var json = JsonOf($$"""{'id': 'i', 'building_id': 'b', 'params': {{values}}}""");

        Assert.Equal(amount, ItemParameters.Parse(json).GetValueForPlayerLevel(level).MaxCount);
        // The border in the file is a share of the pool, and the record holds the product: 0.5 of
        // 400 is 200, and 0.2 of 500 is 100. This is why one expected amount serves both records.
        Assert.Equal(amount, GeneratorParameters.Parse(json).GetValueForPlayerLevel(level).Border);
    }

    /// <summary>
    /// Two shots per second for 3 seconds at 10 each make 60 damage, spread over 1 second of delay
    /// and 3 of attack: 15. Without either time the result is 0 and not a division by zero.
    /// </summary>
    [Theory]
    [InlineData("{'attack_delay': 1, 'attack_duration': 3, 'rate_of_fire': 2, 'damage': 10}", 15)]
    [InlineData("{'rate_of_fire': 2, 'damage': 10}", 0)]
    public void Damage_per_second_is_averaged_over_burst_and_pause(string shot, float dps) =>
        Assert.Equal(dps, TowerParameters.Parse(JsonOf($$"""{'id': 't', 'shoot': {{shot}}}""")).GetDps());

    [Fact]
    public void An_effect_tells_zero_from_absent_and_carries_its_triggers()
    {
        var effect = EffectParameters.Parse(JsonOf("""
            {'id': 'e', 'stacks_up': 2, 'duration': 0, 'radius': 4, 'triggers': [{'requirements': [
              {'type': 'EnergyCurrent', 'value': 50, 'behaviour': 'Greater', 'repeat_behaviour': 'Always'}]}, {}]}
            """));
        var triggers = Present(effect.Triggers).TriggersParameters;
        var watch = Assert.Single(Present(triggers[0].RequirementsParameters).EffectRequirementsParameterList);

        // A duration of 0 stays 0, whereas the absent tick time is null. The radius is kept
        // squared, so 4 gives 16, and any stacks_up like the 2 here reads as true.
        Assert.Equal((true, 0f, 16f, null), (effect.StacksUp, effect.Duration, effect.RadiusSqr, effect.TickTime));
        Assert.Equal((EffectRequirementsType.EnergyCurrent, 50), (watch.Type, watch.Value));
        Assert.Equal(EffectRequirementsBehaviour.Greater, watch.Behaviour);
        Assert.Equal(EffectRequirementsRepeatBehaviour.Always, watch.RepeatBehaviour);
        // An empty trigger is kept in the list, with null for its requirements.
        Assert.Null(triggers[1].RequirementsParameters);
    }

    /// <summary>
    /// Gives the last level reached and the first one above the value, with 0 where there is none;
    /// a level equal to the value counts as reached. The list is read in the order given: in [20,
    /// 10] the first entry is already above 15, so the 10 after it is not considered.
    /// </summary>
    [Theory]
    [InlineData("[10, 20, 30]", 5, 0, 10)]
    [InlineData("[10, 20, 30]", 10, 10, 20)]
    [InlineData("[10, 20, 30]", 30, 30, 0)]
    [InlineData("[20, 10]", 15, 0, 20)]
    [InlineData("[]", 15, 0, 0)]
    public void The_ticket_generator_lies_between_two_levels(string levels, int value, int previous, int next) => Assert.Equal(
        (previous, next),
        LeagueParameters.Parse(JsonOf($$"""{'id': 'l', 'generator_levels': {{levels}}}""")).GetGeneratorValue(value));

    /// <summary>
    /// An item id counts on a node of type Item and is ignored on a Drop node. The nodes below an
    /// Item are not searched, and Gem does not match gem. An absent tree yields nothing.
    /// </summary>
    [Theory]
    [InlineData("{'type': 'Drop', 'nodes': [{}, {'type': 'Drop', 'nodes': [{'type': 'Item', 'item_id': 'gem'}]}]}", true)]
    [InlineData("{'type': 'Item', 'item_id': 'Gem', 'nodes': [{'type': 'Item', 'item_id': 'gem'}]}", false)]
    [InlineData("{'type': 'Drop', 'item_id': 'gem'}", false)]
    [InlineData("null", false)]
    public void A_drop_tree_yields_the_items_at_its_leaves(string root, bool yields) =>
        Assert.Equal(yields, ItemDropTreeParameters.Parse(JsonOf($$"""{'id': 'd', 'drop': {{root}}}""")).CanDropItem("gem"));

    /// <summary>
    /// Three outcomes are kept apart: 0 is left, 2 is not left, and an absent key gives null.
    /// </summary>
    [Theory]
    [InlineData("{'active_side': 0}", true)]
    [InlineData("{'active_side': 2}", false)]
    [InlineData("{}", null)]
    public void A_speech_may_leave_the_side_unsaid(string json, bool? isLeft) =>
        Assert.Equal(isLeft, DialogueSpeech.Parse(JsonOf(json)).IsActiveSideLeft);
}
