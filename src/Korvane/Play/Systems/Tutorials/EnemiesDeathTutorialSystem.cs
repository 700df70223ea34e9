using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A tutorial battle is won when the tutorial says so, not when the last building falls.</summary>
public sealed class EnemiesDeathTutorialSystem(GameContext context) : EnemiesDeathSystem(context)
{
    private readonly EntityGroup<GameEntity> _groupHelicopters =
        World.Group(GameMatcher.Helicopter, GameMatcher.HelicopterCurrent);

    protected override void CheckGameEnd()
    {
        var player = World.Player;
        if (!player.isFinishTutorial)
            return;

        player.isEnemyBaseDestroyed = true;
        player.isFinishTutorial = false;
        if (_groupHelicopters.Oldest is { } helicopter)
        {
            helicopter.deathNotifier.Notifier.Notify();
            player.isHelicopterLeave = true;
        }
    }
}
