namespace Korvane.Views;

public static class ScrollOffsets
{
    extension(ScrollView list)
    {
        /// <summary>The position that shows a horizontal list from that far into its content; 0 if it fits its view.</summary>
        public float PositionAt(float offset) =>
            list.Content.Size.X - list.Viewport.Size.X is > 0 and var overflow ? Maths.Clamp01(offset / overflow) : 0;

        public void ScrollTo(float offset) => list.HorizontalPosition = list.PositionAt(offset);
    }
}
