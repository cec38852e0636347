using Engine.Widgets;

namespace Torvane;

public static class SelectableNavigationUtils
{
    /// <summary>Moves the content of a scroll view until the whole control is seen.</summary>
    public static void ScrollSnap(Selectable? selectable, ScrollView? scrollRect)
    {
        if (selectable.Exists() && scrollRect.Exists())
            scrollRect.Show((RectTransform)selectable.Transform);
    }

    public static void ScrollSnap(Selectable? selectable) => ScrollSnap(selectable, selectable?.GameObject.GetInParent<ScrollView>());
}
