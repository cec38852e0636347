/*
 * Sets the alignment of a layout group from a number between 0 and 8, which the named methods pass
 * to SetChildElement as an index into places.
 */
using Engine.Widgets;

namespace UtilsComponents;

/// <summary>Where a layout group gathers its children.</summary>
public partial class SetLayoutChildElement : Component
{
    /// <summary>
    /// The order matters: rows from the top, each from left to right, so the index is row * 3 +
    /// column, as in 1 * 3 + 2 = 5 for the middle right.
    /// </summary>
    private static readonly Anchor[] places =
    [
        Anchor.TopLeft, Anchor.Top, Anchor.TopRight, Anchor.Left, Anchor.Centre, Anchor.Right, Anchor.BottomLeft, Anchor.Bottom, Anchor.BottomRight,
    ];

    public LayoutGroup? layoutGroup;

    public void SetUpperLeft() => SetChildElement(0);

    public void SetUpperCenter() => SetChildElement(1);

    public void SetUpperRight() => SetChildElement(2);

    public void SetMiddleLeft() => SetChildElement(3);

    public void SetMiddleCenter() => SetChildElement(4);

    public void SetMiddleRight() => SetChildElement(5);

    public void SetLowerLeft() => SetChildElement(6);

    public void SetLowerCenter() => SetChildElement(7);

    public void SetLowerRight() => SetChildElement(8);

    public void SetChildElement(int value)
    {
        // Other numbers leave the alignment as it is.
        if (value >= 0 && value < places.Length)
            layoutGroup?.Alignment = places[value];
    }
}
