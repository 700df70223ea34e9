namespace Korvane.Views;

/// <summary>Eases the slider on its object towards a target.</summary>
public sealed class AnimateSliderLayout : Behaviour
{
    private const float Step = 0.3f;

    private float _target;

    public Slider Slider => field ??= Owner.Get<Slider>();

    public void SetValue(float value, bool animate)
    {
        _target = value;
        if (!animate)
            Slider.Value = value;
    }

    protected override void OnUpdate(float dt) => Slider.Value = Maths.Lerp(Slider.Value, _target, Step);
}
