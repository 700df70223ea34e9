namespace Korvane.Content.Interface;

/// <summary>Keeps a label over the base unseen while the screen's edge would cut it or the HUD's top row cover it.</summary>
public sealed class HiddenAtEdges(UiGroup look) : UiBehaviour
{
    private const float TopRow = 112;

    protected override void OnLateUpdate(float dt)
    {
        var (box, screen) = (Element.ToScreen(new Insets(0, TopRow, 0, 0).Grow(Element.Rect)), Screen.SafeArea);
        if (Vector2.Max(box.Min, screen.Min) != box.Min || Vector2.Min(box.Max, screen.Max) != box.Max)
            look.Alpha = 0;
    }
}
