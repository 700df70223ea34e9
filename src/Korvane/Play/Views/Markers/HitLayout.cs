/*
 * Animates one damage number at a time. Show picks a random direction and start distance and
 * starts the clock, OnUpdate moves and fades the label, and Complete tells the listener that it is
 * done. Clear stops the animation without raising Complete.
 */
using System.Globalization;
using Korvane.Play.Model;

namespace Korvane.Play.Views;

/// <summary>A damage number that fades in, drifts up and fades out, on the battle's clock. Distances are in pixels.</summary>
public sealed class HitLayout : Behaviour
{
    private bool _isAnimate;
    private float _startDistance;
    private float _currentTime;
    private Vector3 _curentDirection;
    private Vector3 _startPosition;
    private float _hideTime;

    public event Action<HitLayout>? Complete;

    public enum HitState
    {
        Normal,
        Ability,
        Critical,
    }

    public required Label Value { get; init; }

    public HitState State { get; private set; }

    private static HitIndicatorSettings Settings => GameApplication.Instance.GameSettings.HitIndicatorSettings;

    /// <param name="position">A point of the screen.</param>
    public void Show(float value, HitState state, Vector3 position)
    {
        State = state;
        _hideTime = state == HitState.Normal ? Settings.HideNormalTime : Settings.HideAbilityTime;
        Value.Text = ((int)value).ToString(CultureInfo.InvariantCulture);
        Value.Alpha = 0;

        _isAnimate = true;
        _currentTime = 0;
        _startDistance = Rng.Range(Settings.MinStartRadius, Settings.MaxStartRadius);
        // Centres the spread on straight up: an AngleSpawn of 60 gives directions from 60 to 120
        // degrees.
        var degrees = Rng.Range(0, Settings.AngleSpawn) - Settings.AngleSpawn / 2 + 90;
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegToRad);
        _curentDirection = new(cos, sin, 0);
        Owner.Position = _startPosition = position;
    }

    public void Clear()
    {
        _isAnimate = false;
        _currentTime = 0;
        Owner.Position = Vector3.Zero;
    }

    protected override void OnUpdate(float dt)
    {
        if (!_isAnimate)
            return;

        var settings = Settings;
        if (_currentTime > settings.Time)
        {
            // Cleared before the event, so a handler that calls Show again does not have its new
            // animation switched off.
            _isAnimate = false;
            Complete?.Invoke(this);
            return;
        }

        var holdEnd = settings.SpawnTime + settings.ShowTime;
        // The flight is spread evenly over fade-in, hold and fade-out. With a start of 20, a
        // FlyDistance of 100 and 2 in total, the distance at 1 is 70.
        var distance = _startDistance + _currentTime / (holdEnd + _hideTime) * settings.FlyDistance;
        Owner.Position = _startPosition + _curentDirection * distance;
        // With 0.2 to spawn, 0.5 to show and 0.3 to hide, alpha is 0.5 at 0.1, 1 at 0.7 and 0.5
        // again at 0.85.
        Value.Alpha = _currentTime < settings.SpawnTime
            ? _currentTime / settings.SpawnTime
            : 1 - Maths.InverseLerp(holdEnd, holdEnd + _hideTime, _currentTime);

        // The HUD outlives the battle's entities by the few frames that the next scene takes to load.
        if (Contexts.sharedInstance.game is { hasDeltaTime: true } game)
            _currentTime += game.deltaTime.DeltaTime;
    }
}
