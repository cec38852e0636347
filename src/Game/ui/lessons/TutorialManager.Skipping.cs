namespace Torvane;

// Some have learnt to play elsewhere. Their characters get no lesson at all, not even later ones.
public partial class TutorialManager
{
    internal const string Unwanted = "noLessons";
    private const double BetweenPays = 2;

    private double nextPay;

    /// <summary>Before the character plays.</summary>
    public static void SkipFor(string characterName) =>
        LessonMemory.Write(Unwanted, [.. LessonMemory.Read<string>(Unwanted).Append(characterName).Distinct()]);

    /// <summary>From now on.</summary>
    public void SkipAll()
    {
        SkipFor(GameInstance.PlayingCharacter?.CharacterName ?? "");
        sideTutorialManager?.Dispose();
        Dispose();
        (mainTutorialManager, sideTutorialManager, templateTutorialManager, awaitTutorialmanager) = (null, null, null, null);
        ClearQuests();
    }

    /// <summary>A lesson that is over leaves nothing to do, however long ago it was skipped.</summary>
    private void ClearQuests()
    {
        if (QuestPlayerManager.instance is not { } quests)
            return;
        foreach (var lesson in Enum.GetValues<TutorialType>())
        {
            if (mainTutorialManager is null || lesson <= mainTutorialManager.CurrentTutorial)
                quests.Settle(quests.GetQuestById(lesson));
        }
        foreach (var lesson in Enum.GetValues<ESideTutorialType>())
        {
            if (sideTutorialManager?.IsOver(lesson) != false)
                quests.Settle(quests.GetQuestById(lesson));
        }
    }

    /// <summary>Work that came with a small lesson stays with who wants no more lessons, and is still paid for.</summary>
    private void PayForWork()
    {
        if (templateTutorialManager is not null || Time.Now < nextPay)
            return;
        nextPay = Time.Now + BetweenPays;
        if (QuestPlayerManager.instance is not { } quests || Panel?.TutorialTemplateLibrary is not { } library)
            return;
        foreach (var lesson in library.ListTutorialTemplate.Concat(library.ListTutorialAwait))
        {
            if (quests.GetCharacterQuest(lesson.QuestId) is null || quests.GetQuestById(lesson.QuestId) is not { } quest || !quests.CheckIsAllTaskDone(quest))
                continue;
            quests.CompeleteQuest(quest);
            Panel.AddQueueComplete(quest);
        }
    }

    private static bool IsUnwanted() => LessonMemory.Read<string>(Unwanted).Contains(GameInstance.PlayingCharacter?.CharacterName ?? "");
}
