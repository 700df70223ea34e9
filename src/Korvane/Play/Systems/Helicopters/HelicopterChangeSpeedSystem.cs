/*
 * Sets the shared speed that CalculateMoveSystem moves the helicopter by, and the speed value that
 * HelicopterAnimationSystem sends to the animator. In each frame Execute picks a block, measures
 * the distance to its nearest enemy, derives a state from that and asks NextSpeed for the speed.
 * ChangeState runs only when the state differs, and records the speed, distance and animation
 * value from which the blends start.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

/// <summary>Brakes to attack speed near the enemies of the block under attack, and speeds up again past them.</summary>
public sealed class HelicopterChangeSpeedSystem : IExecuteStep
{
    private static readonly int Forsage = Animator.Hash("forsage");

    private readonly StaticParametersService _rules = World.Parameters;
    private readonly EntityGroup<GameEntity> _blocks = World.Group(GameMatcher.Block, GameMatcher.BlockAlive);
    private readonly EntityGroup<GameEntity> _enemies = World.Game.GetGroup(GameMatcher.Enemy.NoneOf(GameMatcher.Dwelling));
    private string? _helicopterId;
    private State _state;
    private float _speed;
    private float _lastSpeed;
    private float _accelerationStart;
    private float _animationSpeed;
    private float _lastAnimationSpeed;
    private float _targetAnimationSpeed;
    private float _animationTime;
    private float _targetAnimationTime;

    private enum State
    {
        None,
        Breaking,
        Acceleration,
    }

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        var game = World.Game;
        // A helicopter with another id starts at cruising speed instead of taking over the speed
        // of the one before.
        if (!game.hasHelicopterSpeed || helicopter.helicopterId.Id != _helicopterId)
        {
            _helicopterId = helicopter.helicopterId.Id;
            _speed = _rules.HelicopterCruisingSpeed;
            game.ReplaceHelicopterSpeed(_speed);
        }

        // An active block wins over one still ahead on the way; with neither, the speeds keep
        // their last values.
        if ((FindActiveBlock() ?? FindBlockAhead(helicopter.helicopterMoveData.WaypointIndex)) is not { } block)
            return;

        var flown = helicopter.helicopterMoveData.CurrentDistance;
        // A block that isn't activated counts as infinitely far, as does one with no enemies left,
        // so both lead to acceleration.
        var nearest = block.blockActive.Activate ? DistanceToNearestEnemy(helicopter, block.block.Id) : float.PositiveInfinity;
        // With an attack distance of 10 and a break distance of 20, an enemy at 35 means
        // acceleration. At 25 it means braking until the speed is down to attack speed, and then
        // None holds it there.
        var state = nearest > _rules.HelicopterAttackDistance + _rules.HelicopterBreakDistance ? State.Acceleration
            : _speed > _rules.HelicopterAttackSpeed ? State.Breaking
            : State.None;
        // This comes before NextSpeed, which reads the new state and the start values that
        // ChangeState stores.
        if (state != _state)
            ChangeState(state, flown);

        game.helicopterSpeed.Speed = _speed = NextSpeed(nearest, flown);

        _animationSpeed =
            Maths.Lerp(_lastAnimationSpeed, _targetAnimationSpeed, World.Progress(_animationTime, _targetAnimationTime));
        game.ReplaceHelicopterAnimationSpeed(_animationSpeed);
        _animationTime += World.DeltaTime;
    }

    private static GameEntity? FindBlockAhead(int waypointIndex)
    {
        var waypoints = World.Way?.Waypoints;
        // The search starts at the current waypoint, so activations on earlier waypoints are not
        // found, and dead blocks are passed over.
        for (var i = waypointIndex; i < waypoints?.Count; i++)
        {
            var modifiers = waypoints[i].Modifiers;
            for (var j = 0; j < modifiers.Count; j++)
            {
                if (modifiers[j] is BlockActivateModifier { Activate: true } modifier && World.IsBlockAlive(modifier.BlockId))
                    return World.Game.GetEntityWithBlock(modifier.BlockId);
            }
        }

        return null;
    }

    private GameEntity? FindActiveBlock()
    {
        foreach (var block in _blocks)
        {
            if (block.blockActive.Activate)
                return block;
        }

        return null;
    }

    private float DistanceToNearestEnemy(GameEntity helicopter, int blockId)
    {
        var nearest = float.PositiveInfinity;
        foreach (var enemy in _enemies)
        {
            if (enemy.enemy.BlockId == blockId)
            {
                nearest =
                    Math.Min(nearest, Vector2.Distance(helicopter.positionCurrent.Value.XZ, enemy.positionCurrent.Value.XZ));
            }
        }

        return nearest;
    }

    private void ChangeState(State state, float flown)
    {
        _state = state;
        _lastSpeed = _speed;
        _accelerationStart = flown;
        _lastAnimationSpeed = _animationSpeed;
        _animationTime = 0;
        (_targetAnimationSpeed, _targetAnimationTime) = state switch
        {
            State.Breaking => (_rules.BreakLimit, _rules.BreakAnimationTime),
            State.Acceleration => (_rules.AccelerateLimit, _rules.AccelerateAnimationTime),
            _ => (_rules.NormalValue, _rules.NoneAnimationTime),
        };
        World.Cameras.animationChangedNotifier.Notifier.Notify(AnimationType.BoolValue, Forsage, state == State.Acceleration, 0);
    }

    private float NextSpeed(float nearest, float flown)
    {
        var (attack, cruising) = (_rules.HelicopterAttackSpeed, _rules.HelicopterCruisingSpeed);
        // Braking follows the distance left, so attack speed comes first in the Lerp: halfway
        // through the break distance, a start at 30 and an attack speed of 10 give 20.
        // Acceleration follows the distance flown since the state changed, and leaves the speed
        // alone once it is at cruising speed.
        var speed = _state switch
        {
            State.Breaking => Maths.Lerp(
                attack, _lastSpeed, World.Progress(nearest - _rules.HelicopterAttackDistance, _rules.HelicopterBreakDistance)),
            State.Acceleration when _speed < cruising => Maths.Lerp(
                _lastSpeed, cruising, World.Progress(flown - _accelerationStart, _rules.HelicopterAccelerateDistance)),
            _ => _speed,
        };
        return Maths.Clamp(speed, attack, cruising);
    }
}
