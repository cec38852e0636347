using Engine.Widgets;

namespace Torvane;

/// <summary>The other line of news about a quest: its name beside what has come further, or what it asks for beside its name.</summary>
public sealed class QuestNews : Component
{
    [Authored] private Label about = null!;

    public void Tell(string? text)
    {
        about.Text = text ?? "";
        about.GameObject.SetActive(about.Text.Length > 0);
    }
}
