using Korvane.Play.Battles;

namespace Korvane.Play.Systems;

public sealed class BattleResultSystem : IExecuteStep
{
    private readonly IPlayBattle _battle = World.Battle;
    private bool _isOver;

    public void Execute()
    {
        var player = World.Player;
        if (!_isOver && player.isEnemyBaseDestroyed && World.Helicopter is null)
        {
            // A last bomb has won the raid after the flight, while the player was asked for another or told that time is up.
            WindowsService.Instance.DestroyAllWindow();
            player.isFinish = true;
        }

        if (!player.isFinish)
            return;

        _isOver = true;
        World.GroundHelicopter();
        player.isFinish = false;
        if (player.hasBattleTtl)
            player.RemoveBattleTtl();

        _battle.SendPlayResult(player.isEnemyBaseDestroyed);
    }
}
