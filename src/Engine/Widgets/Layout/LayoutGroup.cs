using System.Numerics;

namespace Engine.Widgets;

/// <summary>Places and sizes its active children.</summary>
[NeedsTransform(typeof(RectTransform))]
public abstract class LayoutGroup : Component
{
    // Shorter lists are gone through child by child when they are drawn.
    private const int ShortestLong = 24;

    [Authored] private Margins padding;
    [Authored] private Anchor alignment = Anchor.TopLeft;

    private readonly List<RectTransform> arranged = [];
    private bool hasOthers;

    public Margins Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Where the children stand in the room that they don't fill.</summary>
    public Anchor Alignment { get => alignment; set => Set(ref alignment, value); }

    protected RectTransform Rect => (RectTransform)Transform;

    /// <summary>The children that take part, in order.</summary>
    internal List<RectTransform> Arranged => arranged;

    internal SizeWish Measure(int axis)
    {
        if (axis == 0)
            Collect();
        return AddUp(axis);
    }

    internal abstract void Arrange(int axis);

    private protected abstract SizeWish AddUp(int axis);

    /// <summary>How many children stand side by side before the next line.</summary>
    private protected virtual int LineLength => 1;

    private protected virtual bool RunsDown => true;

    /// <summary>0 to 1 from the start of the axis: the left, or the bottom.</summary>
    private protected float Align(int axis) => axis == 0 ? alignment.X : alignment.Y;

    private protected float Length(int axis) => axis == 0 ? Rect.Width : Rect.Height;

    private protected float Before(int axis) => axis == 0 ? padding.Left : padding.Bottom;

    private protected float After(int axis) => axis == 0 ? padding.Right : padding.Top;

    /// <summary>
    /// In a long list, the first child that is seen and the one after the last, with one line more on either side,
    /// because children may draw beyond their rectangles.
    /// </summary>
    internal bool TryFindSeen(in Matrix3x2 toSheet, in Rectangle clip, out int first, out int end)
    {
        (first, end) = (0, arranged.Count);
        if (end < ShortestLong || hasOthers || toSheet.M12 != 0 || toSheet.M11 <= 0 || toSheet.M22 <= 0)
            return false;
        if (RunsDown)
        {
            first = Search(-(clip.Top - toSheet.M32) / toSheet.M22, isEnd: true);
            end = Search(-(clip.Y - toSheet.M32) / toSheet.M22, isEnd: false);
        }
        else
        {
            first = Search((clip.X - toSheet.M31) / toSheet.M11, isEnd: true);
            end = Search((clip.Right - toSheet.M31) / toSheet.M11, isEnd: false);
        }
        first = Math.Max(0, first - LineLength);
        end = Math.Clamp(end + LineLength, first, arranged.Count);
        return true;
    }

    protected override void OnEnabled() => Join(this);

    protected override void OnDisabled() => Join(null);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        (Transform as RectTransform)?.MarkForLayout();
    }

    private void Collect()
    {
        arranged.Clear();
        hasOthers = false;
        foreach (var child in Rect.ChildList)
        {
            if (!child.GameObject.ActiveSelf)
                continue;
            if (child is RectTransform { Element: null or { IsIgnored: false } } rect)
                arranged.Add(rect);
            else
                hasOthers = true;
        }
    }

    /// <summary>The first child that ends, or begins, after a point on the way along the list.</summary>
    private int Search(float point, bool isEnd)
    {
        var (low, high) = (0, arranged.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            var rect = arranged[middle];
            var (at, area) = (rect.LocalPosition, rect.Rect);
            var edge = RunsDown ? -(at.Y + (isEnd ? area.Y : area.Top)) : at.X + (isEnd ? area.Right : area.X);
            if (edge > point)
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    }

    private void Join(LayoutGroup? group)
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Group = group;
        rect.MarkForLayout();
    }
}
