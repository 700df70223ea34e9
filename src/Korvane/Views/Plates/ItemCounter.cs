namespace Korvane.Views;

/// <summary>
/// The number of an item on a plate. What came in unseen, in a raid or behind a window, is counted up once the player sees
/// the plate, and each plate goes on from what the last one showed. A loss shows at once.
/// </summary>
internal sealed class ItemCounter(UserItem item, SceneObject plate, Label label, Slider? gauge = null)
{
    private const float Seconds = 0.8f;

    private readonly Readout _number = new(label, UiUtils.GetValueString);
    private float? _shown;
    private float _target;
    private float _timeLeft;

    public void Show(float value)
    {
        item.SeenValue = value;
        CountTo(value);
    }

    public void CountTo(float value)
    {
        (_target, _timeLeft) = (value, Seconds);
        item.SeenValue = MathF.Min(item.SeenValue, value);
        ShowSeen();
    }

    public void Update(float dt)
    {
        if (item.SeenValue < _target && (_timeLeft < Seconds || IsInSight()))
        {
            // Steps alone might never arrive: the last may be too small to change a float.
            item.SeenValue = _timeLeft > dt ? Maths.Lerp(item.SeenValue, _target, dt / _timeLeft) : _target;
            _timeLeft -= dt;
        }

        ShowSeen();
    }

    // What covers the plate takes the pointer there too.
    private bool IsInSight() =>
        label.IsRunning && UiPointer.HitTest(label.Element.ScreenRect.Center)?.IsWithin(plate) != false;

    private void ShowSeen()
    {
        if (item.SeenValue == _shown)
            return;

        _shown = item.SeenValue;
        _number.Show((int)item.SeenValue);
        gauge?.Value = item.SeenValue / MathF.Max(item.MaxValue, float.Epsilon);
    }
}
