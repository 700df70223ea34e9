namespace Korvane.Engine.Ui;

public class Toggle : Control
{
    private bool _isOn;

    /// <summary>Raised by the player's changes and by those of code.</summary>
    public event Action<bool>? ValueChanged;

    /// <summary>Active exactly while the toggle is on.</summary>
    public SceneObject? Mark { get; init; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;

            SetWithoutNotify(value);
            ValueChanged?.Invoke(value);
        }
    }

    public void SetWithoutNotify(bool isOn)
    {
        _isOn = isOn;
        Mark?.Active = isOn;
    }

    protected override void OnCreated() => SetWithoutNotify(IsOn);

    protected override void Operate(PointerEvent pointer) => IsOn = !IsOn;
}
