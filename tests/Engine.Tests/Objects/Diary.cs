/*
 * Collects the hooks of its instances in one static list, each line being the object's name, Mark
 * and the hook. Take joins and empties that list, so a check sees only what came since the last
 * one.
 */
using Engine;

/// <summary>Writes down its hooks, and does something in one of them if told to.</summary>
public class Diary : Component
{
    public static readonly List<string> Lines = [];

    public string Mark = "";
    public string ActAt = "";
    public Action<Diary>? Act;

    protected override void OnCreated() => Note("created");

    protected override void OnEnabled() => Note("enabled");

    protected override void OnStarted() => Note("started");

    protected override void OnFrame() => Note("frame");

    protected override void OnLateFrame() => Note("late");

    protected override void OnDisabled() => Note("disabled");

    protected override void OnDestroyed() => Note("destroyed");

    private void Note(string hook)
    {
        // Written before Act runs, so a hook that throws or hides its object still shows.
        Lines.Add($"{Name}{Mark} {hook}");
        if (ActAt == hook)
            Act?.Invoke(this);
    }

    public static string Take()
    {
        var all = string.Join(", ", Lines);
        Lines.Clear();
        return all;
    }
}
