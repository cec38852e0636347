using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Below the tasks of a quest: what is still missing for what is to be made, what time it is while a thing has yet to come, which tool it
/// takes, or that another quest takes the same things, and how many are there for both.
/// </summary>
public sealed class SharedGoodsLine : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private GameObject line = null!;
    [Authored] private Label other = null!;
    [Authored] private Label amount = null!;

    private (string Text, string Amount) shown = ("", "");

    protected override void OnCreated()
    {
        line.SetActive(false);
        quest.onUpdateData += _ => Show();
        quest.onUpdateUI += Show;
    }

    private void Show()
    {
        (string Text, string Amount) found = quest.Data is { isComplete: false } entry && GameInstance.PlayingCharacterEntity is { } player ? Find(entry, player) : ("", "");
        if (found == shown)
            return;
        shown = found;
        line.SetActive(found.Text.Length > 0);
        (other.Text, amount.Text) = found;
    }

    private static (string Text, string Amount) Find(CharacterQuest entry, BasePlayerCharacterEntity player)
    {
        var tasks = entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? [];
        for (var i = 0; i < tasks.Length; i++)
        {
            entry.GetProgress(player, i, out var isDone);
            if (!isDone && QuestPlaces.FindWork(tasks[i], player) is var (made, times) && Materials.TellMissing(made, player, times) is { Length: > 0 } missing)
                return (Tell("TEXT_STILL_MISSING", missing), "");
        }
        if (QuestPlaces.Of(entry).AwaitsItsHour)
            return (TellHour((int)GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay), "");
        var tool = FindTool(entry, tasks, player);
        if (tool is (_, false))
            return ($"<color=bad>{Tell("TEXT_TAKES_TOOL", tool.Value.Tool.Title)}</color>", "0 / 1");
        if (SharedGoods.FindShared(player, entry) is not var (older, owned, wanted))
            return tool is null ? ("", "") : (Tell("TEXT_TAKES_TOOL", tool.Value.Tool.Title), "<color=good>1 / 1</color>");
        // Below a task that is done, too few of the same thing would contradict it, and so would red.
        return entry.IsAllTasksDone(player, out _)
            ? (Tell("TEXT_BOTH_NEED_MORE", TextFormat.Number(wanted - owned, "N0")), "")
            : (Tell("TEXT_TOGETHER_WITH", older.Title), $"{owned} / {wanted}");
    }

    private static (WeaponType Tool, bool IsCarried)? FindTool(CharacterQuest entry, QuestTask[] tasks, BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < tasks.Length; i++)
        {
            entry.GetProgress(player, i, out var isDone);
            if (!isDone && Tools.FindNeeded(tasks[i], player) is { } tool)
                return tool;
        }
        return null;
    }

    private static string TellHour(int hour) =>
        TextFormat.Format(LocalizeManager.Instance.GetText(hour < 12 ? "TEXT_HOUR_OF_MORNING" : "TEXT_HOUR_OF_AFTERNOON"), (hour + 11) % 12 + 1);

    private static string Tell(string key, string what) => TextFormat.Format(LocalizeManager.Instance.GetText(key), what);
}
