namespace Korvane.Views;

/// <summary>A toggle made of two buttons, of which one shows at a time.</summary>
public sealed class HierarchyToggle : Behaviour
{
    /// <summary>Only the player's taps raise this.</summary>
    public event Action<HierarchyToggle>? OnClicked;

    /// <summary>Raised by every <see cref="SetOn"/>, whether or not the state changed.</summary>
    public event Action<bool>? OnValueChanged;

    public required Button On { get; init; }
    public required Button Off { get; init; }

    public bool IsOn { get; set; }

    public void SetOn(bool isOn)
    {
        IsOn = isOn;
        On.Owner.Active = isOn;
        Off.Owner.Active = !isOn;
        OnValueChanged?.Invoke(isOn);
    }

    protected override void OnCreated()
    {
        On.Clicked += OnClick;
        Off.Clicked += OnClick;
        SetOn(IsOn);
    }

    protected override void OnDestroyed()
    {
        On.Clicked -= OnClick;
        Off.Clicked -= OnClick;
    }

    private void OnClick()
    {
        SetOn(!IsOn);
        OnClicked?.Invoke(this);
    }
}
