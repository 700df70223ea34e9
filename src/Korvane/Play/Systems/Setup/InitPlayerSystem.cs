/*
 * Sets up the player, the battle statistics and the trigger counters, and fixes the time at which
 * the battle runs out. It may run only once per game context.
 */
namespace Korvane.Play.Systems;

public sealed class InitPlayerSystem : IInitializeStep
{
    public void Initialize()
    {
        var game = World.Game;
        // A second run would wipe the statistics and restart the battle time.
        if (game.isPlayer)
            throw new InvalidOperationException("Player already");

        game.isPlayer = true;
        var player = World.Player;
        player.ReplacePlayerEnergyAddToDestroyTower(0);
        player.ReplaceAttempts(World.Parameters.AttemptsCount);
        // The aim starts at the screen's centre, multiplied by the canvas scale.
        player.ReplaceAimPosition(Screen.Size / 2 * GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor);

        game.isBattleStatistic = true;
        World.Statistic.ReplaceAbilitiesUsed([]);
        World.Statistic.ReplaceTowersDestroyed([]);
        World.Statistic.ReplaceDwellingsDestroyed([]);

        game.isTriggerActiveBlock = true;
        UpdateTriggerSystem.ResetCounters();

        player.ReplaceBattleTtl(TimeUtils.After(NetworkService.Instance.ServerTime, World.Parameters.BattleTtlSec));
    }
}
