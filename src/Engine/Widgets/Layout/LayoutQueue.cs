namespace Engine.Widgets;

/// <summary>Arranges what has changed, at the latest before it is drawn or hit.</summary>
public static class LayoutQueue
{
    // Two groups that keep resizing each other would never end.
    private const int MostPasses = 10_000;

    private static readonly List<RectTransform> waiting = [];
    private static RectTransform? current;

    /// <summary>Arranges everything now, for code that goes on with the resulting sizes.</summary>
    public static void Run()
    {
        if (current is not null)
            return;
        try
        {
            for (var i = 0; i < waiting.Count && i < MostPasses; i++)
            {
                current = waiting[i];
                current.IsQueued = false;
                if (current.GameObject.ActiveInHierarchy && !current.GameObject.IsDestroyed)
                    current.ArrangeBranch();
            }
        }
        finally
        {
            current = null;
            foreach (var left in waiting)
                left.IsQueued = false;
            waiting.Clear();
        }
    }

    internal static void Add(RectTransform branch)
    {
        if (branch.IsQueued || branch == current || branch.GameObject.IsTemplate)
            return;
        branch.IsQueued = true;
        waiting.Add(branch);
    }

    internal static void Reset()
    {
        waiting.Clear();
        current = null;
    }
}
