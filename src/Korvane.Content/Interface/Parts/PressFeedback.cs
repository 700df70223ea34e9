using Korvane.Content.Sounds;

namespace Korvane.Content.Interface;

/// <summary>Makes the control on its object swell under the pointer, give when pressed, and click.</summary>
public sealed class PressFeedback : Behaviour
{
    private float _scale = 1;

    public string Sound { get; init; } = SoundNames.Click;

    public static void Click() => SoundPlayer.Play(SoundNames.Click);

    protected override void OnCreated()
    {
        var control = Owner.Get<Control>();
        control.StateChanged += Show;
        control.Operated += () => SoundPlayer.Play(Sound);
    }

    // Relative, because the game scales some cards itself.
    private void Show(ControlState state)
    {
        var scale = state switch
        {
            ControlState.Hovered => 1.025f,
            ControlState.Pressed => 0.98f,
            _ => 1,
        };
        Owner.LocalScale *= scale / _scale;
        _scale = scale;
    }
}
