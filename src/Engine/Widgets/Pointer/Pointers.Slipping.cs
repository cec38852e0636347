using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

// Lists are filled late, sorted and shortened while somebody is about to press one of their rows. What has slipped under his pointer by
// itself takes no press until he can have seen it.
public static partial class Pointers
{
    private const double TimeToSee = 0.3;
    private const double TimeToReturn = 1; // of a finger, which points at nothing in between

    private static GameObject? slipped;
    private static double slippedAt;
    private static double scrolledAt;

    /// <summary>A row stands for something else from now on. A press that has begun on it was meant for what it was.</summary>
    public static void Replace(GameObject row)
    {
        foreach (var pointer in mouse)
            GiveUpClick(pointer, row);
        foreach (var finger in fingers)
            GiveUpClick(finger, row);
        if (IsAimedAt(row))
            (slipped, slippedAt) = (row, Time.UnscaledNow);
    }

    private static bool HasSlipped(GameObject? hit) =>
        hit is not null && slipped.Exists() && Time.UnscaledNow - slippedAt < TimeToSee && hit.Transform.IsWithin(slipped.Transform);

    private static bool IsAimedAt(GameObject row) =>
        mouse[0].Entered.Contains(row)
        || Touches.HasScreen && Time.UnscaledNow - LastPress.At < TimeToReturn && ((RectTransform)row.Transform).WorldRect.Contains(LastPress.Place);

    private static void GiveUpClick(PointerEvent pointer, GameObject row)
    {
        if (pointer.Clickable is { } clickable && clickable.Exists() && clickable.Transform.IsWithin(row.Transform))
            pointer.Clickable = null;
    }

    // The wheel moves rows because he wants it to.
    private static void LookForSlipping(List<GameObject> before, List<GameObject> now)
    {
        if (mouse[0].Move != Vector2.Zero || Time.UnscaledNow - scrolledAt < TimeToSee || FindClickable(now) is not { } control || FindClickable(before) == control)
            return;
        foreach (var item in now)
        {
            if (item.Get<ScrollView>() is null)
                continue;
            if (before.Contains(item) && control != item && control.Transform.IsWithin(item.Transform))
                (slipped, slippedAt) = (control, Time.UnscaledNow);
            return;
        }
    }

    private static GameObject? FindClickable(List<GameObject> path)
    {
        foreach (var item in path)
        {
            if (item.Get<IPointerClick>() is not null)
                return item;
        }
        return null;
    }
}
