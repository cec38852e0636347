/*
 * Shows how far the first unfinished task of a quest has come, and looks again each time the quest
 * view reports new data or a UI update.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How much is done of what a quest asks for next.</summary>
public sealed class QuestProgress : Component
{
    [Authored] private UICharacterQuest quest = null!;

    private Label label = null!;
    /// <summary>
    /// Starts as (0, 0), which is also what Find returns for nothing to show, so it matches the
    /// empty label set at creation.
    /// </summary>
    private (int Done, int Wanted) shown;

    protected override void OnCreated()
    {
        label = Get<Label>()!;
        label.Text = "";
        quest.onUpdateData += _ => Show();
        quest.onUpdateUI += Show;
        Show();
    }

    private void Show()
    {
        var found = Find();
        if (found == shown)
            return;
        shown = found;
        // A task that wants just one gets no count: (2, 5) gives "2 / 5", (0, 1) gives an empty
        // text.
        label.Text = found.Wanted > 1 ? $"{found.Done} / {found.Wanted}" : "";
    }

    private (int Done, int Wanted) Find()
    {
        if (quest.Data is not { isComplete: false } entry || quest.Quest is not { } asked)
            return default;
        for (var i = 0; i < asked.GetTasks(entry.randomTasksIndex).Length; i++)
        {
            var done = entry.GetProgress(GameInstance.PlayingCharacter, i, out _, out var wanted, out var isDone);
            if (!isDone)
                return (done, wanted);
        }
        return default;
    }
}
