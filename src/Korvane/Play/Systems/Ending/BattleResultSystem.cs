using Korvane.Play.Battles;
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>
/// Reports the raid as soon as it is decided, so that the player keeps what he has seen even if he quits while the helicopter
/// still leaves. The verdict is shown after that.
/// </summary>
public sealed class BattleResultSystem : IExecuteStep
{
    private readonly IPlayBattle _battle = World.Battle;
    private readonly EntityGroup<GameEntity> _harmOnItsWay = World.Game.GetGroup(GameMatcher.AnyOf(
        GameMatcher.Bullet, GameMatcher.EffectDamagePrediction, GameMatcher.DoDamage, GameMatcher.DamageAfterDeath));

    /// <summary>Once the last helicopter is lost, only what it has fired can still bring the base down.</summary>
    private bool IsLost =>
        World.Helicopter is { isDeath: true, isHelicopterActive: false } && !World.HasReserve && _harmOnItsWay.Count == 0;

    public void Execute()
    {
        var player = World.Player;
        if (World.IsContested && (player.isFinish || player.isEnemyBaseDestroyed || IsLost))
            Decide(player);

        if (!player.isFinish)
            return;

        World.GroundHelicopter();
        player.isFinish = false;
        _battle.ShowPlayResult();
    }

    private void Decide(GameEntity player)
    {
        player.RemoveBattleTtl();
        _battle.SendPlayResult(player.isEnemyBaseDestroyed);
        if (World.Helicopter is null && !player.isFinish)
        {
            // A last bomb has won the raid while the player was asked for another helicopter.
            WindowsService.Instance.DestroyAllWindow();
            player.isFinish = true;
        }
    }
}
