using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Tells about a thing, beside where it lies. Of several cards that would lie over each other only the newest is seen.</summary>
public sealed class Card : Component
{
    // The newest is last.
    private static readonly LiveList<Card> open = [];

    private WidgetGroup group = null!;

    public static bool IsAnyAt(Rectangle place)
    {
        foreach (var card in open)
        {
            if (((RectTransform)card.Transform).WorldRect.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled() => open.Add(this);

    protected override void OnDisabled() => open.Remove(this);

    protected override void OnLateFrame()
    {
        var isSeen = !IsCovered();
        group.Opacity = isSeen ? 1 : 0;
        group.TakesPointer = isSeen;
    }

    private bool IsCovered()
    {
        var place = ((RectTransform)Transform).WorldRect;
        for (var i = open.IndexOf(this) + 1; i < open.Count; i++)
        {
            if (((RectTransform)open[i].Transform).WorldRect.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }
}
