/*
 * Counts down the blasts that DamageAfterDeathCheckSystem has scheduled and replaces each one with
 * a damage request that ignores resists.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Its requests are resolved in the next frame, so blasts chain from frame to frame.</summary>
public sealed class DamageAfterDeathUpdateSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _blasts = World.Group(GameMatcher.DamageAfterDeath);

    public void Execute()
    {
        foreach (var blast in _blasts)
        {
            if (blast.damageAfterDeathDelay.Value > 0)
            {
                // The frame that uses up the delay does not fire yet. With a delay of 0.1 and
                // frames of 0.1, the first frame brings it to 0, the second files the request and
                // the third deals the damage.
                blast.ReplaceDamageAfterDeathDelay(blast.damageAfterDeathDelay.Value - World.DeltaTime);
                continue;
            }

            var request =
                World.RequestDamage(blast.damageAfterDeathTargetId.Value, blast.damageAfterDeathDamage.Value, ResistType.none);
            request.isDamageDirection = true;
            blast.Destroy();
        }
    }
}
