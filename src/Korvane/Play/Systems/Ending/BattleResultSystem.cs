using Korvane.Play.Battles;

namespace Korvane.Play.Systems;

public sealed class BattleResultSystem : IExecuteStep
{
    private readonly IPlayBattle _battle = World.Battle;

    public void Execute()
    {
        var player = World.Player;
        if (!player.isFinish)
            return;

        World.GroundHelicopter();
        player.isFinish = false;
        if (player.hasBattleTtl)
            player.RemoveBattleTtl();

        _battle.SendPlayResult(player.isEnemyBaseDestroyed);
    }
}
