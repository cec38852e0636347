using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below what a recipe takes: the story of the first thing that is missing, because it says where one has it.</summary>
public sealed class MissingStory : Component
{
    [Authored] private Label text = null!;

    /// <summary>Of no use as long as anything is missing, so the story has its place.</summary>
    [Authored] private GameObject? standsInFor;

    private (StoryTip? Row, BaseGameData? Thing, string? Language) shown;

    internal bool Tells(BaseGameData thing) => shown.Thing == thing;

    protected override void OnFrame()
    {
        var row = FindMissing();
        var now = (row, row?.Missing, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        text.GameObject.SetActive(row is not null);
        standsInFor?.SetActive(row is null);
        if (row?.Missing is { } missing)
            text.Text = row.WayToGet is { } way ? TextFormat.Format("{0}: {1}", row.RowName, way) : Tell(row.RowName, missing);
    }

    // It begins with the word that stands above.
    private static string Tell(string name, BaseGameData missing) =>
        name.Length == 0 || missing.Title.Contains(name, StringComparison.Ordinal)
            ? TextFormat.Format("{0}: {1}", missing.Title, missing.Description)
            : TextFormat.Format("{0}: {1}. {2}", name, missing.Title, missing.Description);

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
