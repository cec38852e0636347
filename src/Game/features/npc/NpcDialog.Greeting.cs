namespace Torvane;

// Whoever has asked the player for something remembers it when they meet again.
public partial class NpcDialog
{
    /// <summary>Said instead while the player has yet to do something that is handed in here.</summary>
    public string whileAtWork = "";

    /// <summary>Said instead once he has done it: another line each time, and then all over again.</summary>
    public string[] onceDone = [];

    /// <summary>Said while he hands it in, whatever it was, and in turn as well.</summary>
    public string[] thanks = [];

    /// <summary>What the player says as he hands in a word that he was to bring: nobody answers a question with "It is done".</summary>
    public string broughtWord = "";

    /// <summary>How much work can be handed in by answers.</summary>
    internal int CountWork() => menus.Count(menu => FindWork(menu) is not null);

    private static Quest? FindWork(NpcDialogMenu menu)
    {
        foreach (var condition in menu.showConditions ?? [])
        {
            if (condition.conditionType == NpcDialogConditionType.QuestTasksCompleted)
                return condition.quest;
        }
        return null;
    }

    private string SayNext(string[] lines, IPlayerCharacterData listener)
    {
        var done = 0;
        foreach (var menu in menus)
        {
            if (FindWork(menu) is { } work && listener.IndexOfQuest(work.DataId) is >= 0 and var index && listener.Quests[index].isComplete)
                done++;
        }
        return lines.Length == 0 ? "" : SpokenText.Get(null, lines[done % lines.Length]);
    }

    private string? GreetAtWork(IPlayerCharacterData? listener)
    {
        string? greeting = null;
        foreach (var menu in menus)
        {
            if (listener is null || FindWork(menu) is not { } work || listener.IndexOfQuest(work.DataId) is not (>= 0 and var index)
                || listener.Quests[index] is not { isComplete: false } entry)
                continue;
            if (entry.IsAllTasksDone(listener, out _))
                return SayNext(onceDone, listener);
            greeting = SpokenText.Get(null, whileAtWork);
        }
        return greeting;
    }
}
