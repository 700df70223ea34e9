namespace Korvane.Engine.Ui;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,
    Disabled,
}

/// <summary>
/// Something the player operates. On an inactive object it is gone; not enabled, it keeps its look and leaves the pointer
/// to its parents; not interactable, it looks disabled and swallows the pointer.
/// </summary>
public abstract class Control : PointerTarget
{
    private bool _pressed;

    /// <summary>Raised on every change of <see cref="State"/>, and whenever the control is switched on.</summary>
    public event Action<ControlState>? StateChanged;

    /// <summary>The player has operated the control. Meant for its sound, so clearing the listeners keeps it.</summary>
    public event Action? Operated;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            RefreshState();
        }
    } = true;

    /// <summary>Running, interactable and not locked by a <see cref="UiGroup"/>.</summary>
    public bool IsUsable => IsRunning && Interactable && !UiGroup.Locks(Owner);

    public ControlState State { get; private set; }

    private ControlState DueState =>
        !Interactable ? ControlState.Disabled
        : !IsRunning ? ControlState.Normal
        : !IsUsable ? ControlState.Disabled
        : _pressed ? ControlState.Pressed
        : UiPointer.Hovered == Owner ? ControlState.Hovered
        : ControlState.Normal;

    internal void RefreshState()
    {
        if (DueState is var due && due != State)
            OnStateChanged(State = due);
    }

    protected virtual void OnStateChanged(ControlState state) => StateChanged?.Invoke(state);

    /// <summary>A click on the control while it is usable.</summary>
    protected virtual void Operate(PointerEvent pointer) { }

    protected override void OnEnabled() => OnStateChanged(State = DueState);

    protected override void OnDisabled()
    {
        _pressed = false;
        if (!IsDestroyed && !Owner.IsDestroyed)
            RefreshState();
    }

    protected internal override void OnPointerEnter() => RefreshState();

    protected internal override void OnPointerExit() => RefreshState();

    protected internal override void OnPointerDown(PointerEvent pointer)
    {
        _pressed = true;
        RefreshState();
    }

    protected internal override void OnPointerUp(PointerEvent pointer)
    {
        _pressed = false;
        RefreshState();
    }

    protected internal sealed override void OnClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;

        Operated?.Invoke();
        Operate(pointer);
    }
}
