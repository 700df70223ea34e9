namespace Korvane.Content.Interface;

/// <summary>Fades a row of cards out where it goes on beyond the edge of its list.</summary>
public sealed class FadedEnds(ScrollView list) : Behaviour
{
    private const float Reach = 96;

    private readonly ClipMask _mask = list.Viewport.Get<ClipMask>();

    protected override void OnLateUpdate(float dt)
    {
        var hidden = MathF.Max(0, list.Content.Size.X - list.Viewport.Size.X);
        var passed = hidden * list.HorizontalPosition;
        _mask.Fading = (MathF.Min(passed, Reach), MathF.Min(hidden - passed, Reach));
    }
}
