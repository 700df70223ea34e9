/*
 * Advances the delay of enemy casts and marks each for applying once its delay is complete.
 * Removing the delay takes the cast out of this group, so that happens once.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

public sealed class EnemiesDelayAbilitySystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _casts =
        World.Group(GameMatcher.Ability, GameMatcher.AbilityCasterEnemy, GameMatcher.AbilityDelay);

    public void Execute()
    {
        foreach (var cast in _casts)
        {
            var delay = cast.abilityDelay.Value;
            delay.Current += World.DeltaTime;
            if (delay.Percent >= 1)
            {
                cast.RemoveAbilityDelay();
                cast.isAbilityApply = true;
            }
        }
    }
}
