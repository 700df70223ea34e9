/*
 * Covers the hangar: levelling a helicopter up, collecting its chest, researching perks, counting
 * what can be constructed and applying passive effects to the parameters. The first two tests
 * change the account on the server, send real requests and compare both sides at the end. The
 * constructable count and the effects use hand-written sections, and WithMasteries replaces the
 * whole hangar for each case it computes.
 */
namespace Korvane.Tests.Accounts;

public sealed class HelicopterTests : AccountTest
{
    private static UserHelicoptersService Hangar => Account.UserHelicoptersService;

    [Fact]
    public void A_helicopter_levels_up_into_a_new_one_at_the_end_of_the_list_and_opens_its_chest()
    {
        // The wasp gets no experience, so the kestrel alone counts as upgradable.
        Arrange(player =>
        {
            player.Hangar["kestrel_1"].Experience = 1000;
            player.Hangar["wasp_2"].Experience = 0;
            player.Wallet[Coins] = 1000;
        });
        Assert.Equal(1, Hangar.CountUpgradableHelicopters);
        Assert.Equal(UserPerkChestStatus.Locked, TreeOf("kestrel_1").Chests[1].Status);
        // The handler reads the helicopter by its id, so the removal must be announced while the
        // old one is still in the dictionary.
        Hangar.EventUserHelicopterRemoved += id => Calls.Add($"removed {Hangar.Helicopters[id].Id}");
        Hangar.EventUserHelicopterCreated += helicopter => Calls.Add($"created {helicopter.Id}");

        Await(() => NetworkService.Instance.UpgradeHelicopter("kestrel_1", null));
        AssertCalls("removed kestrel_1, created kestrel_2");
        // The new level is not put in the old one's place: kestrel_1 is taken out and kestrel_2 is
        // added behind wasp_2.
        Assert.Equal(["wasp_2", "kestrel_2"], Hangar.Helicopters.Keys);

        var chest = TreeOf("kestrel_2").Chests[1];
        Assert.Equal(UserPerkChestStatus.Unlocked, chest.Status);
        Await(() => chest.Collect(response => Calls.AddRange(CollectableRewardParameters.Parse(response.DataAsJson).Items.Keys)));
        // AssertCalls has emptied the list above, so whatever it holds now are the ids of the
        // chest's items.
        Assert.NotEmpty(Calls);
        Assert.Equal((UserPerkChestStatus.Collected, false), (chest.Status, chest.Locked));
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_perk_needs_its_price_and_the_slot_before_it_and_changes_the_helicopter_once_researched()
    {
        Arrange(player =>
        {
            player.Account.Helicopters.Clear();
            player.Hangar.Add("kestrel_3");
            player.Wallet[StaticItems.BlueprintEquip_01] = 0;
            player.Wallet[StaticItems.BlueprintEquip_02] = 50;
        });
        // The rest of the test runs on a hangar that has received the same parameters twice, so a
        // repeat must not disturb the perk trees.
        PublishParametersAgain();
        var (helicopter, branches) = (Hangar.Helicopters["kestrel_3"], TreeOf("kestrel_3").BranchesSequence);
        var (repair, frame) = (branches[1].SlotsSequence[0], branches[1].SlotsSequence[1]);
        var structure = helicopter.Parameters.MaxStructure;
        // A branch's first slot has none before it, so here the missing blueprints hold it back.
        // In the other branch the first slot can be paid for, while the second waits until the
        // first is researched.
        Assert.False(branches[0].SlotsSequence[0].IsCanUnlock());
        Assert.Equal((true, false), (repair.IsCanUnlock(), frame.IsCanUnlock()));

        Await(() => repair.Research(exchange: false));
        Assert.True(frame.IsCanUnlock());
        frame.Research(exchange: false);
        LoseAnswer("/activate-perk");
        // While the outcome is unknown the slot stays locked and the structure keeps its old
        // value. The perk takes effect when the resend is answered.
        Assert.Equal((true, structure), (frame.Locked, helicopter.Parameters.MaxStructure));
        Game.WaitUntil(() => !frame.Locked);

        Assert.True(helicopter.Parameters.MaxStructure > structure);
        Assert.Equal(["field_repair_1", "reinforced_frame_1"], TreeOf("kestrel_3").GetAvailableAbilities());
        Assert.Equal(2 + 3, TreeOf("kestrel_3").GetExtraBonusValueCurrent());
        Game.AssertAgreesWithServer();
    }

    /// <summary>
    /// The 999 wasp blueprints do not count because a wasp is already owned. The mantis costs 20,
    /// so 19 blueprints give a count of 0 and 20 give 1.
    /// </summary>
    [Fact]
    public void Only_types_that_are_not_owned_and_can_be_paid_for_count_as_constructable()
    {
        Receive("'items': [{'item_id': 'blueprint_wasp', 'value': 999}, {'item_id': 'blueprint_mantis', 'value': 19}]");
        Assert.Equal(0, Hangar.CountConstructionHelicopters);

        Receive("'items': [{'item_id': 'blueprint_mantis', 'value': 20}]");
        Assert.Equal((1, true), (Hangar.CountConstructionHelicopters, Hangar.CanConstructHelicopterForType("mantis")));
    }

    /// <summary>
    /// The base values come from WithMasteries. Structure 7 * 1.5 = 10.5 becomes 10 and damage 23 *
    /// 0.5 = 11.5 becomes 12, which neither truncation nor rounding halves up would both give.
    /// Added damage is cut first, so 2.9 adds 2 and -2.9 takes 2, while bullet speed keeps its
    /// fraction: 10 + 2.5 = 12.5. The remaining rows reach a limit, such as a thermal resist of
    /// 0.25 + 1 held at 0.99, or show that a kinetic bonus leaves the thermal resist alone.
    /// </summary>
    [Fact]
    public void Passive_effects_truncate_their_addends_round_halves_to_even_and_stay_within_limits()
    {
        (string Effect, float Value, Func<HelicopterParameters, float> Read, float Expected)[] cases =
        [
            ("MultStructureMax", 0.5f, values => values.MaxStructure, 10),
            ("AddStructureMax", -9, values => values.MaxStructure, 0),
            ("MultDamage", -0.5f, values => values.Damage, 12),
            ("AddDamage", 2.9f, values => values.Damage, 25),
            ("AddDamage", -2.9f, values => values.Damage, 21),
            ("MultDamage", -1, values => values.Damage, 1),
            ("AddCritChance", 1.3f, values => values.CritChance, 1),
            ("AddCritMult", -5, values => values.CritMult, 1),
            ("MultRateOfFire", -1, values => values.RateOfFire, 0.1f),
            ("AddBulletSpeed", 2.5f, values => values.BulletSpeed, 12.5f),
            ("AddFuelCost", -7, values => values.Fuel, 0),
            ("AddAllResists", 1, values => values.ResistForType(ResistType.thermal), 0.99f),
            ("AddKineticResist", 1, values => values.ResistForType(ResistType.thermal), 0.25f),
        ];

        Assert.All(cases, row => Assert.Equal(row.Expected, row.Read(WithMasteries(1, row.Effect, row.Value))));
        // Each mastered tree in the hangar adds its bonus to the helicopter being read, so the
        // second helicopter's mastery raises the damage of the first: 23 + 2 + 2 = 27.
        Assert.Equal(23 + 2 + 2, WithMasteries(2, "AddDamage", 2).Damage);
        // The mere presence of the 'triggers' key, even with an empty list, keeps an effect out of
        // the passive values.
        Assert.Equal(23, WithMasteries(1, "AddDamage", 2, ", 'triggers': []").Damage);
    }

    private static UserHelicopterPerkTree TreeOf(string id) =>
        Assert.IsType<UserHelicopterPerkTree>(Hangar.Helicopters[id].PerkTree);

    /// <summary>A helicopter in a hangar where that many have mastered a tree whose bonus is the one effect.</summary>
    private static HelicopterParameters WithMasteries(int count, string effect, float value, string moreKeys = "")
    {
        // Helicopters left from the previous case would bring their masteries along, so the hangar
        // is emptied first.
        Hangar.Cleanup();
        // The ability also lists an effect that is not configured, which must be passed over
        // without losing the one that is.
        Configure($$$"""
            'helicopters': [
                {'id': 'h0', 'type': 'a', 'fuel_per_battle': 5,
                    'health': {'structure': 7, 'resists': {'kinetic': 0, 'thermal': 25}},
                    'shoot': {'damage': 23, 'rate_of_fire': 2, 'bullet_speed': 10}},
                {'id': 'h1', 'type': 'b'}],
            'effects': [{'id': 'e', 'state_effect': '{{{effect}}}', 'value': {'value': {{{value}}} }{{{moreKeys}}} }],
            'perks_tree': [{'perk_tree_id': 't', 'extra_bonus': {'ability_id': 'a'}}],
            'abilities': [{'id': 'a', 'activation_type': 'Passive', 'effects': ['e', 'unknown'],
                'visual': 'ScriptableObjects/Abilities/passive_mastery'}]
            """);
        var entries = Enumerable.Range(0, count)
            .Select(index => $"{{'helicopter_id': 'h{index}', 'perk_tree': {{'perk_tree_id': 't', 'mastery': true}}}}");
        Receive($"'helicopters': {{'upset': [{string.Join(',', entries)}]}}");
        return Hangar.Helicopters["h0"].Parameters;
    }
}
