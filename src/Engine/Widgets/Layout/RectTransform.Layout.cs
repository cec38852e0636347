using System.Numerics;

namespace Engine.Widgets;

public sealed partial class RectTransform
{
    private Vector2 ownSize = new(100);
    private SizeWish wishX;
    private SizeWish wishY;

    /// <summary>Something here or below has changed since it was last measured.</summary>
    private bool isUnsettled = true;

    internal LayoutGroup? Group;
    internal LayoutElement? Element;
    internal FitToContent? Fitter;

    /// <summary>Grows whenever any rectangle may need more or less room.</summary>
    internal static int LayoutChanges { get; private set; }

    /// <summary>Asks those layout groups that this rectangle has a say in to arrange their children again.</summary>
    internal void MarkForLayout()
    {
        LayoutChanges++;
        var at = this;
        at.isUnsettled = true;
        // What a group leaves where it is has to arrange itself.
        while (at.Element is not { IsIgnored: true } && at.Parent is RectTransform { Group: not null } above)
        {
            at = above;
            at.isUnsettled = true;
        }
        if (at.Group is not null || at.Fitter is not null)
            LayoutQueue.Add(at);
    }

    /// <summary>How much room the rectangle would like along an axis, 0 for the width.</summary>
    internal SizeWish Measure(int axis)
    {
        ref var wish = ref axis == 0 ? ref wishX : ref wishY;
        if (!isUnsettled)
            return wish;
        var size = axis == 0 ? ownSize.X : ownSize.Y;
        wish = new SizeWish(size, size, 0);
        if (Group is not null)
            wish = Group.Measure(axis);
        else if (Graphic is Label label)
            wish = Measure(label, axis);
        if (Element is not null)
            wish = Element.Change(wish, axis);
        return wish;
    }

    // Lines can't be squeezed, only left out.
    private SizeWish Measure(Label label, int axis)
    {
        if (axis == 0)
            return new SizeWish(0, label.PreferredWidth, 0);
        var height = label.GetPreferredHeight(size.X);
        return new SizeWish(label is { IsCut: true, Wraps: true } ? 0 : height, height, 0);
    }

    internal void ArrangeBranch()
    {
        for (var axis = 0; axis < 2; axis++)
        {
            var wish = Measure(axis);
            if (Fitter is not null && Fitter.Fits(axis))
                Take(axis, Fitter.Limit(axis, wish.Preferred));
            ArrangeChildren(axis);
        }
        Settle();
    }

    /// <summary>For layout groups: sets the size along one axis and the distance of the lower edge from the parent's.</summary>
    internal void Take(int axis, float length, float from)
    {
        Take(axis, length);
        if (Parent is not RectTransform above)
            return;
        var anchors = axis == 0 ? anchorMin.X + (anchorMax.X - anchorMin.X) * pivot.X : anchorMin.Y + (anchorMax.Y - anchorMin.Y) * pivot.Y;
        if (axis == 0)
            AnchoredPosition = new Vector2(from + pivot.X * length - anchors * above.size.X, anchoredPosition.Y);
        else
            AnchoredPosition = new Vector2(anchoredPosition.X, from + pivot.Y * length - anchors * above.size.Y);
    }

    // What the rectangle was given by hand remains its wish.
    private void Take(int axis, float length)
    {
        var own = ownSize;
        if (axis == 0)
            Width = length;
        else
            Height = length;
        ownSize = own;
    }

    private void ArrangeChildren(int axis)
    {
        if (Group is null || !isUnsettled)
            return;
        Group.Arrange(axis);
        foreach (var child in ChildList)
        {
            if (child is RectTransform rect && rect.GameObject.ActiveSelf)
                rect.ArrangeChildren(axis);
        }
    }

    // A branch within this one that waits for its own turn is still to be measured.
    private void Settle()
    {
        if (!isUnsettled || IsQueued)
            return;
        isUnsettled = false;
        foreach (var child in ChildList)
        {
            // What isn't shown hasn't been measured.
            if (child is RectTransform rect && rect.GameObject.ActiveSelf)
                rect.Settle();
        }
    }

    private void OnResized()
    {
        ownSize = size;
        MarkForLayout();
    }

    protected override void OnOrderChanged()
    {
        if (Group is not null)
            MarkForLayout();
        MarkForRedraw();
    }

    internal override void OnSwitched()
    {
        LayoutChanges++;
        if (Parent is RectTransform { Group: not null } above)
            above.MarkForLayout();
        MarkForRedraw();
    }
}
