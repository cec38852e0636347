using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Below what a recipe takes: the story of the first thing that is missing, because it says where one has it. Whoever points at another
/// row reads about that one there.
/// </summary>
public sealed class MissingStory : Component
{
    [Authored] private GameObject note = null!;
    [Authored] private Label text = null!;

    /// <summary>Of no use as long as anything is missing, so the story has its place.</summary>
    [Authored] private GameObject? standsInFor;

    private (StoryTip? Row, BaseGameData? Thing, string? Language) shown;
    private StoryTip? pointed;

    /// <returns>False if nothing is missing, so that there is no place for it.</returns>
    internal bool Tell(StoryTip row)
    {
        pointed = row;
        return shown.Row is not null;
    }

    internal void Leave(StoryTip row)
    {
        if (pointed == row)
            pointed = null;
    }

    protected override void OnFrame()
    {
        var row = FindMissing();
        if (row is not null && pointed is { Wanted: not null } && pointed.Exists())
            row = pointed;
        var now = (row, row?.Wanted, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        note.SetActive(row is not null);
        standsInFor?.SetActive(row is null);
        if (row?.Wanted is { } wanted)
            text.Text = row.WayToGet is { } way ? TextFormat.Format("{0}: {1}", row.RowName, way) : Tell(row.RowName, wanted);
    }

    // It begins with the word that stands above.
    private static string Tell(string name, BaseGameData wanted) =>
        name.Length == 0 || wanted.Title.Contains(name, StringComparison.Ordinal)
            ? TextFormat.Format("{0}: {1}", wanted.Title, wanted.Description)
            : TextFormat.Format("{0}: {1}. {2}", name, wanted.Title, wanted.Description);

    private StoryTip? FindMissing()
    {
        var (first, height) = ((StoryTip?)null, float.NegativeInfinity);
        foreach (var row in StoryTip.All)
        {
            if (row.Missing is not null && row.Transform.IsWithin(Transform) && row.Transform.Position.Y > height)
                (first, height) = (row, row.Transform.Position.Y);
        }
        return first;
    }
}
