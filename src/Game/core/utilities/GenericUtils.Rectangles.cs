using Engine.Widgets;

namespace Torvane;

public static partial class GenericUtils
{
    /// <summary>From the lower left corner; a turned rectangle is measured as if it stood upright.</summary>
    public static Rectangle GetWorldRect(this RectTransform rectTransform)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectTransform.GetCorners(corners);
        var (scale, size) = (rectTransform.Scale, rectTransform.Size);
        return new Rectangle(corners[0].X, corners[0].Y, scale.X * size.X, scale.Y * size.Y);
    }

    /// <summary>Makes it a child that fills its parent.</summary>
    public static void SetAndStretchToParentSize(this RectTransform rect, RectTransform parentRect)
    {
        rect.SetParent(parentRect);
        rect.LocalScale = new Vector3(1, 1, 0);
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.Pivot = new Vector2(0.5f);
        rect.AnchoredPosition = Vector2.Zero;
        rect.SizeDelta = Vector2.Zero;
    }
}
