/*
 * Turns taps and drags on one button into changes of IsOn, and moves the knob and fades the two
 * sets of images to match. The pointer handlers only record the press; OnUpdate decides when it
 * becomes a drag and runs either the animation or the drag, never both in one frame. A tap and a
 * drag across the middle both end in Flip, which reports the change and starts the animation.
 */
namespace Korvane.Views;

/// <summary>An on/off switch whose knob can be tapped or dragged.</summary>
public sealed class SwitchLayout : Behaviour
{
    /// <summary>
    /// Compared with a squared distance, which spares a square root. It is scaled by the canvas
    /// factor once, in OnStart.
    /// </summary>
    private float _dragThresholdSqr;
    private bool _pointerDown;
    /// <summary>
    /// Outlives the release, unlike _dragging, so that a click raised at the end of a drag doesn't
    /// flip the switch again. The next press clears it.
    /// </summary>
    private bool _wasDragged;
    private bool _dragging;
    private bool _animating;
    private Vector2 _pressPosition;
    /// <summary>
    /// Where pointer and knob were when the drag took hold; Drag moves the knob by the pointer's
    /// distance from there.
    /// </summary>
    private (float Pointer, float Knob) _grabX;
    private float _onAlpha;
    private float _animationTimeLeft;

    public required Button Button { get; init; }

    /// <summary>The knob.</summary>
    public required UiObject Switch { get; init; }

    /// <summary>The knob's travel, about a local x of 0.</summary>
    public required float DeltaSwap { get; init; }

    public IReadOnlyList<Image> OnImageElements { get; init; } = [];
    public IReadOnlyList<Image> OffImageElements { get; init; } = [];
    public Label? OnText { get; init; }
    public Label? OffText { get; init; }

    /// <summary>Setting it calls nobody back, and leaves the look as it is while the switch shows.</summary>
    public bool IsOn { get; set; }

    public Action<bool>? OnChange { get; set; }

    private static MetaVisualSettings Settings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    private float HalfTravel => DeltaSwap / 2;

    private float KnobX
    {
        get => Switch.LocalPosition.X;
        // A DeltaSwap of 40 keeps the knob between -20 and 20.
        set => Switch.LocalPosition = Switch.LocalPosition with { X = Maths.Clamp(value, -HalfTravel, HalfTravel) };
    }

    protected override void OnStart()
    {
        _dragThresholdSqr = GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor * Settings.SwitchClickThresholdSqr;
        Button.Clicked += OnTap;
        var pointer = Button.Owner.Add<PointerEvents>();
        pointer.Down += OnPointerDown;
        pointer.Up += OnPointerUp;
    }

    /// <summary>
    /// Snaps to the current state, so a change of IsOn made while the switch was hidden shows at
    /// once.
    /// </summary>
    protected override void OnEnabled() => ApplyLook(1);

    protected override void OnUpdate(float dt)
    {
        if (_animating)
            Animate(dt);
        else if (_dragging)
            Drag();
        else if (_pointerDown && Vector2.DistanceSquared(_pressPosition, Input.PointerPosition) > _dragThresholdSqr)
            _dragging = _wasDragged = true;
    }

    private static void Fade(IReadOnlyList<Image> images, Label? text, float alpha)
    {
        for (var i = 0; i < images.Count; i++)
            images[i].Alpha = alpha;
        text?.Alpha = alpha;
    }

    private void Animate(float dt)
    {
        if (_animationTimeLeft > 0)
        {
            // The first argument climbs from 0 towards 1 as the time runs out: with half the delay
            // left it is 0.5.
            ApplyLook(Maths.ShareOfWay(1 - _animationTimeLeft / Settings.SwitchAnimationDelay, dt));
            _animationTimeLeft -= dt;
            return;
        }

        // At a low frame rate the last step falls visibly short.
        ApplyLook(1);
        // The pointer may still be held and have moved during the animation. Taking a new grip
        // here lets the drag go on without a jump.
        Grab();
        _animating = false;
    }

    private void Drag()
    {
        // The knob follows the pointer while it is on the side that IsOn stands for. Dragged 25 to
        // the left from 20, it lies at -5, and the next update flips the switch to off.
        if (KnobX > 0 == IsOn)
            KnobX = _grabX.Knob + Input.PointerPosition.X - _grabX.Pointer;
        else
            Flip();
    }

    private void ApplyLook(float step)
    {
        _onAlpha = Maths.Lerp(_onAlpha, IsOn ? 1 : 0, step);
        Fade(OnImageElements, OnText, _onAlpha);
        Fade(OffImageElements, OffText, 1 - _onAlpha);
        KnobX = Maths.Lerp(KnobX, IsOn ? HalfTravel : -HalfTravel, step);
    }

    private void Flip()
    {
        IsOn = !IsOn;
        // IsOn has already changed, so a callback that reads it sees the new state.
        OnChange?.Invoke(IsOn);
        StartAnimation();
    }

    private void StartAnimation()
    {
        _animating = true;
        _animationTimeLeft = Settings.SwitchAnimationDelay;
    }

    private void Grab() => _grabX = (Input.PointerPosition.X, KnobX);

    private void OnPointerDown(PointerEvent pointer)
    {
        _pointerDown = true;
        _wasDragged = false;
        _pressPosition = pointer.Position;
        Grab();
    }

    private void OnPointerUp(PointerEvent pointer)
    {
        // A knob let go partway travels to the end that IsOn stands for.
        if (_dragging)
            StartAnimation();
        _pointerDown = _dragging = false;
    }

    private void OnTap()
    {
        if (!_wasDragged)
            Flip();
    }
}
