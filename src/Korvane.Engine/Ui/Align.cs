namespace Korvane.Engine.Ui;

public enum Align
{
    BottomLeft,
    Bottom,
    BottomRight,
    Left,
    Center,
    Right,
    TopLeft,
    Top,
    TopRight,
}

public static class Aligning
{
    extension(Align align)
    {
        /// <summary>The place in a rectangle, from (0, 0) at the bottom left to (1, 1): an anchor or a pivot.</summary>
        public Vector2 Point => new Vector2((int)align % 3, (int)align / 3) / 2;
    }

    extension(UiObject self)
    {
        /// <summary>Fills the parent, less a margin.</summary>
        public UiObject Stretched(Insets margin = default) => self.Spanning(Vector2.Zero, Vector2.One, margin);

        /// <summary>Fills the part of the parent between two anchors, less a margin.</summary>
        public UiObject Spanning(Vector2 anchorMin, Vector2 anchorMax, Insets margin = default)
        {
            (self.AnchorMin, self.AnchorMax) = (anchorMin, anchorMax);
            (self.OffsetMin, self.OffsetMax) = (margin.BottomLeft, -margin.TopRight);
            return self;
        }

        /// <summary>Puts a corner, an edge or the centre on the same place of the parent, shifted right and up.</summary>
        public UiObject Pinned(Align place, float x = 0, float y = 0)
        {
            self.AnchorMin = self.AnchorMax = self.Pivot = place.Point;
            self.AnchoredPosition = new(x, y);
            return self;
        }

        /// <summary>In a row or a column, 0 leaves that side to the content.</summary>
        public UiObject Sized(float width, float height)
        {
            self.SizeDelta = new(width, height);
            return self;
        }
    }
}
