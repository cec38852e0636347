namespace Torvane;

/// <summary>
/// What lessons and the quest panel know of the player's quests, and what they ask the server for. Nothing waits for the answer:
/// it shows in the player's list.
/// </summary>
public partial class QuestPlayerManager : Component
{
    public static QuestPlayerManager? instance { get => field.Exists() ? field : null; private set; }

    /// <summary>As soon as the player has asked for it.</summary>
    public static event Action<Quest>? abandonQuest;

    /// <summary>Which words have sent which character somewhere. On another map the lessons are new and wouldn't know.</summary>
    internal HashSet<(string? Character, Enum Words)> Told { get; } = [];

    public Quest? GetQuestById(TutorialType questId)
    {
        foreach (var entry in GameInstance.Singleton.QuestDataBase?.mainQuests ?? [])
        {
            if (entry.QuestId == questId)
                return entry.Quest;
        }
        return Miss(questId.ToString());
    }

    public Quest? GetQuestById(ESideTutorialType questId)
    {
        foreach (var entry in GameInstance.Singleton.QuestDataBase?.sideQuests ?? [])
        {
            if (entry.QuestId == questId)
                return entry.Quest;
        }
        return Miss(questId.ToString());
    }

    public Quest? GetQuestById(string questId)
    {
        foreach (var quest in GameInstance.Singleton.QuestDataBase?.otherQuests ?? [])
        {
            if (quest.Id == questId)
                return quest;
        }
        return Miss(questId);
    }

    public CharacterQuest? GetCharacterQuest(Quest? questTarget)
    {
        if (questTarget is null || GameInstance.PlayingCharacter is not { } character)
            return null;
        var index = character.IndexOfQuest(questTarget.DataId);
        return index < 0 ? null : character.Quests[index];
    }

    public CharacterQuest? GetCharacterQuest(string questId)
    {
        var taken = GameInstance.PlayingCharacter?.Quests;
        for (var i = 0; i < taken?.Count; i++)
        {
            if (taken[i].GetQuest()?.Id == questId)
                return taken[i];
        }
        return null;
    }

    public bool CheckIsQuestCompelete(Quest? quest) => GetCharacterQuest(quest) is { isComplete: true };

    public bool CheckIsQuestCompelete(TutorialType eQuest) => CheckIsQuestCompelete(GetQuestById(eQuest));

    public bool CheckIsQuestCompelete(ESideTutorialType eQuest) => CheckIsQuestCompelete(GetQuestById(eQuest));

    public bool CheckIsQuestCompelete(string questId) => CheckIsQuestCompelete(GetQuestById(questId));

    /// <summary>Whether it can be handed in: no longer once it has been.</summary>
    public bool CheckIsAllTaskDone(Quest? questTarget) =>
        GetCharacterQuest(questTarget) is { isComplete: false } entry && entry.IsAllTasksDone(GameInstance.PlayingCharacter, out _);

    /// <summary>It was taken, and something is still to be done for it.</summary>
    public bool HasWorkLeft(TutorialType lesson) =>
        GetCharacterQuest(GetQuestById(lesson)) is { isComplete: false } entry
        && entry.GetQuest()?.GetTasks(entry.randomTasksIndex) is { Length: > 0 }
        && !entry.IsAllTasksDone(GameInstance.PlayingCharacter, out _);

    public void RequestAcceptQuest(Quest? quest)
    {
        if (quest is not null && GameInstance.PlayingCharacterEntity is { } player && quest.CanReceiveQuest(player))
            player.CallServerAddQuest(quest.DataId);
    }

    public void RequestAcceptQuest(TutorialType eQuest) => RequestAcceptQuest(GetQuestById(eQuest));

    public void RequestAcceptQuest(ESideTutorialType eQuest) => RequestAcceptQuest(GetQuestById(eQuest));

    public void RequestAcceptQuest(string questId) => RequestAcceptQuest(GetQuestById(questId));

    public void CompeleteQuest(Quest? quest)
    {
        if (quest is not null)
            GameInstance.PlayingCharacterEntity?.CallServerCompleteQuest(quest.DataId, 0);
    }

    public void CompeleteQuest(TutorialType eQuest) => CompeleteQuest(GetQuestById(eQuest));

    public void CompeleteQuest(ESideTutorialType eQuest) => CompeleteQuest(GetQuestById(eQuest));

    public void CompeleteQuest(string questId) => CompeleteQuest(GetQuestById(questId));

    /// <summary>Goes with its lesson. What is done stays done.</summary>
    public void GiveUp(Quest? quest)
    {
        if (GetCharacterQuest(quest) is { isComplete: false } entry)
            GameInstance.PlayingCharacterEntity?.CallServerAbandonQuest(entry.dataId);
    }

    public void RequestAbandonQuest(Quest? quest)
    {
        if (quest is null || GetCharacterQuest(quest) is not { } entry)
            return;
        GameInstance.PlayingCharacterEntity?.CallServerAbandonQuest(entry.dataId);
        abandonQuest?.Invoke(quest);
    }

    protected override void OnCreated()
    {
        // The first one stays.
        if (instance is not null)
        {
            Remove();
            return;
        }
        instance = this;
        GameObject.KeepAcrossScenes();
    }

    private static Quest? Miss(string questId)
    {
        Log.Warning($"cannot find quest {questId}");
        return null;
    }
}
