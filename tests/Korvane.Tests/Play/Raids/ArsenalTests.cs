/*
 * Casts the whole ability catalogue in one battle and then checks that no effect in the effect
 * catalogue was left out. An ability goes one of three ways: through the nearest tower, through
 * the player's key, or by having its effects created directly. A handler on the EffectDelay group
 * gathers the ids for the final check.
 */
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

public sealed class ArsenalTests
{
    [Fact]
    public void Every_ability_and_effect_in_the_data_is_cast_in_a_live_battle_without_an_error()
    {
        using var game = RaidStaging.OverTheFirstBlock(difficulty: 2);
        game.Enemies.ForEach(enemy => enemy.Hardened());
        game.Flying.Hardened();
        game.MoveCursorTo(game.CentreOf(game.NearestTower));

        var applied = new HashSet<string>();
        // An effect counts as applied when it leaves this group, so the handler must be in place
        // before the first cast.
        World.Group(GameMatcher.EffectDelay).Removed +=
            (effect, _) => applied.Add(effect.hasEffectId ? effect.effectId.Value : "");
        var ofTowers = World.Catalogues.TowersService.Towers.Values
            .SelectMany(tower => tower.AbilityParameters?.Abilities ?? [])
            .ToHashSet();

        World.Catalogues.AbilitiesService.Foreach(ability =>
        {
            // Tower abilities are sorted out first, so one that is also active is cast by a tower
            // and not by key.
            if (ofTowers.Contains(ability.Id))
                CastByTower(game, ability.Id);
            else if (ability.ActivationType == AbilityActivationTypes.Active)
                CastByKey(game, ability.Id);
            else
                StartEffects(game, ability);
        });
        game.Wait(15);

        Assert.Empty(World.Catalogues.EffectServices.Effects.Keys.Except(applied));
    }

    private static void CastByTower(TestGame game, string abilityId)
    {
        var tower = game.NearestTower;
        game.WaitUntil(() => !tower.isDeactivation);
        tower.ReplaceAbilityId(abilityId);
        tower.ReplaceEnemyAbilityCooldown(0);
        game.Wait(3);
    }

    private static void CastByKey(TestGame game, string abilityId)
    {
        game.Equip(abilityId);
        game.SetEnergy(100);
        game.Hold(Key.Q);
        game.Lift(Key.Q);
        Assert.Equal(abilityId, World.Statistic.abilitiesUsed.Value.LastOrDefault());
        game.Wait(1);
    }

    /// <summary>A passive ability's effects start with the flight or by a trigger, and in the same way in both cases.</summary>
    private static void StartEffects(TestGame game, AbilityParameters ability)
    {
        var helicopterId = game.Flying.entityId.Id;
        var effects = EffectEntities.RecordsOf(ability)
            .Select(effect => EffectEntities.Create(effect, helicopterId, helicopterId));
        // Making a list runs the lazy query that creates the effects; without it no effect would
        // exist during the steps below.
        var lasting = effects.ToList().FindAll(effect => effect.effectBehaviour.Value != EffectBehaviourTypes.Once);
        game.Step(3);
        lasting.ForEach(effect => effect.isDeath = true);
    }
}
