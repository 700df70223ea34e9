namespace Korvane.Play.Systems;

/// <summary>A finger put down outside the interface anchors the stick; moving it drags the cursor by as much.</summary>
internal sealed class AimStick
{
    private int? _touchId;
    private bool _isJoystickInit;
    private float _controlFactor;
    private Vector2 _tapPosition;
    private Vector2 _lastPosition;

    public bool IsHeld => _touchId is not null;

    public static void UpdateAimPosition(Vector2 position) =>
        World.Hud.AimView.Position(Vector2.Clamp(position, Vector2.Zero, Screen.Size));

    /// <summary>On a larger screen the same movement of the thumb has to carry the cursor further.</summary>
    public void Calibrate()
    {
        var inches = Screen.Dpi > 0 ? Screen.Size.Length() / Screen.Dpi : 0;
        var reference = GameApplication.Instance.GameSettings.AppSettings.BaseScreenDiagonalInch;
        _controlFactor = World.Parameters.ControlFactor * Math.Max(1, inches / reference);
    }

    /// <summary>Stays with the stick's finger while it is down; otherwise a new touch may take the stick.</summary>
    public TouchData? FindTouch()
    {
        var touches = TouchService.Instance;
        if (_touchId is { } id && touches.GetTouchById(id, out var held))
            return held;

        _touchId = null;
        if (!touches.GetNotOverUiTouch(out var touch))
            return null;

        if (touch.State == TouchState.begin && WindowsService.Instance.TopModal is null)
            _touchId = touch.Id;

        return touch;
    }

    public void UpdateInput(TouchData? touch)
    {
        World.Hud.Layout.Joystick.Owner.Active = IsHeld;
        switch (touch)
        {
            case { State: TouchState.begin, Position: var position }:
                _tapPosition = position;
                _lastPosition = World.Hud.AimView.GetPosition();
                _isJoystickInit = true;
                World.Hud.UpdateJoystickPosition(position);
                break;
            case { State: TouchState.press, Position: var position } when IsHeld && _isJoystickInit:
                UpdateAimPosition(_lastPosition + (position - _tapPosition) * _controlFactor);
                break;
            case { State: TouchState.end }:
                _touchId = null;
                _isJoystickInit = false;
                break;
        }
    }

    /// <summary>While no helicopter can aim. A finger that is already down steers from the centre as soon as one can.</summary>
    public void Recentre(TouchData? touch)
    {
        _lastPosition = Screen.Size / 2;
        UpdateAimPosition(_lastPosition);
        World.Hud.Layout.Joystick.Owner.Active = false;
        if (IsHeld && touch is { Position: var position })
        {
            _tapPosition = position;
            _isJoystickInit = true;
        }
    }
}
