using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A tutorial battle is won when the tutorial says so, not when the last building falls.</summary>
public sealed class EnemiesDeathTutorialSystem(GameContext context) : EnemiesDeathSystem(context)
{
    protected override void CheckGameEnd()
    {
        var player = World.Player;
        if (!player.isFinishTutorial)
        {
            return;
        }

        player.isEnemyBaseDestroyed = true;
        player.isFinishTutorial = false;
        if (CurrentHelicopters.Oldest is { } helicopter)
        {
            helicopter.deathNotifier.Notifier.Notify();
            player.isHelicopterLeave = true;
        }
    }
}
