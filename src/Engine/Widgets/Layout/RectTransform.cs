using System.Numerics;

namespace Engine.Widgets;

/// <summary>
/// A rectangle that keeps its place in its parent's rectangle. Sizes and anchored positions are in units of the
/// reference screen; on a canvas over the screen the world position is the pivot's pixel.
/// </summary>
public sealed partial class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private Vector2 size = new(100);

    /// <summary>Makes an object with a rectangle. Below another widget <c>new GameObject</c> does the same.</summary>
    public static GameObject Make(string name, GameObject? parent = null) => new(name, parent, new RectTransform(), held: false);

    /// <summary>Shares of the parent's rectangle, from its lower left corner.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of this rectangle, as shares of its size, that is placed, turned and scaled about.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Change(ref anchoredPosition, value); }

    /// <summary>The size, less what the anchors span.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    public float Width { get => size.X; set => Size = new Vector2(value, size.Y); }

    public float Height { get => size.Y; set => Size = new Vector2(size.X, value); }

    /// <summary>The rectangle as seen from the pivot.</summary>
    public Rectangle Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>Sets anchors and pivot to a side, a corner, an edge or the whole of the parent.</summary>
    public Anchor Anchor
    {
        set
        {
            var (x, y) = (value.X, value.Y);
            var isWide = value is Anchor.TopEdge or Anchor.BottomEdge or Anchor.Fill;
            var isHigh = value is Anchor.LeftEdge or Anchor.RightEdge or Anchor.Fill;
            pivot = new Vector2(x, y);
            anchorMin = new Vector2(isWide ? 0 : x, isHigh ? 0 : y);
            anchorMax = new Vector2(isWide ? 1 : x, isHigh ? 1 : y);
            sizeDelta = new Vector2(isWide ? 0 : sizeDelta.X, isHigh ? 0 : sizeDelta.Y);
            Arrange();
        }
    }

    /// <summary>
    /// Room kept at the sides. Where the anchors don't stretch the rectangle it keeps its size and only the side that
    /// it hangs at counts. Set it after the anchor.
    /// </summary>
    public Margins Margins
    {
        set
        {
            var (x, width) = Keep(value.Left, value.Right, anchorMin.X, anchorMax.X, pivot.X, sizeDelta.X);
            var (y, height) = Keep(value.Bottom, value.Top, anchorMin.Y, anchorMax.Y, pivot.Y, sizeDelta.Y);
            anchoredPosition = new Vector2(x, y);
            sizeDelta = new Vector2(width, height);
            Arrange();
        }
    }

    private Vector2 ParentSize => Parent is RectTransform above ? above.size : default;

    /// <summary>The corners in the world, or on the screen: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var rect = Rect;
        corners[0] = ToWorld(new Vector3(rect.X, rect.Y, 0));
        corners[1] = ToWorld(new Vector3(rect.X, rect.Top, 0));
        corners[2] = ToWorld(new Vector3(rect.Right, rect.Top, 0));
        corners[3] = ToWorld(new Vector3(rect.Right, rect.Y, 0));
    }

    /// <summary>The upright rectangle around its corners: on a canvas over the screen, its pixels.</summary>
    public Rectangle WorldRect
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetCorners(corners);
            var low = Vector3.Min(Vector3.Min(corners[0], corners[1]), Vector3.Min(corners[2], corners[3]));
            var high = Vector3.Max(Vector3.Max(corners[0], corners[1]), Vector3.Max(corners[2], corners[3]));
            return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>Whether a pixel lies in this rectangle, seen through the camera if it stands in the world.</summary>
    public bool Contains(Vector2 screenPoint) => Rect.Contains(ToLocalPoint(screenPoint));

    /// <summary>A pixel as a point of this rectangle, counted from its pivot.</summary>
    public Vector2 ToLocalPoint(Vector2 screenPoint)
    {
        if (Canvas.Of(this) is { IsInWorld: true } canvas)
            return canvas.TryFindPoint(screenPoint, this, out var point) ? point : new Vector2(float.NaN);
        var local = ToLocal(new Vector3(screenPoint, 0));
        return new Vector2(local.X, local.Y);
    }

    internal override Transform MakeAnother() => new RectTransform();

    internal override void CopyFrom(Transform source)
    {
        base.CopyFrom(source);
        if (source is not RectTransform other)
            return;
        (anchorMin, anchorMax, pivot) = (other.anchorMin, other.anchorMax, other.pivot);
        (anchoredPosition, sizeDelta) = (other.anchoredPosition, other.sizeDelta);
        Arrange();
        ownSize = other.ownSize;
    }

    /// <summary>For canvases, whose rectangle is the screen.</summary>
    internal void Cover(Vector2 newSize, Vector2 centre, float scale)
    {
        anchorMin = anchorMax = pivot = new Vector2(0.5f);
        sizeDelta = newSize;
        if (LocalScale.X != scale || LocalScale.Y != scale)
            LocalScale = new Vector3(scale, scale, 1);
        anchoredPosition = centre;
        Arrange();
    }

    protected override void OnPlaced()
    {
        isUpright = LocalRotation == Quaternion.Identity && LocalScale == Vector3.One;
        anchoredPosition = Flat(LocalPosition) - AnchorPoint;
        MarkPlaced();
    }

    protected override void OnParentChanged()
    {
        Arrange();
        MarkForRedraw();
    }

    private static (float At, float Length) Keep(float low, float high, float from, float to, float pivot, float length)
    {
        if (from == to)
            return (low * (1 - from) - high * from, length);
        length = -low - high;
        return (low + length * pivot, length);
    }

    private Vector2 AnchorPoint =>
        Parent is RectTransform above
            ? (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot) * above.size
            : default;

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Arrange();
    }

    // Everything below follows at once, so whoever asks for a size or position gets the right one.
    private void Arrange()
    {
        var newSize = sizeDelta + (anchorMax - anchorMin) * ParentSize;
        var place = AnchorPoint + anchoredPosition;
        if (place != Flat(LocalPosition))
            Shift(new Vector3(place, LocalPosition.Z));
        var resized = newSize != size || pivot != arrangedPivot;
        size = newSize;
        arrangedPivot = pivot;
        MarkPlaced();
        if (!resized)
            return;
        foreach (var child in ChildList)
        {
            if (child is RectTransform rect)
                rect.Arrange();
        }
        OnResized();
    }

    private Vector2 arrangedPivot = new(0.5f);

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
