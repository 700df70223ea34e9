/*
 * Starts the Enter animation once when the player's isHelicopterEnter flag is raised, counts down
 * its duration, and then clears the flag.
 */
namespace Korvane.Play.Systems;

/// <summary>Plays the entry animation, during which the player can neither aim nor fire.</summary>
public sealed class HelicopterEnterSystem : IExecuteStep
{
    private bool _isEntering;
    private float _timer;

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        if (World.Player.isHelicopterEnter && !_isEntering)
        {
            _isEntering = true;
            // Without an Enter animation the timer stays at zero, and the flag is cleared in this
            // same frame.
            _timer = 0;
            if (HelicopterVisuals.Animation(helicopter, HelicopterAnimationTypes.Enter) is { } animation)
            {
                _timer = animation.Duration;
                HelicopterVisuals.Trigger(helicopter, animation);
            }
        }

        if (_timer > 0)
        {
            _timer -= World.DeltaTime;
        }
        else if (_isEntering)
        {
            _isEntering = false;
            World.Player.isHelicopterEnter = false;
        }
    }
}
