using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Below the tasks of a quest: what is still missing for what is to be made, when a thing that has yet to come will be there, which tool it
/// takes, or that another quest takes the same things, and how many are there for both. Once all is done: who waits for it.
/// </summary>
public sealed class SharedGoodsLine : Component
{
    [Authored] private UICharacterQuest quest = null!;
    [Authored] private GameObject line = null!;
    [Authored] private Label other = null!;
    [Authored] private Label amount = null!;

    private (string Text, string Amount) shown = ("", "");

    // All people of all maps are looked through.
    private (Quest? Quest, string Name) asker = (null, "");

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

    private (string Text, string Amount) Find(CharacterQuest entry, BasePlayerCharacterEntity player)
    {
        var tasks = entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? [];
        for (var i = 0; i < tasks.Length; i++)
        {
            entry.GetProgress(player, i, out var isMade);
            if (!isMade && QuestPlaces.FindWork(tasks[i], player) is var (made, times) && Materials.TellMissing(made, player, times) is { Length: > 0 } missing)
                return (Tell("TEXT_STILL_MISSING", missing), "");
        }
        if (QuestPlaces.Of(entry).AwaitedHour is { } hour)
            return (TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_COME_AT"), TellHour(hour), TellHour(GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay)), "");
        var tool = FindTool(entry, tasks, player);
        if (tool is (_, false))
            return ($"<color=bad>{Tell("TEXT_TAKES_TOOL", tool.Value.Tool.Title)}</color>", "0 / 1");
        var isDone = entry.IsAllTasksDone(player, out var endsWithTalk);
        if (SharedGoods.FindShared(player, entry) is not var (older, owned, wanted))
        {
            if (isDone && !endsWithTalk && !quest.listener.Exists() && FindAsker(entry.GetQuest()) is { Length: > 0 } name)
                return ($"<color=ink>{Tell("TEXT_TALK_TO", name)}</color>", "");
            return tool is null ? ("", "") : (Tell("TEXT_TAKES_TOOL", tool.Value.Tool.Title), "<color=good>1 / 1</color>");
        }
        return (Tell("TEXT_TOGETHER_WITH", older.Title), $"{owned} / {wanted}");
    }

    // What he does for a living has no room here.
    private string FindAsker(Quest? quest)
    {
        if (asker.Quest != quest)
            asker = (quest, quest is null ? "" : QuestPlaces.FindGiver(quest)?.Title.Split(',')[0] ?? "");
        return asker.Name;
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

    private static string TellHour(float time) => $"{(int)time}:00";

    private static string Tell(string key, string what) => TextFormat.Format(LocalizeManager.Instance.GetText(key), what);
}
