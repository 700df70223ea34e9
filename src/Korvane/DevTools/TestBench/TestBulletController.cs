/*
 * Moves its object between two points in a given time, but has no update of its own: the caller
 * runs Init, then OnUpdatePosition each frame until IsAlive is false, and destroys the object.
 */
namespace Korvane.DevTools;

/// <summary>Flies a bullet of the test bench along a straight line.</summary>
public sealed class TestBulletController : Behaviour
{
    private Vector3 _startPosition;
    private Vector3 _finishPosition;
    private float _duration;
    private float _currentMoveTime;

    public Vector3 InvertDirection { get; private set; }

    public void Init(Vector3 startPosition, Vector3 finishPosition, float duration)
    {
        _startPosition = startPosition;
        _finishPosition = finishPosition;
        _duration = duration;
        _currentMoveTime = 0;
        InvertDirection = (startPosition - finishPosition).Normalized;
        Owner.Position = startPosition;
        Owner.LookAt(finishPosition);
    }

    public void OnUpdatePosition(float deltaTime)
    {
        _currentMoveTime += deltaTime;
        // IsAlive also guards the division, being true only for a duration above 0. After 0.5 of 2
        // seconds the bullet is 0.25 of the way; a duration of 0 finishes at once.
        Owner.Position = IsAlive() ? Maths.Lerp(_startPosition, _finishPosition, _currentMoveTime / _duration) : _finishPosition;
    }

    public bool IsAlive() => _currentMoveTime < _duration;
}
