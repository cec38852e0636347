using System.Numerics;

namespace Engine.Widgets;

// Lists are filled late, sorted and shortened while somebody is about to press one of their rows. What has slipped under his pointer by
// itself takes no press until he can have seen it.
public static partial class Pointers
{
    private const double TimeToSee = 0.3;

    private static GameObject? slipped;
    private static double slippedAt;
    private static double scrolledAt;
    private static (IStandsFor? Row, object? Subject) aimedAt;

    private static bool HasSlipped(GameObject? hit) =>
        hit is not null && slipped.Exists() && Time.UnscaledNow - slippedAt < TimeToSee && hit.Transform.IsWithin(slipped.Transform);

    // Once a frame: while a list is filled, its rows and its detail may stand for one thing after the other.
    private static void WatchRow()
    {
        if (aimedAt.Row is not Component row || !row.Exists() || Equals(aimedAt.Row.Subject, aimedAt.Subject))
            return;
        aimedAt.Subject = aimedAt.Row.Subject;
        (slipped, slippedAt) = (row.GameObject, Time.UnscaledNow);
    }

    private static void LookForSlipping(List<GameObject> before, List<GameObject> now)
    {
        aimedAt = FindRow(mouse[0].Hit);
        // The wheel moves rows because he wants it to.
        if (mouse[0].Move != Vector2.Zero || Time.UnscaledNow - scrolledAt < TimeToSee
            || FindClickable(now) is not { } control || FindClickable(before) is not { } other || other == control || !other.Exists()) // it was only made anew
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

    private static (IStandsFor? Row, object? Subject) FindRow(GameObject? hit)
    {
        for (var at = hit?.Transform; at is not null; at = at.Parent)
        {
            if (at.GameObject.Get<IStandsFor>() is { Subject: { } subject } row)
                return (row, subject);
        }
        return default;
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
