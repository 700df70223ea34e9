/*
 * Repaints a button's face and moves its content whenever the control reports a new state; Show
 * does all the drawing and derives everything from that state and the base colour.
 */
namespace Korvane.Content.Interface;

/// <summary>Shows a control's state on a raised key: lit under the pointer, sunk while pressed, grey when disabled.</summary>
internal sealed class ButtonLook(Control control, Image face, UiGroup content, Color color) : Behaviour
{
    private static readonly Color Disabled = Color.Hex(0x4A5664);

    protected override void OnCreated()
    {
        control.StateChanged += Show;
        control.Operated += PressFeedback.Click;
        // The event reports later changes, so the first state has to be drawn by hand.
        Show(control.State);
    }

    private void Show(ControlState state)
    {
        var pressed = state == ControlState.Pressed;
        face.Sprite = Skins.Button(
            state switch
            {
                ControlState.Disabled => Disabled,
                ControlState.Hovered => color.Lighter(0.16f),
                ControlState.Pressed => color.Darker(0.08f),
                _ => color,
            },
            pressed);
        // The content moves with the key: up by half the lip at rest, down to -1 when pressed.
        content.Alpha = state == ControlState.Disabled ? 0.55f : 1;
        ((UiObject)content.Owner).AnchoredPosition = new(0, pressed ? -1 : Skins.ButtonLip / 2);
    }
}
