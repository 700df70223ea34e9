namespace Korvane.Views;

/// <summary>Eases a value of a widget on its object towards a target.</summary>
public abstract class EasedValueLayout : Behaviour
{
    private const float Step = 0.3f;

    private float _target;

    protected abstract float Shown { get; set; }

    public void SetValue(float value, bool animate)
    {
        _target = value;
        if (!animate)
            Shown = value;
    }

    protected override void OnUpdate(float dt) => Shown = Maths.Lerp(Shown, _target, Maths.ShareOfWay(Step, dt));
}
