namespace Korvane.Content.Interface;

/// <summary>Shifts its owner as little as it takes to keep a message, which follows some point, clear of the edges.</summary>
public sealed class KeptOnScreen(UiObject message) : UiBehaviour
{
    private const float Margin = 16;

    protected override void OnLateUpdate(float dt)
    {
        Element.AnchoredPosition = Vector2.Zero;
        var box = message.ToScreen(new Insets(Margin).Grow(message.Rect));
        Element.Position += (Vector2.Clamp(box.Min, Screen.SafeArea.Min, Screen.SafeArea.Max - box.Size) - box.Min).WithZ();
    }
}
