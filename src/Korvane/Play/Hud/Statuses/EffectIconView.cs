using System.Globalization;

namespace Korvane.Play.Hud;

/// <summary>The icon of a status effect, with its stacks. It blinks as the effect runs out, but never removes itself.</summary>
public sealed class EffectIconView : PassiveEffectIconView
{
    private const float BlinkDuration = 3;
    private const float BlinkInterval = 0.5f;
    private const float ReciprocalBlinkInterval = 1 / BlinkInterval;

    private readonly float _duration;
    private readonly Color _color;
    private float _removeTime;

    /// <param name="color">The tint of the count.</param>
    /// <param name="duration">Seconds; 0 or less for an effect without an end.</param>
    public EffectIconView(int id, Sprite? sprite, Color color, float duration, SceneObject parent) : base(id, sprite, parent)
    {
        _color = color;
        _duration = duration;
        ResetTime();
    }

    public override void Update(float dt)
    {
        if (_duration <= 0)
            return;

        _removeTime += dt;
        if (_removeTime >= _duration - BlinkDuration)
            SetAlpha(0.5f + 0.5f * MathF.Sin(MathF.Tau * ReciprocalBlinkInterval * _removeTime));
    }

    public void ResetTime()
    {
        _removeTime = 0;
        SetAlpha(1);
    }

    public void UpdateCount(int count)
    {
        Layout.Count.Active = count > 1;
        Layout.CountText.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    private void SetAlpha(float alpha)
    {
        Layout.Icon.Alpha = alpha;
        Layout.CountText.Color = Layout.XText.Color = _color.WithAlpha(alpha);
    }
}
