namespace Engine.Widgets;

/// <summary>A side, a corner, an edge or the whole of a rectangle.</summary>
public enum Anchor
{
    Centre, Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight,

    /// <summary>As wide as the rectangle, at its upper edge.</summary>
    TopEdge,
    BottomEdge,

    /// <summary>As high as the rectangle, at its left edge.</summary>
    LeftEdge,
    RightEdge,
    Fill,
}

public static class AnchorExtensions
{
    extension(Anchor anchor)
    {
        /// <summary>0 at the left, 1 at the right.</summary>
        public float X => anchor switch
        {
            Anchor.Left or Anchor.TopLeft or Anchor.BottomLeft or Anchor.LeftEdge => 0,
            Anchor.Right or Anchor.TopRight or Anchor.BottomRight or Anchor.RightEdge => 1,
            _ => 0.5f,
        };

        /// <summary>0 at the bottom, 1 at the top.</summary>
        public float Y => anchor switch
        {
            Anchor.Bottom or Anchor.BottomLeft or Anchor.BottomRight or Anchor.BottomEdge => 0,
            Anchor.Top or Anchor.TopLeft or Anchor.TopRight or Anchor.TopEdge => 1,
            _ => 0.5f,
        };
    }
}
