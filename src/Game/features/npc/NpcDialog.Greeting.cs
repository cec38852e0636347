namespace Torvane;

// Whoever has asked the player for something remembers it when they meet again.
public partial class NpcDialog
{
    /// <summary>Said instead while the player has yet to do something that is handed in here.</summary>
    public string whileAtWork = "";

    /// <summary>Said instead once he has done it.</summary>
    public string onceDone = "";

    /// <summary>Said while he hands it in, whatever it was.</summary>
    public string thanks = "";

    /// <summary>Whether work can be handed in by an answer.</summary>
    internal bool TakesWork => Array.Exists(menus, menu => FindWork(menu) is not null);

    private static Quest? FindWork(NpcDialogMenu menu)
    {
        foreach (var condition in menu.showConditions ?? [])
        {
            if (condition.conditionType == NpcDialogConditionType.QuestTasksCompleted)
                return condition.quest;
        }
        return null;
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
                return SpokenText.Get(null, onceDone);
            greeting = SpokenText.Get(null, whileAtWork);
        }
        return greeting;
    }
}
