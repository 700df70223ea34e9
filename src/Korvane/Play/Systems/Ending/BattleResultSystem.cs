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
    private readonly EntityGroup<GameEntity> _buildings = World.Group(GameMatcher.EnemyBuilding);
    private readonly EntityGroup<GameEntity> _effects = World.Group(GameMatcher.Effect);
    private readonly EntityGroup<GameEntity> _blows = World.Game.GetGroup(
        GameMatcher.AnyOf(GameMatcher.Bullet, GameMatcher.DoDamage, GameMatcher.DamageAfterDeath));

    /// <summary>Once the last helicopter has gone, only what it has fired or set alight can still bring the base down.</summary>
    private bool IsLost =>
        World.Helicopter is { isHelicopterActive: false } && !World.HasReserve && !(IsHarmOnItsWay() && IsBaseExposed());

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

    private bool IsHarmOnItsWay()
    {
        foreach (var effect in _effects)
        {
            if (EffectDamage.Of(effect.effectStatusType.Value) is not null
                && World.Find(effect.effectTargetId.TargetId) is { hasEnemy: true })
            {
                return true;
            }
        }

        return _blows.Count > 0;
    }

    /// <summary>A building on a closed block cannot be hurt.</summary>
    private bool IsBaseExposed()
    {
        foreach (var building in _buildings)
        {
            if (!World.IsBlockActive(building.enemy.BlockId))
                return false;
        }

        return true;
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
