namespace Korvane.Content.Interface;

/// <summary>Springs the object to its full size whenever it appears.</summary>
public sealed class PopIn(float from = 0.92f) : Behaviour
{
    private Tween? _tween;

    protected override void OnEnabled()
    {
        Owner.LocalScale = new(from);
        _tween = Owner.TweenScale(Vector3.One, 0.18f).Eased(Ease.OutBack);
    }

    protected override void OnDisabled() => _tween?.Complete();
}
