using Brevant;

namespace Torvane;

// What becomes of a quest whose lesson isn't running: once its work is done it's paid, whoever began it, whenever and wherever
// that was. A lesson that runs hands in its own, with the last words.
public partial class TutorialManager
{
    private const double BetweenLooks = 0.5;

    private double nextLook;

    // Until then nobody knows which lessons are over.
    private bool areLessonsKnown;

    /// <summary>Nobody will teach it any more. Whoever doesn't want to do the work can give it up.</summary>
    public bool IsLeftBehind(Quest? quest) => areLessonsKnown && quest is not null && FindStage(quest) == LessonStage.Over;

    /// <summary>Lessons put up their own signs. The first task may come before anybody teaches.</summary>
    public bool NeedsSign(Quest? quest) =>
        areLessonsKnown && quest is not null && (FindStage(quest) is not { } stage || stage == LessonStage.Waiting && FindMain(quest) == default(TutorialType));

    private void SettleQuests()
    {
        if (!areLessonsKnown || Time.Now < nextLook || GameInstance.PlayingCharacter?.Quests is not { } taken)
            return;
        nextLook = Time.Now + BetweenLooks;
        for (var i = taken.Count - 1; i >= 0; i--) // some go
        {
            if (taken[i] is { isComplete: false } entry && entry.GetQuest() is { } quest && FindStage(quest) is { } stage and not LessonStage.Running)
                Settle(entry, quest, stage);
        }
    }

    private void Settle(CharacterQuest entry, Quest quest, LessonStage stage)
    {
        bool? isDone = HasWork(entry, quest) ? IsWorkDone(entry) : stage == LessonStage.Over ? IsLearnt(quest) : false;
        if (isDone is null)
            QuestPlayerManager.instance?.GiveUp(quest);
        if (isDone != true)
            return;
        QuestPlayerManager.instance?.CompeleteQuest(quest);
        if (HasWork(entry, quest) || FindMain(quest) is null && FindSide(quest) is null)
            Panel?.AddQueueComplete(quest);
    }

    private static bool HasWork(CharacterQuest entry, Quest quest) => quest.GetTasks(entry.randomTasksIndex).Length > 0;

    // Whoever has to talk to somebody must be doing so.
    private static bool IsWorkDone(CharacterQuest entry) => entry.IsAllTasksDoneAndIsCompletingTarget(
        GameInstance.PlayingCharacter, NpcDialogPopup.Instance is null ? null : GameInstance.PlayingCharacterEntity?.NpcAction.Greeted);

    /// <summary>Without work a quest is about what is said, or found out. None: neither will come any more.</summary>
    private bool? IsLearnt(Quest quest)
    {
        if (FindSide(quest) is { } lesson)
            return SideTutorialManager.FindDeed(lesson) is { } deed ? FoundOut.Knows(deed) : null;
        return mainTutorialManager is null ? null : true;
    }

    // None for the quests of people.
    private LessonStage? FindStage(Quest quest)
    {
        if (FindMain(quest) is { } main)
            return mainTutorialManager?.GetStage(main) ?? LessonStage.Over;
        if (FindSide(quest) is { } side)
            return sideTutorialManager?.GetStage(side) ?? LessonStage.Over;
        if (IsAmong(Panel?.TutorialTemplateLibrary?.ListTutorialTemplate))
            return templateTutorialManager?.GetStage(quest.Id) ?? LessonStage.Over;
        if (IsAmong(Panel?.TutorialTemplateLibrary?.ListTutorialAwait))
            return awaitTutorialmanager is null ? LessonStage.Over : LessonStage.Running;
        return null;

        bool IsAmong(List<TutorialTemplate>? lessons) => lessons?.Exists(lesson => lesson.QuestId == quest.Id) == true;
    }

    private static TutorialType? FindMain(Quest quest)
    {
        foreach (var entry in GameInstance.Singleton.QuestDataBase?.mainQuests ?? [])
        {
            if (entry.Quest == quest)
                return entry.QuestId;
        }
        return null;
    }

    private static ESideTutorialType? FindSide(Quest quest)
    {
        foreach (var entry in GameInstance.Singleton.QuestDataBase?.sideQuests ?? [])
        {
            if (entry.Quest == quest)
                return entry.QuestId;
        }
        return null;
    }
}
