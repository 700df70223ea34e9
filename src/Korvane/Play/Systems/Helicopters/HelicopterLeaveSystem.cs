using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>Plays the helicopter's escape or victory, and then ends the battle or asks for the next helicopter.</summary>
public class HelicopterLeaveSystem : IExecuteStep
{
    /// <summary>The seconds that a player gets, at the least, to see the enemy's base fall.</summary>
    private const float LeastLap = 1.2f;

    private readonly bool _baseHasBuildings = World.BattleData.EnemyParameters.EnemyBuildings.Buildings.Count > 0;
    private bool _isLeaving;
    private float _timer;

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        if (World.Player.isHelicopterLeave && !_isLeaving)
        {
            _isLeaving = true;
            _timer = PlayExit(helicopter);
            helicopter.isHelicopterActive = false;
            World.Player.isHelicopterLeave = false;
        }

        // The exit may be nearly over by the time the base falls.
        if (World.IsContested && World.Player.isEnemyBaseDestroyed)
            _timer = Math.Max(_timer, LeastLap);

        if (_timer > 0)
        {
            _timer -= World.DeltaTime;
        }
        else if (_isLeaving && (World.HasReserve || !World.IsContested))
        {
            // Until the raid is decided, what the last helicopter has left burning may still win it.
            SelectNextAction();
            _isLeaving = false;
        }
    }

    protected virtual void SelectNextAction()
    {
        var player = World.Player;
        if (!player.isEnemyBaseDestroyed && World.HasReserve)
            player.isChangeHelicopter = true;
        else
            player.isFinish = true;
    }

    /// <returns>The exit's length in seconds.</returns>
    private float PlayExit(GameEntity helicopter)
    {
        var won = World.Player.isEnemyBaseDestroyed && _baseHasBuildings;
        var type = won ? HelicopterAnimationTypes.Win : HelicopterAnimationTypes.Escape;
        if (HelicopterVisuals.Animation(helicopter, type) is not { } exit)
            return 0;

        if (!won)
        {
            HelicopterVisuals.Trigger(helicopter, exit);
        }
        else if (World.Cameras.View<VirtualCameraView>() is { } cameras)
        {
            cameras.PlayWinAnimation();
            helicopter.parentChangedNotifier.Notifier.Notify(cameras.Layout.HelicopterParentWin);
            World.Hud.FadeOut();
        }

        return exit.Duration;
    }
}
