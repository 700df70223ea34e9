/*
 * Turns consumable items and perk ability ids into effects on one helicopter. InstallConsumables
 * accepts only passive abilities, while InstallPerks also creates entities for active ones and
 * returns them for the HUD. Both hand passive effects to InstallPassive, which creates either an
 * effect entity or a trigger entity. The helicopter must already have its entity id and its
 * current and maximum energy, because these are read here.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Gives a helicopter the entities of its abilities: active ones, triggers and lasting passive effects.</summary>
internal static class HelicopterAbilities
{
    public static void InstallConsumables(GameEntity helicopter, IEnumerable<string> itemIds)
    {
        var consumables = World.Catalogues.ConsumablesService.ConsumablesConfigParameters;
        foreach (var itemId in itemIds)
        {
            // An unknown item, a missing ability or one that isn't passive is skipped without a
            // log entry.
            if (consumables?.ItemById(itemId) is not { } item
                || World.Catalogues.AbilitiesService.AbilityForId(item.AbilityId) is not
                { ActivationType: AbilityActivationTypes.Passive } ability)
            {
                continue;
            }

            foreach (var effect in EffectEntities.RecordsOf(ability))
            {
                // A one-time start bonus goes into the energy at once and leaves no entity. With 3
                // energy, a bonus of 2.7 and a maximum of 4, the cast gives 2, the sum is 5 and
                // the result is 4.
                if (effect is { Triggers: null, Behaviour: EffectBehaviourTypes.Once }
                    && effect.StatusEffect == StatusEffectTypes.AddEnergyStart)
                {
                    var energy = helicopter.helicopterEnergyCurrent.EnergyCurrent + (int)effect.StatusEffectValue.Value;
                    helicopter.ReplaceHelicopterEnergyCurrent(
                        Math.Min(energy, helicopter.helicopterEnergyMaximum.Value.EnergyMaximum));
                }
                else
                {
                    // Unlike perks, consumables are not checked against IsInParameters, so a plain
                    // damage bonus gets an entity here.
                    InstallPassive(helicopter, effect);
                }
            }
        }
    }

    /// <returns>The entities of the active abilities, in the order given.</returns>
    public static List<GameEntity> InstallPerks(GameEntity helicopter, IEnumerable<string> abilityIds)
    {
        List<GameEntity> active = [];
        foreach (var id in abilityIds)
        {
            var ability = World.Catalogues.AbilitiesService.AbilityForId(id);
            // An id without an ability matches neither branch and adds nothing.
            if (ability?.ActivationType == AbilityActivationTypes.Active)
            {
                active.Add(CreateActive(helicopter, ability));
            }
            else if (ability?.ActivationType == AbilityActivationTypes.Passive)
            {
                foreach (var effect in EffectEntities.RecordsOf(ability).Where(effect => !IsInParameters(effect)))
                    InstallPassive(helicopter, effect);
            }
        }

        return active;
    }

    /// <summary>The perk tree has already worked these effects into the helicopter's parameters.</summary>
    private static bool IsInParameters(EffectParameters effect) => effect is
    {
        // Only effects without triggers count: a damage bonus that waits for a trigger is not in
        // the parameters and still has to be installed.
        Triggers: null,
        StatusEffect: StatusEffectTypes.AddStructureMax or StatusEffectTypes.MultStructureMax
            or StatusEffectTypes.AddExplosiveResist or StatusEffectTypes.AddKineticResist or StatusEffectTypes.AddThermalResist
            or StatusEffectTypes.AddAllResists or StatusEffectTypes.AddEnergyStart
            or StatusEffectTypes.AddDamage or StatusEffectTypes.MultDamage
            or StatusEffectTypes.AddCritChance or StatusEffectTypes.AddCritMult
            or StatusEffectTypes.MultRateOfFire or StatusEffectTypes.AddBulletSpeed,
    };

    private static void InstallPassive(GameEntity helicopter, EffectParameters effect)
    {
        var id = helicopter.entityId.Id;
        if (effect.Triggers is null)
        {
            EffectEntities.Create(effect, id, id);
        }
        else if (effect.Triggers.TriggersParameters is
            [{ RequirementsParameters.EffectRequirementsParameterList: [var condition, ..] }, ..])
        {
            // The entity carries the effect's id and the first requirement of the first trigger
            // entry. An empty list at either level fails the pattern and ends in the error below.
            var trigger = World.Game.CreateEntity();
            trigger.ReplaceTrigger(effect.Id);
            trigger.ReplaceTriggerTargetId(id);
            trigger.ReplaceTriggerType(condition.Type);
            trigger.ReplaceTriggerBehaviour(condition.Behaviour);
            trigger.ReplaceTriggerValue(condition.Value);
            trigger.ReplaceTriggerRepeatBehaviour(condition.RepeatBehaviour);
        }
        else
        {
            Log.Error($"Effect with id = {effect.Id} has a trigger without a requirement");
        }
    }

    private static GameEntity CreateActive(GameEntity helicopter, AbilityParameters ability)
    {
        var entity = World.Game.CreateEntity();
        entity.isAbility = true;
        entity.ReplaceAbilityId(ability.Id);
        entity.ReplaceAbilityType(ability.Visual ?? "");
        entity.ReplaceAbilityEnergy(ability.Energy);
        entity.ReplaceAbilityCasterId(helicopter.entityId.Id);
        entity.isAbilityCasterPlayer = true;
        entity.isAbilityActivationTypeActive = true;
        // At most one of these three flags is set, and none for any other behaviour.
        entity.isAbilityBehaviourSelf = ability.AbilityBehaviour == AbilityBehaviourTypes.Self;
        entity.isAbilityBehaviourTarget = ability.AbilityBehaviour == AbilityBehaviourTypes.Target;
        entity.isAbilityBehaviourArea = ability.AbilityBehaviour == AbilityBehaviourTypes.Area;
        return entity;
    }
}
