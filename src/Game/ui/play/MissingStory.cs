using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Below what a recipe takes: the story of the first thing that is missing, because it says where one has it.</summary>
public sealed class MissingStory : Component
{
    [Authored] private Label text = null!;

    private (BaseGameData?, string?) shown;

    internal bool Tells(BaseGameData thing) => shown.Item1 == thing;

    protected override void OnFrame()
    {
        var now = (FindMissing(), LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        text.GameObject.SetActive(now.Item1 is not null);
        if (now.Item1 is { } missing)
            text.Text = TextFormat.Format("{0}: {1}", missing.Title, missing.Description);
    }

    private BaseGameData? FindMissing()
    {
        var (first, height) = ((BaseGameData?)null, float.NegativeInfinity);
        foreach (var row in StoryTip.All)
        {
            if (row.Missing is { } missing && row.Transform.IsWithin(Transform) && row.Transform.Position.Y > height)
                (first, height) = (missing, row.Transform.Position.Y);
        }
        return first;
    }
}
