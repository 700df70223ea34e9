namespace Korvane.Content.Interface;

/// <summary>Has two halves side by side or, in a window so tall that this makes them larger, one above the other.</summary>
/// <param name="margins">What the window keeps clear above and below the stage.</param>
public sealed class FoldingStage(UiObject left, UiObject right, float margins) : ScreenFitter
{
    private readonly float _inset = left.AnchoredPosition.X;

    protected override void OnEnabled() => Resize();

    protected override void Resize()
    {
        var folded = new Vector2(
            MathF.Max(left.SizeDelta.X, right.SizeDelta.X), left.SizeDelta.Y + 2 * Kit.Gap + right.SizeDelta.Y);
        var room = new Vector2(Kit.Stage.X, Kit.CanvasWidth * Screen.Height / Screen.Width - margins) / folded;
        var scale = MathF.Min(room.X, room.Y);
        var isFolded = scale > 1;

        Owner.LocalScale = new(isFolded ? scale : 1);
        Element.SizeDelta = isFolded ? folded : Kit.Stage;
        left.Pinned(isFolded ? Align.Top : Align.Left, isFolded ? 0 : _inset);
        right.Pinned(isFolded ? Align.Bottom : Align.Right);
    }
}
