namespace Korvane.Views;

/// <summary>Eases the fill of the image on its object towards a target.</summary>
public sealed class AnimateProgressLayout : Behaviour
{
    private const float Step = 0.3f;

    private float _target;

    public Image Image => field ??= Owner.Get<Image>();

    public void SetValue(float value, bool animate)
    {
        _target = value;
        if (!animate)
            Image.FillAmount = value;
    }

    protected override void OnUpdate(float dt) => Image.FillAmount = Maths.Lerp(Image.FillAmount, _target, Step);
}
