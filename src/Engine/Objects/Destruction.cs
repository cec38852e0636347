/*
 * Keeps two lists: objects whose delay still runs, and targets already marked destroyed. Run first
 * destroys what is due, which puts it on the waiting list, and then runs the last hooks of all
 * that wait, so both happen in one call.
 */
namespace Engine;

/// <summary>Objects and components that are destroyed already and wait for their last hooks.</summary>
internal static class Destruction
{
    private static readonly List<EngineObject> waiting = [];
    private static readonly List<(double Due, GameObject Target)> delayed = [];

    public static void AtEndOfFrame(EngineObject target) => waiting.Add(target);

    public static void After(GameObject target, float seconds) => delayed.Add((Time.Now + seconds, target));

    public static void Run()
    {
        // Backwards, because RemoveAt then moves only entries already visited.
        for (var i = delayed.Count - 1; i >= 0; i--)
        {
            if (delayed[i].Due > Time.Now)
                continue;
            // Does nothing if the target was destroyed earlier.
            delayed[i].Target.Destroy();
            delayed.RemoveAt(i);
        }
        // Last hooks may destroy more.
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i] is GameObject target)
                target.RunLastHooks();
            else
                ((Component)waiting[i]).RunLastHooks();
        }
        waiting.Clear();
    }

    public static void Reset()
    {
        waiting.Clear();
        delayed.Clear();
    }
}
