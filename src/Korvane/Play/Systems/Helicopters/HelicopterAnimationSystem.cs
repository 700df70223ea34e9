/*
 * Sends animation values to the helicopter through its animation notifier. In each frame Execute
 * first lets Start hand the PlayAnimation requests to the turn and roll blends, or pass them
 * straight on, then sends the speed and advances both blends. Cleanup destroys the requests, so
 * that none is started twice.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Systems;

/// <summary>Feeds the helicopter's animator with its speed, and with the banks and rolls that waypoints start.</summary>
public sealed class HelicopterAnimationSystem : IExecuteStep, ICleanupStep
{
    private static readonly int Speed = Animator.Hash("speed");

    private readonly EntityGroup<GameEntity> _requests = World.Group(GameMatcher.PlayAnimation);
    private readonly Blend _turn = new(Animator.Hash("turn_angle"));
    private readonly Blend _roll = new(Animator.Hash("Y_roll"));

    public void Execute()
    {
        if (World.Helicopter?.animationChangedNotifier.Notifier is not { } animator)
            return;

        foreach (var request in _requests)
            Start(request.playAnimation, animator);

        if (World.Game.hasHelicopterAnimationSpeed)
            animator.Notify(AnimationType.FloatValue, Speed, false, World.Game.helicopterAnimationSpeed.Speed);

        _turn.Update(animator);
        _roll.Update(animator);
    }

    public void Cleanup() => _requests.DestroyAll();

    private void Start(PlayAnimationComponent request, AnimationChangedNotifier animator)
    {
        // A key that doesn't parse as a HelicopterAnimations value is treated as a turn. A parsed
        // one other than Turn and YRoll is sent on as a simple animation under its own key.
        switch (Enum.TryParse(request.Key, out HelicopterAnimations parsed) ? parsed : HelicopterAnimations.Turn)
        {
            case HelicopterAnimations.Turn:
                _turn.Start(request.Value);
                break;
            case HelicopterAnimations.YRoll:
                _roll.Start(request.Value);
                break;
            default:
                animator.Notify(AnimationType.Simple, Animator.Hash(request.Key), true, 0);
                break;
        }
    }

    /// <summary>Eases one animator parameter from its last target to the next, and then keeps it there.</summary>
    private sealed class Blend(int parameter)
    {
        private const float SmallestChange = 0.01f;

        private float _last;
        private float _target;
        private float _time;

        public void Start(float target)
        {
            // The new blend begins at the old target, even if that was not reached yet: after
            // Start(30) and Start(-10) it runs from 30 to -10.
            _last = _target;
            _target = target;
            _time = 0;
        }

        public void Update(AnimationChangedNotifier animator)
        {
            // Before the first request both ends are 0, so nothing is sent.
            if (Math.Abs(_last - _target) > SmallestChange)
            {
                var value = Maths.Lerp(_last, _target, World.Progress(_time, World.Parameters.TurnTime));
                animator.Notify(AnimationType.FloatValue, parameter, false, value);
                _time += World.DeltaTime;
            }
        }
    }
}
