/*
 * SetValue stores the target, and OnUpdate eases a fractional count towards it and shows it
 * rounded.
 */
namespace Korvane.Views;

/// <summary>Counts the label on its object towards a target.</summary>
public sealed class AnimateValueLayout : Behaviour
{
    private const float Step = 0.3f;

    /// <summary>
    /// Kept as a fraction so that small steps add up. Rounding lets the label arrive early: on the
    /// way to 10, 9.5 already reads 10.
    /// </summary>
    private float _current;
    private int _target;

    public Label Text => field ??= Owner.Get<Label>();

    private Readout Number => field ??= new(Text);

    public void SetValue(int value, bool animate)
    {
        _target = value;
        if (animate)
            return;

        _current = value;
        Number.Show(value);
    }

    protected override void OnUpdate(float dt)
    {
        _current = Maths.Lerp(_current, _target, Maths.ShareOfWay(Step, dt));
        Number.Show((int)MathF.Round(_current, MidpointRounding.AwayFromZero));
    }
}
