/*
 * Turns the stage's model about its vertical axis by the horizontal distance of a drag. Update
 * follows one touch through begin, press and end, and only a begin inside the area arms the
 * turning. Cleanup stores the rotation and the next Init puts it back, so the model must already
 * be on the stage when Init runs.
 */
namespace Korvane.Views;

/// <summary>Lets a drag turn the model on the stage. It must begin in the area, where nothing takes the pointer.</summary>
public sealed class RenderObjectRotateView(RenderObjectLayout? renderObject, UiObject rotateArea) : IView
{
    /// <summary>Degrees a pixel.</summary>
    private const float RotateMoveSpeed = 0.3f;

    private Vector2 _initialTouchPosition;
    private bool _rotating;
    /// <summary>
    /// Null until a model has been seen by Clear; a Clear without a model keeps the earlier value.
    /// </summary>
    private Quaternion? _helicopterRotate;
    private float _storedHelicopterAngle;
    private int _touchId;

    public bool HasRotate { get; set; }

    public void Init()
    {
        HasRotate = true;
        if (_helicopterRotate is { } rotation)
            renderObject?.Object?.LocalRotation = rotation;
    }

    public void Cleanup()
    {
        HasRotate = false;
        Clear();
    }

    /// <summary>Remembers the model's turn for the next <see cref="Init"/>.</summary>
    public void Clear() => _helicopterRotate = renderObject?.Object?.LocalRotation ?? _helicopterRotate;

    public void Update(float dt)
    {
        var touches = TouchService.Instance;
        if (!HasRotate || renderObject?.Object is not { } model || !touches.Follow(ref _touchId, out var touch))
            return;

        switch (touch.State)
        {
            case TouchState.begin when rotateArea.ScreenRect.Contains(touch.Position) && !touches.IsOverUI(_touchId):
                _initialTouchPosition = touch.Position;
                _storedHelicopterAngle = model.LocalEulerAngles.Y;
                _rotating = true;
                break;
            case TouchState.press when _rotating:
                // Measured from where the drag began, not from the last frame, so errors don't add
                // up. Moving 100 pixels right turns -30 degrees; 1300 pixels give -390, which the
                // remainder brings to -30.
                var turn = -RotateMoveSpeed * (touch.Position.X - _initialTouchPosition.X) % 360;
                model.LocalEulerAngles = model.LocalEulerAngles with { Y = _storedHelicopterAngle + turn };
                break;
            // Letting go of the touch id leaves the next call of Follow free to take up another
            // touch.
            case TouchState.end:
                _initialTouchPosition = Vector2.Zero;
                _rotating = false;
                _touchId = TouchService.NoTouch;
                break;
        }
    }
}
